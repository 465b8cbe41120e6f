namespace Game.Tests.Fight.Boxer;

/// <summary>What the other corner takes in the break. These weigh each choice alike, so that only senseless ones are left out.</summary>
public sealed class CornerTests
{
    static readonly BreakTimeData _habit = new() { weightHP = 10, weightRage = 10, case2 = 90, case3 = 10, case4 = 80, case6 = 2, retroFit1_Value = 50, retroFit1_Growth = 180,
        retroFit3_Value = 25, retroFit3_Growth = 180 };

    [TearDown]
    public void Forget() => NpcBreakTimeFunctionDetermined.Set(null);

    /// <summary>Shares of health, of rage and of nothing.</summary>
    [TestCase(0.7f, 0.5f, 0.2f, 1, 0, 0.5, 0.5, 0)]
    [TestCase(0.9f, 0.5f, 0.2f, 1, 0, 0, 1, 0, TestName = "Hardly hurt")]
    [TestCase(0.7f, 0.05f, 0.2f, 1, 0, 0, 1, 0, TestName = "So near to a fall that health would not save him")]
    [TestCase(0.7f, 0.5f, 0.2f, 1, 2, 0, 1, 0, TestName = "He has had two bars")]
    [TestCase(0.7f, 0.5f, 0.8f, 1, 0, 1, 0, 0, TestName = "He will rage soon")]
    [TestCase(0.9f, 0.5f, 0.8f, 1, 0, 0, 0, 1, TestName = "He needs nothing")]
    [TestCase(0.5f, 0.4f, 0.2f, 1, 0, 0.95, 0.05, 0, TestName = "Badly hurt")]
    [TestCase(0.7f, 0.5f, 0.2f, 0.25f, 0, 0.05, 0.05, 0.9, TestName = "The player is nearly beaten, and should not rest")]
    public void HeTakesWhatHelps(float health, float defence, float rage, float playersHealth, int bars, double takesHealth, double takesRage, double takesNothing)
    {
        using var ring = new TestRing();
        NpcBreakTimeFunctionDetermined.Set(_habit);
        (ring.Enemy.curHP, ring.Enemy.curDP, ring.Player.curHP) = (health * TestRing.MaxHP, defence * TestRing.MaxHP, playersHealth * TestRing.MaxHP);
        ring.Enemy.ProcForceGauge(rage);
        ring.Enemy.gameResultAttribute.BreakTimeHpRecoverCount = bars;

        var choices = Enumerable.Range(0, 1000).Select(_ => NpcBreakTimeFunctionDetermined.Choose(ring.Enemy)).ToLookup(choice => choice);

        Assert.That(new[] { BreakTimeSelectionEnum.KoHealthRecovery, BreakTimeSelectionEnum.RageGauseRise, BreakTimeSelectionEnum.None }.Select(choice => choices[choice].Count() / 1000.0),
            Is.EqualTo(new[] { takesHealth, takesRage, takesNothing }).Within(0.06));
    }
}
