namespace Rules.Tests;

[NonParallelizable]
public sealed class PassTableTests
{
    [TearDown]
    public void Release()
    {
        StepSeasonPassTable.Instance.Release();
    }

    [Test]
    public void AStepBeginsWhereTheOneBeforeEnds()
    {
        Assert.That(StepSeasonPassTable.Instance.Build(new(), new StepSeasonPassContainer
        {
            StepSeasonPassList = [new() { UID = 1 }],
            StepSeasonPassGroupList = [new() { GroupUid = 20, PassUID = 1, StepId = 2 }, new() { GroupUid = 10, PassUID = 1, StepId = 1 }],
            StepSeasonPassRewardList = [Level(10, 1, 30), Level(10, 2, 30), Level(20, 2, 50), Level(20, 1, 50), Level(20, 3, 100)],
        }, UsingFlags.Client, false));
        var pass = StepSeasonPassTable.Instance.Get(1)!;
        Assert.That(pass.StepGroupList.Values.Select(step => (step.StepId, step.PreviousStepExp, step.Rewards[^1].PreviousLevelExpTotal)), Is.EqualTo(new[] { (1, 0, 30), (2, 60, 100) }));
        Assert.That(new[] { 0L, 59, 60, 500 }.Select(points => (pass.GetMaxStepWithExp(points), pass.StepGroupList.GetValueOrDefault(20)!.LevelCalcBaseOnExp(points))),
            Is.EqualTo(new[] { (1, -1), (1, -1), (2, 1), (2, 3) }));
    }

    static StepSeasonPassData Level(int step, int level, int points) => new() { GroupUid = step, PassLevel = level, RequiredPoint = points };
}
