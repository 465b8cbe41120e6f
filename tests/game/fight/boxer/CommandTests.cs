namespace Game.Tests.Fight.Boxer;

public sealed class CommandTests
{
    /// <summary>A second punch waits until the first can hit no more; older wishes are forgotten.</summary>
    [Test]
    public void PunchesBecomeACombination()
    {
        using var ring = new TestRing();
        ring.Player.Command(CommandID.Jab_L);
        ring.Player.Command(CommandID.Hook_R);
        ring.Player.Command(CommandID.Jab_R);
        Assert.That(ring.Player.curAttack!.ID, Is.EqualTo("Jab_L"));

        var next = ring.Until(() => ring.Player.curAttack is { ID: not "Jab_L" });

        Assert.That((ring.Player.curAttack!.ID, next), Is.EqualTo(("Jab_R", 0.27f)).Using<(string, float), (string, float)>(
            (is_, be) => is_.Item1 == be.Item1 && MathF.Abs(is_.Item2 - be.Item2) < 0.03f));
    }

    [Test]
    public void AFeintGivesUpThePunch()
    {
        using var ring = new TestRing();
        ring.Player.Command(CommandID.Uppercut_L);
        ring.Run(0.125f);
        ring.Player.Command(CommandID.Evade_L);
        ring.Run(1);

        Assert.That((ring.Enemy.curDP, ring.Player.gameResultAttribute.FakeCount), Is.EqualTo((TestRing.MaxHP, 1)));
    }

    /// <summary>A staggering boxer does it afterwards, unless it takes too long.</summary>
    [TestCase(0.5f, true)]
    [TestCase(1.2f, false)]
    public void AWishWaitsForItsTurn(float stagger, bool comes)
    {
        using var ring = new TestRing();
        ring.Player.GetHit(ring.Enemy, false, stagger);
        ring.Player.Command(CommandID.Jab_L);
        Assert.That(ring.Player.curState, Is.EqualTo(BoxerState.Hit));
        ring.Run(stagger + 0.0625f);

        Assert.That(ring.Player.curState, Is.EqualTo(comes ? BoxerState.Attack : BoxerState.Idle));
    }
}
