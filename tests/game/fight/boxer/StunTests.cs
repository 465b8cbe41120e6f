namespace Game.Tests.Fight.Boxer;

public sealed class StunTests
{
    /// <summary>Four uppercuts bring a warning, two more a stun, which a touch shortens.</summary>
    [Test]
    public void PowerPunchesStun()
    {
        using var ring = new TestRing(roundSeconds: 600);
        ConstantTable.Items[ConstantsType.DefaultRateOfCritical] = 0;
        var (changes, ends) = (ring.Listen<eInGameEvent.OnGroggyStateChange>(), ring.Listen<eInGameEvent.OnGroggyEnd>());
        for (var i = 0; i < 12 && !ring.Enemy.isGroggy; i++)
        {
            ring.Enemy.ProcRecovery(TestRing.MaxHP, TestRing.MaxHP);
            ring.Player.staminaSystem!.staminaGauge = 1;
            ring.Player.Command(CommandID.Uppercut_L);
            ring.Run(1.25f);
        }

        Assert.That(changes.Select(change => change.Now), Is.EqualTo([GroggyState.Warning, GroggyState.Dangerous]));
        Assert.That(ring.Enemy.CheckIgnoreCommand(CommandID.Block), Is.True, "He has no guard");

        ring.Enemy.RecoveryGroggy();
        ring.Until(() => ends.Count > 0);
        Assert.That((ring.Enemy.isGroggy, ring.Enemy.curState), Is.EqualTo((false, BoxerState.Idle)));
    }

    [Test]
    public void AFullGaugeIsARageUntilItIsEmpty()
    {
        using var ring = new TestRing();
        var (states, unused) = (ring.Listen<eInGameEvent.OnChangeRageState>(), ring.Listen<eInGameEvent.OnRageUnuse>());
        ring.Player.AddRageGuage(1);
        Assert.That(ring.Player.isRage, Is.True);

        var length = ring.Until(() => !ring.Player.isRage);

        Assert.That(length, Is.EqualTo(ring.Player.rageDuration).Within(0.05f));
        Assert.That((states.Count, unused.Count, ring.Player.rageGauge), Is.EqualTo((2, 1, 0f)));
    }

    /// <summary>Five hits in a row open the way into a clinch, which rests him and parts by itself.</summary>
    [Test]
    public void AClinchRestsTheBoxerUnderPressure()
    {
        using var ring = new TestRing();
        AttackAttributeTable.instance!.clinchAttribute = new() { _Duration = 1, _HitBeginTime = 0.35f, _HitEndTime = 0.55f };
        for (var i = 0; i < 5; i++)
        {
            Assert.That(ring.Enemy.isClinchEnabled, Is.False);
            ring.Player.Command(CommandID.Jab_L);
            ring.Run(0.625f);
        }
        Assert.That(ring.Enemy.isClinchEnabled, Is.True);

        var points = ring.Enemy.curDP;
        ring.Enemy.Command(CommandID.Clinch);
        ring.Until(() => ring.Enemy.isClinching && ring.Player.isClinching);
        ring.Run(1);
        var near = Vector3.Distance(ring.Player.transform.position, ring.Enemy.transform.position);
        ring.Until(() => !ring.Enemy.isClinching && !ring.Player.isClinching);
        ring.Run(1.5f);

        Assert.Multiple(() =>
        {
            Assert.That(near, Is.LessThan(7));
            Assert.That(ring.Enemy.curDP, Is.GreaterThan(points));
            Assert.That(Vector3.Distance(ring.Player.transform.position, ring.Enemy.transform.position), Is.GreaterThan(13));
        });
    }
}
