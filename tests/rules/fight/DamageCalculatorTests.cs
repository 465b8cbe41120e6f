namespace Rules.Tests.Fight;

[NonParallelizable]
public sealed class DamageCalculatorTests
{
    /// <summary>A hook against somebody without resistance: 1.5 times what the power is worth, and what gear adds.</summary>
    [TestCase(0, GearOptionType.RAGE_INCREASE_ON_GUARD, 0, 150)]
    [TestCase(10, GearOptionType.RAGE_INCREASE_ON_GUARD, 0, 300)]
    [TestCase(0, GearOptionType.COMBO_DAMAGE_HOOK, 20, 180)]
    [TestCase(0, GearOptionType.COMBO_DAMAGE_JAB, 20, 150)]
    public void GearAndPowerAddUp(int power, GearOptionType type, int value, int expected)
    {
        using var tables = new TestTables((ConstantsType.DefaultLv_Value_PowerHook, 100), (ConstantsType.ExpressCalculationHD_Power, 0.1), (ConstantsType.ExpressCalculationHD_Resist, 0.95));
        tables.Build(GearOptionTable.Instance, new GearOptionContainer
        {
            items = [new() { OptionGroupID = 1, ID = 5, Type = type, Param = "0", valueLevels = $"{value}" }],
        });
        var gear = new GearItem { id = 1, MainOption_ID = GearOption.MakeOptionId(1, 5), level = 1 };
        gear.SetOptionLevel(0, 1);
        var boxer = new MatchUserProfile { StatData = [], GearItems = [gear] };
        boxer.StatData.UpdateStat(StatType.POWER_HOOK, power, 0);

        var (hits, _) = DamageCalculator.CalculateDamage(boxer, new());

        Assert.That((hits.Most[1], hits.Least[1]), Is.EqualTo((expected, expected)));

        var (helped, _) = DamageCalculator.CalculateDamage(boxer, new(), clanBuff1: 1);
        Assert.That(helped.Most[1], power > 0 ? Is.GreaterThan(expected) : Is.EqualTo(expected), "his clan's buff");
    }

    /// <summary>Jab, hook and uppercut against somebody who takes no hook at all: 150 each, with gear of a value of 50.</summary>
    [TestCase(GearOptionType.RAGE_INCREASE_ON_GUARD, 0, "150 0 150")]
    [TestCase(GearOptionType.PIERCING_DAMAGE_HOOK, 0, "150 75 150")]
    [TestCase(GearOptionType.PIERCING_DAMAGE_ALL, 0, "150 75 150")]
    [TestCase(GearOptionType.PIERCING_DAMAGE_JAB, 0, "150 0 150")]
    [TestCase(GearOptionType.COMBO_DAMAGE, 0, "225 0 225")]
    [TestCase(GearOptionType.COMBO_DAMAGE_UPPERCUT, 0, "150 0 225")]
    [TestCase(GearOptionType.WEAVING_INTERRUPT_DAMAGE, 0, "158 0 150")]
    [TestCase(GearOptionType.STAT_LEVEL, StatType.POWER_JAB, "900 0 150")]
    [TestCase(GearOptionType.STAT_LEVEL, StatType.POWER_GROUP, "900 0 900")]
    [TestCase(GearOptionType.STAT_LEVEL, StatType.RESIST_JAB, "150 0 150")]
    public void GearHelpsThePunchForWhichItIsMade(GearOptionType type, StatType stat, string expected)
    {
        using var tables = new TestTables((ConstantsType.DefaultLv_Value_PowerJab, 100), (ConstantsType.DefaultLv_Value_PowerHook, 100), (ConstantsType.DefaultLv_Value_PowerUppercut, 100),
            (ConstantsType.ExpressCalculationHD_Power, 0.1), (ConstantsType.ExpressCalculationHD_Resist, 0.5));
        tables.Build(GearOptionTable.Instance, new GearOptionContainer { items = [new() { OptionGroupID = 1, ID = 5, Type = type, Param = $"{(int)stat}", valueLevels = "50" }] });
        var gear = new GearItem { id = 1, MainOption_ID = GearOption.MakeOptionId(1, 5), level = 1 };
        gear.SetOptionLevel(0, 1);
        var other = new MatchUserProfile { StatData = [] };
        other.StatData.UpdateStat(StatType.RESIST_HOOK, 3, 0);

        Assert.That(string.Join(' ', DamageCalculator.CalculateDamage(new() { GearItems = [gear] }, other).First.Most), Is.EqualTo(expected));
    }
}
