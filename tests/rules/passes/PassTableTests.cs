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
        var steps = StepSeasonPassTable.Instance.Get(1)!.StepGroupList;
        Assert.That(steps.Select(step => (step.StepId, step.PreviousStepExp, step.PreviousLevelExpTotal(3))), Is.EqualTo(new[] { (1, 0, 60), (2, 60, 100) }));
    }

    static StepSeasonPassData Level(int step, int level, int points) => new() { GroupUid = step, PassLevel = level, RequiredPoint = points };
}
