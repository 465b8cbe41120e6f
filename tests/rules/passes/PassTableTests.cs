namespace Rules.Tests;

[NonParallelizable]
public sealed class PassTableTests
{
    [TearDown]
    public void Release()
    {
        SeasonPassTable.Instance.Release();
        StepSeasonPassTable.Instance.Release();
        MissionPassTable.Instance.Release();
    }

    [TestCase(0, 1, 1, -1)]
    [TestCase(59, 1, 2, -1)]
    [TestCase(60, 2, 2, 1)]
    [TestCase(159, 2, 2, 2)]
    [TestCase(160, 2, 2, 3)]
    [TestCase(900, 2, 2, 3)]
    public void AStepBeginsWhereTheOneBeforeEnds(long points, int step, int levelOfFirst, int levelOfSecond)
    {
        Assert.That(StepSeasonPassTable.Instance.Build(new(), new StepSeasonPassContainer
        {
            StepSeasonPassList = [new() { UID = 1 }],
            StepSeasonPassGroupList = [new() { GroupUid = 20, PassUID = 1, StepId = 2 }, new() { GroupUid = 10, PassUID = 1, StepId = 1 }],
            StepSeasonPassRewardList = [Level(10, 1, 30), Level(10, 2, 30), Level(20, 1, 50), Level(20, 2, 50), Level(20, 3, 100)],
        }, UsingFlags.Client, false));
        var pass = StepSeasonPassTable.Instance.Get(1)!;
        Assert.That((pass.GetMaxStepWithExp(points), pass.StepGroupList[0].LevelCalcBaseOnExp(points), pass.GetStepSeasonGroup(20)!.LevelCalcBaseOnExp(points)),
            Is.EqualTo((step, levelOfFirst, levelOfSecond)));
    }

    [Test]
    public void APassKnowsItsLevels()
    {
        var (now, table) = (new DateTime(2026, 6, 1), SeasonPassTable.Instance);
        Assert.That(table.Build(new(), new SeasonPassContainer
        {
            SeasonPassList = [Pass(7, now.AddDays(-9), now.AddDays(-1)), Pass(9, now.AddDays(-1), now), Pass(8, now.AddDays(1), now.AddDays(9))],
            SeasonPassDataList =
            [
                new() { SeasonPassID = 9, SeasonPassLevel = 1, RequiredPoint = 10, PaidRewardPackageID = 5 },
                new() { SeasonPassID = 9, SeasonPassLevel = 2, RequiredPoint = 20, FreeRewardPackageID = 6, SkipLevelPrice = 30 },
            ],
        }, UsingFlags.Client, false));
        Assert.That((table.GetMin_SeasonPassID(now), table.GetPassMaximumLevel(9), table.GetTotalPassExpLevel(9), table.GetPassMaximumLevel(7)), Is.EqualTo((9, 2, 30, 1)));
        Assert.That((table.IsFreeRewardValid(9, 1), table.GetRewardPackageID(9, 2, true), table.GetRewardPackageID(9, 1, false), table.GetSkipPrice(9, 2), table.GetSkipPrice(9, 3)),
            Is.EqualTo((false, 6, 5, 30, 0)));
    }

    [TestCase(0, 3)]
    [TestCase(1, 1)]
    [TestCase(3, 3)]
    [TestCase(4, 1)]
    public void RewardsBeyondTheLastLevelComeRound(int order, int expected)
    {
        Assert.That(MissionPassTable.Instance.Build(new(), new MissionPassContainer
        {
            lists = [new() { MissionID = 1, Set_MissionGroupID = 4, characterIDList = [12, 0, -4, 7] }],
            overrewardlists = [.. Enumerable.Range(1, 3).Select(step => new MissionPassOverLevelReward { MissionPassID = 5, RewardOrder = step })],
        }, UsingFlags.Client, false));
        Assert.That(MissionPassTable.Instance.GetOverLevelRewardData(5, order)!.RewardOrder, Is.EqualTo(expected));
        Assert.That(MissionPassTable.Instance.GetMissionList(4)![0].characterIDList, Is.EqualTo(new[] { 12, 0, 7 }));
    }

    static StepSeasonPassData Level(int step, int level, int points) => new() { GroupUid = step, PassLevel = level, RequiredPoint = points };

    static SeasonPassList Pass(int id, DateTime start, DateTime end) => new() { SeasonPassID = id, SeasonPassStartDate = start, SeasonPassEndDate = end, ShowState = true };
}
