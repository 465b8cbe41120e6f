using Engine.Tests;
using Game.Features.Leagues.Rankings;

namespace Game.Tests.Features;

/// <summary>A ranking remembers how everybody stood when the player last looked.</summary>
public sealed class KeptRankingsTests
{
    TestFolder _home = null!;
    TestLoop _loop = null!;

    [SetUp]
    public void Start()
    {
        _home = new();
        _loop = new(new() { userFolder = _home.path });
        FileStreamSystem.password = "A1b2C3d4E5f6G7h8I9j0K1l2M";
    }

    [TearDown]
    public void End()
    {
        _loop.Dispose();
        _home.Dispose();
    }

    [Test]
    public void TellsWhoRoseSinceTheLastDayOfALook()
    {
        Assert.That(Look(11, 12, 13), Is.EqualTo(new[] { 0, 0, 0 }), "nobody knows yet");
        Look(); // The server did not answer.

        Clock.SkipTime(TimeSpan.FromDays(2));
        Assert.That(Look(13, 11, 14), Is.EqualTo(new[] { 3, 1, 0 }), "who is new had no place");
        Assert.That(Look(11, 13, 14), Is.EqualTo(new[] { 1, 3, 0 }), "the day has only one before it");
    }

    [Test]
    public void ANewSeasonBeginsWithoutArrows()
    {
        Look(11, 12);
        Clock.SkipTime(TimeSpan.FromDays(1));
        Assert.That(LookIn(season: 2, 12, 11), Is.EqualTo(new[] { 0, 0 }));

        Clock.SkipTime(TimeSpan.FromDays(1));
        Assert.That(LookIn(season: 2, 11, 12), Is.EqualTo(new[] { 2, 1 }));
    }

    [Test]
    public void ForgetsWhatSomebodyChanged()
    {
        Look(11, 12);
        Clock.SkipTime(TimeSpan.FromDays(1));
        var file = Path.Combine(_home.path, "FileStream", "ranking_file.dat");
        var bytes = File.ReadAllBytes(file);
        bytes[20] ^= 1;
        File.WriteAllBytes(file, bytes);

        Assert.That(Look(12, 11), Is.EqualTo(new[] { 0, 0 }));
    }

    static int[] Look(params int[] members) => LookIn(season: 1, members);

    static int[] LookIn(int season, params int[] members)
    {
        var rows = members.Select((member, index) => new DivisionTopRankingProfileData { MEMBER_IDX = member, TODAY_RANK = index + 1 }).ToList();
        KeptRankings.Compare("Masters", rows, season);
        return [.. rows.Select(row => row.YESTERDAY_RANK)];
    }
}
