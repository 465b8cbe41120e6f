using Engine.Tests;
using Game.Tests.Features;

namespace Game.Tests.UI;

/// <summary>Ways that lead the player to places of the game.</summary>
public sealed class WaysTests
{
    TestFolder _home = null!;
    TestLoop _loop = null!;

    [SetUp]
    public void Start()
    {
        _home = new();
        _loop = new(new() { userFolder = _home.path });
        AchievementTable.Items[8] = new() { AchievementID = 8, missionType = MissionType.Hide, AchievementValue = "1", UnlockID = -1 };
        Achievements.Reward(7);
    }

    [TearDown]
    public void End()
    {
        DestinationTractionDataTable.Items.Clear();
        AchievementTable.Items.Clear();
        _loop.Dispose();
        _home.Dispose();
    }

    [TestCase(new int[0], true)]
    [TestCase(new[] { 7 }, true)]
    [TestCase(new[] { 8 }, false)]
    [TestCase(new[] { 7, -1, 8 }, true, Description = "nothing counts behind −1")]
    public void AchievementsOpenAWay(int[] needed, bool isOpen) =>
        Assert.That(DestinationTractionDataManager.CheckAchievementCondition(needed), Is.EqualTo(isOpen));

    [Test]
    public void TheServerWithdrawsAWay()
    {
        DestinationTractionDataTable.Items[1] = new() { Primarykey = 1, DataUseCheck = true, DestinationTractionID = 5, TractionType = eTractionType.Custom };
        var ways = DestinationTractionDataManager.instance;
        ways.Init(new());
        Assert.That(ways.DoGuide(5), Is.True);

        ways.Init(new() { { DestinationTractionDataManager.DESTINATION_TRACTION_DATA, new List<DestinationTractionData> { new() { Primarykey = 1, DestinationTractionID = 5 } } } });
        Assert.That(ways.DoGuide(5), Is.False);
    }
}
