namespace Rules.Tests.Bosses;

public sealed class StageTests
{
    /// <summary>Between the falls of three bosses stand two tests, and behind the last one that of the victory.</summary>
    [TestCase(3, 11)]
    [TestCase(2, 11)]
    [TestCase(1, 12)]
    [TestCase(0, 13)]
    public void EachFallHasItsTest(int left, int test) =>
        Assert.That(new BossBattleStageGroupData { PhaseChangeQTEIDList = [11, 12], VictoryQTEID = 13 }.GetDownQteId(left), Is.EqualTo(test));

    [TestCase(1, 0)]
    [TestCase(0, 13)]
    public void SomeStagesHaveNone(int left, int test) => Assert.That(new BossBattleStageGroupData { VictoryQTEID = 13 }.GetDownQteId(left), Is.EqualTo(test));
}
