namespace Rules.Tests.Formulas;

[NonParallelizable]
public sealed class StatRuleTests
{
    [TestCase(StatType.POWER_JAB, 10, 1, 30)]
    [TestCase(StatType.RESIST_HOOK, 7, 9, 42)]
    [TestCase(StatType.POWER_GROUP, 7, 0, 7)]
    [TestCase(StatType.SPEED_DOWN_GROUP, 7, 0, 0)]
    [TestCase(StatType.RECOVERY, 10, 0, 63)]
    public void WhatALevelIsWorth(StatType type, int level, int handler, long value)
    {
        using var tables = new TestTables(
            (ConstantsType.ExpressCalculationHD_Power, 2), (ConstantsType.DefaultLv_Value_PowerJab, 1.5),
            (ConstantsType.ExpressCalculationHD_Recovery, 2), (ConstantsType.DefaultLv_Value_Recovery, 3));

        Assert.That(CommonLogicFunc.GetStatLevelToValue(type, level, handler), Is.EqualTo(value));
    }

    [Test]
    public void HighestLevels()
    {
        using var tables = new TestTables((ConstantsType.MaxResistJab, 7));

        Assert.That(CommonLogicFunc.GetMaxStatLevel(StatType.SPEED_DOWN_HOOK), Is.EqualTo(7));
        Assert.That(CommonLogicFunc.GetMaxStatLevel(StatType.ALL), Is.EqualTo(-1));
        Assert.That(CommonLogicFunc.GetStatTypeFromSkillVariation(SkillAbilityType.HEALTH_STAT_VARIATION), Is.EqualTo((int)StatType.HEALTH));
    }

    [TestCase(2.1, 3, 2, 2, 3)]
    [TestCase(-2.1, -3, -2, -3, -2)]
    [TestCase(2.5, 3, 3, 2, 3)]
    [TestCase(-2.5, -3, -3, -3, -2)]
    [TestCase(2.0, 2, 2, 2, 2)]
    public void Rounding(double x, double up, double nearest, double below, double above)
    {
        Assert.That((MathExt.RoundUp(x), MathExt.Round(x), MathExt.Fix(x), MathExt.RoundUpFix(x)), Is.EqualTo((up, nearest, below, above)));
        Assert.That((MathExt.RoundUp((decimal)x), MathExt.Round((decimal)x), MathExt.Fix((decimal)x)), Is.EqualTo(((decimal)up, (decimal)nearest, (decimal)below)));
    }

    [Test]
    public void OddNumbers()
    {
        Assert.That((MathExt.RoundTo(1.005, 2), MathExt.Ceiling(1.21, 1), MathExt.RoundFix(-2.5)), Is.EqualTo((1.0, 1.3, -2.0)));
        Assert.That((MathExt.GetRandomMedian(-7, 10, 13), MathExt.GetRandomMedian(5, 4, 4)), Is.EqualTo((11, 9)));
        Assert.That((MathExt.GCD(12, -18), MathExt.LCM(4, 6), MathExt.Clamp(5, 10, 1)), Is.EqualTo((6, 12, 10)));
        Assert.That(() => MathExt.LCM(65536, 65537), Throws.TypeOf<OverflowException>());
    }
}
