namespace Game.Tests.Fight.Boxer;

public sealed class BarTests
{
    /// <summary>Defence points never stand above health, and a full bar pays once.</summary>
    [TestCase(100, 300, 2150, 1950)]
    [TestCase(500, 100, 1750, 1750)]
    [TestCase(9999, 0, 0, 0)]
    [TestCase(10, 9999, 2240, 0)]
    public void DamageTakesBothBars(float hp, float dp, float leftHP, float leftDP)
    {
        using var ring = new TestRing();
        ring.Enemy.ProcDamage(hp, dp);

        Assert.That((ring.Enemy.curHP, ring.Enemy.curDP, ring.Enemy.isDown), Is.EqualTo((leftHP, leftDP, leftDP <= 0)));
    }

    [Test]
    public void AShieldTellsWhenItComesAndGoes()
    {
        using var ring = new TestRing();
        var (came, went) = (ring.Listen<eInGameEvent.OnEnableShield>(), ring.Listen<eInGameEvent.OnDisableShield>());
        ring.Player.curShield = 50;
        ring.Player.curShield = 20;
        ring.Player.curShield = 0.4f;
        ring.Player.curShield = -5;

        Assert.That((came.Count, went.Count, ring.Player.curShield), Is.EqualTo((1, 1, 0f)));
    }

    /// <summary>The result of a knock-out match tells it, so that he can go on with it; a rage is lost.</summary>
    [TestCase(0.4f, 0.4f)]
    [TestCase(1, 0)]
    public void WhatWasGatheredOutlivesTheMatch(float gauge, float left)
    {
        using var ring = new TestRing();
        ring.Player.ProcForceGauge(gauge);

        ring.Player.OnEndGame();

        Assert.That((ring.Player.rageGauge, ring.Player.isRage), Is.EqualTo((left, false)));
    }
}
