using Engine.Tests;
using static Rules.Boxes.TimeBoxSlotState;

namespace Game.Tests.Features.Boxes;

/// <summary>What the lobby says of the player's boxes before a fight.</summary>
public sealed class BoxAdviserTests
{
    const int Slow = 1, Quick = 2, First = 3;

    TestLoop _loop = null!;

    [SetUp]
    public void Start()
    {
        _loop = new();
        BoxTable.Items[Slow] = new() { BoxID = Slow, OpenTime = 7200 };
        BoxTable.Items[Quick] = new() { BoxID = Quick, OpenTime = 3600 };
        ConstantTable.Items[ConstantsType.TutorialBoxID] = First;
    }

    [TearDown]
    public void End()
    {
        XmlUtil.ReleaseTables();
        _loop.Dispose();
    }

    /// <summary>The row from left to right, by the letters of <see cref="Row"/>.</summary>
    [TestCase(".sp.", false, false, ExpectedResult = "")]
    [TestCase("....", true, true, ExpectedResult = "", Description = "there is room")]
    [TestCase("sq..", false, false, ExpectedResult = "Begin 2")]
    [TestCase("c...", false, false, ExpectedResult = "", Description = "the coach speaks of it")]
    [TestCase("o...", false, false, ExpectedResult = "")]
    [TestCase("o...", false, true, ExpectedResult = "Open 1", Description = "there may be something in it to win with")]
    [TestCase("psso", false, false, ExpectedResult = "Open 4, full")]
    [TestCase("sqoo", true, false, ExpectedResult = "Open 3, full, then 2")]
    [TestCase("psss", true, false, ExpectedResult = "Open 0, full")]
    [TestCase("ssqs", false, false, ExpectedResult = "Begin 3, full")]
    [TestCase("psrs", false, true, ExpectedResult = "Know 0, full")]
    public string SaysWhatHelpsMost(string row, bool isWinnersReady, bool hasLost) => Tell(new BoxAdviser().Find(Row(row), isWinnersReady, hasLost));

    /// <summary>Whoever fights all the same hears nothing more, until there is more to say.</summary>
    [TestCase("psss", "psss", "", Description = "said once")]
    [TestCase("psss", "osss", "Open 1, full, then 2")]
    [TestCase("osss", "osss", "")]
    [TestCase("osss", "oosp", "Open 1, full")]
    [TestCase("q...", "qs..", "")]
    [TestCase("q...", "p... q...", "Begin 1", Description = "one was unlocked meanwhile")]
    [TestCase("psso", "p... psso", "Open 4, full", Description = "he had opened the other one")]
    public void IsSilentUntilThereIsMoreToSay(string before, string later, string expected)
    {
        var adviser = new BoxAdviser();
        Assert.That(adviser.Find(Row(before), false, false), Is.Not.Null);
        adviser.FightAllTheSame();

        var told = later.Split(' ').ToList().ConvertAll(row => Tell(adviser.Find(Row(row), false, false)));
        Assert.That(told[^1], Is.EqualTo(expected));
    }

    static string Tell(BoxAdvice? advice) => advice is not { } one ? "" : $"{one.Step} {one.Slot}{(one.IsFull ? ", full" : "")}{(one.Next > 0 ? $", then {one.Next}" : "")}";

    static List<TimeBoxData> Row(string row) => [.. row.Select((box, place) => box switch
    {
        // Slow and quick ones wait, one is in progress.
        's' => new TimeBoxData(place + 1, Slow, Idle, default),
        'q' => new(place + 1, Quick, Idle, default),
        'p' => new(place + 1, Slow, Progress, CommonUtil.UTCNow.AddHours(1)),

        // The server has not said so yet.
        'o' => new(place + 1, Slow, Progress, CommonUtil.UTCNow.AddHours(-1)),
        'r' => new(place + 1, Slow, Reserve, default),

        // The coach's own.
        'c' => new(place + 1, First, Idle, default),
        _ => new(place + 1, 0, Empty, default),
    })];
}
