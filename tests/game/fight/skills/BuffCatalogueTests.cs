/*
 * Goes through the kinds of buffs as a table of cases, each with a measure, the change expected of
 * it and the values the buff is given. WhatRunning holds those whose effect must vanish with the
 * buff, WhatChanges those that move a bar for good or over time. Case packs such a row, and the
 * two tests open a ring of their own for each, so the cases can't touch each other. To add a buff,
 * add a row to the list whose test fits it.
 */
using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Tests.Fight.Skills;

/// <summary>Every kind of buff does what it is for. Those that only hold a number are seen at work in the tests of the punches.</summary>
public sealed class BuffCatalogueTests
{
    const float Health = TestRing.MaxHP;

    /// <summary>
    /// Each measure must read zero on an untouched boxer, since the test checks that before and
    /// after the buff. That is why the level of 10 he starts with is taken off the stats.
    /// </summary>
    static IEnumerable<TestCaseData> WhatRunning()
    {
        // What it gives to its boxer while it runs, and what is left of it afterwards.
        yield return Case(BUFF_STAT_UP, it => it.Level(StatType.POWER_HOOK) - 10, 5, (BUFFSUB_STAT_UP_TYPE, 1), (BUFFSUB_STAT_UP_LEVEL, 5));
        // The level is given as a positive number, and the buff turns it into a loss.
        yield return Case(DEBUFF_STAT_DOWN, it => it.Level(StatType.POWER_HOOK) - 10, -5, (BUFFSUB_STAT_DOWN_TYPE, 1), (BUFFSUB_STAT_DOWN_LEVEL, 5));
        yield return Case(BUFF_STAT_UP_COOLDOWN_ADD, it => it.Level(StatType.RESIST_JAB) - 10, 2,
            (BUFFSUB_STAT_UP_TYPE, 3), (BUFFSUB_STAT_UP_LEVEL, 2));
        yield return Case(IGNORE_PAIN_WITH_STAT_CHANGE, it => it.Level(StatType.SPEED_JAB) - 10, -3,
            (BUFFSUB_STAT_DOWN_TYPE, 12), (BUFFSUB_STAT_DOWN_LEVEL, 3));
        yield return Case(BUFF_SPEED_UP, it => it.Level(StatType.SPEED_UPPERCUT) - 10, 4, (BUFFSUB_SPEEDUP_LEVEL, 4));
        yield return Case(BUFF_INCREASE_ATK_AND_SPD, it => it.Level(StatType.SPEED_HOOK) - 10, 4,
            (BUFFSUB_SPEEDUP_LEVEL, 4), (BUFFSUB_ATTACK_TYPE, 2));
        yield return Case(DEBUFF_DECREASE_ATK_AND_SPD, it => it.Level(StatType.POWER_JAB) - 10, -4,
            (BUFFSUB_DMGUP_LEVEL, 4), (BUFFSUB_ATTACK_TYPE, 4));
        yield return Case(BUFF_DMG_UP, it => it.Level(StatType.POWER_UPPERCUT) - 10, 6, (BUFFSUB_DMGUP_LEVEL, 6), (BUFFSUB_ATTACK_TYPE, 3));
        yield return Case(BUFF_DMGDEF_UP, it => it.Level(StatType.RESIST_HOOK) - 10, 6, (BUFFSUB_DEFUP_LEVEL, 6), (BUFFSUB_RESIST_TYPE, 2));
        // These resistances are given a hundredfold: 2000 adds 20.
        yield return Case(BUFF_SHOCK_IMMUNE, it => it.Option(GearOptionType.SHOCK_RESIST_HOOK), 20, (BUFFSUB_SHOCK_IMMUNE_VALUE, 2000));
        yield return Case(DEBUFF_SHOCK_RESIST_DOWN, it => it.Option(GearOptionType.SHOCK_RESIST_JAB), -20, (BUFFSUB_SHOCK_RESIST_DOWN, 2000));
        yield return Case(BUFF_WEAVING_BLOCK_IMMUNE, it => it.Option(GearOptionType.WEAVINGSTUCK_RESIST_UPPER), 20,
            (BUFFSUB_WEAVING_BLOCK_IMMUNE_VALUE, 2000));
        yield return Case(DEBUFF_WEAVINGSTUCK_RESIST_DOWN, it => it.Option(GearOptionType.WEAVINGSTUCK_RESIST_JAB), -20,
            (BUFFSUB_WEAVINGSTUCK_RESIST_DOWN, 2000));
        yield return Case(BUFF_MEGAPUNCH_DMG_UP, it => it.Option(GearOptionType.MEGAPUNCH_DMG_INCREASE_ADD), 80, (BUFFSUB_MEGADMG, 80));
        // The first kind of shield takes its share from the health: a tenth of the full bar.
        yield return Case(BUFF_CREATE_SHIELD, it => it.curShield, Health * 0.1f, (BUFFSUB_SHIELD_STAT_TYPE, 1), (BUFFSUB_CALCULATE_HANDLER, 0.1f));
        // The second kind takes its share from 6 × 3 × 10 = 180 instead, so a tenth makes 18.
        yield return Case(BUFF_CREATE_SHIELD, it => it.curShield, 6 * 3 * 10 * 0.1f, (BUFFSUB_SHIELD_STAT_TYPE, 2), (BUFFSUB_CALCULATE_HANDLER, 0.1f));
        // Before and after the buff there is none to ask, and the missing one counts as zero.
        yield return Case(BUFF_FIX_STAT, it => (it.Running<FixStatBuff>()?.GetFixLevel(StatType.SPEED_JAB) ?? 0), 30,
            (BUFFSUB_STAT_TYPE, 12), (BUFFSUB_LEVEL_VALUE, 30));

        // What it forbids.
        yield return Case(BUFF_SHOCK, it => Number(!it.canGuard && !it.canAttack), 1);
        yield return Case(BUFF_WEAVINGSTUCK, it => Number(!it.canGuard && !it.canEvade), 1, (BUFFSUB_TIME_WEAVINGSTUCK, 10));
        yield return Case(MEGAPUNCH_WEAVING_BLOCK, it => Number(!it.canEvade), 1, (BUFFSUB_TIME_WEAVINGBLOCK, 10));
        yield return Case(DEBUFF_DENY_WEAVING_CONTROL, it => Number(!it.canEvade), 1);
        yield return Case(DEBUFF_DENY_GURARD_CONTROL, it => Number(!it.canGuard), 1);
        // Just one of the two sides is blocked. Which one is left to chance, so the measure
        // compares them instead of naming a side.
        yield return Case(DEBUFF_DENY_RANDOM_DIRECTION_WEAVING, it => Number(it.canLeftEvade != it.canRightEvade), 1);
        yield return Case(DEBUFF_CONFUSION, it => Number(it.isConfused), 1);
        yield return Case(BUFF_ENABLE_CLINCH, it => Number(it.isClinchEnabled), 1);
        yield return Case(BUFF_MAX_STAMINA, it => Number(it.staminaInfinite), 1);
        yield return Case(STAMINA_RECOVERY_BLOCK, it => Number(!it.staminaSystem!.isEnabled), 1);
        yield return Case(DP_RECOVERY_BLOCK, it => Number(it.IsRecoveryBlock()), 1);
    }

    [TestCaseSource(nameof(WhatRunning))]
    public void ItWorksWhileItRunsAndLeavesNothingBehind(
        SkillAbilityType type, Func<Character, float> measure, float expected, (SkillAbilityType, float)[] abilities)
    {
        using var ring = new TestRing();
        Assert.That(measure(ring.Player), Is.Zero);

        var buff = ring.Player.Give(type, abilities)!;
        // The effect is read after a short run, so one that comes with an update and not with the
        // start is there too.
        ring.Run(0.1f);
        Assert.That(measure(ring.Player), Is.EqualTo(expected).Within(0.01f));

        // Ended by hand, so the case doesn't depend on how long the buff would last.
        buff.OnExit();
        Assert.That(measure(ring.Player), Is.Zero);
    }

    static IEnumerable<TestCaseData> WhatChanges()
    {
        yield return Case(BUFF_CHARGE_RAGE, it => it.rageGauge, 0.3f, (BUFFSUB_CHARGE_RAGE_VALUE, 30));
        yield return Case(BUFF_HYPERGAUGE_AUTO_RECOVERY, it => it.rageGauge, 0.1f, (BUFFSUB_HYPERGAUGE_AUTO_RECOVERY_VALUE, 50));
        // Taken once: 0.4 in total, however long the buff runs. The next row takes 0.1 in each
        // second, which makes 0.24 in 2.4 seconds.
        yield return Case(DEBUFF_STAMINA_DECREASE, it => it.staminaGauge - 1, -0.4f, (BUFFSUB_STAMINA_DECREASE_VALUE, 0.4f));
        yield return Case(DEBUFF_STAMINA_DECREASE_PER_SEC, it => it.staminaGauge - 1, -0.24f, (BUFFSUB_STAMINA_DECREASE_PER_SEC_VALUE, 0.1f));
        // A limit of 0.3 pulls the full gauge down to it, a change of −0.7.
        yield return Case(DEBUFF_MAX_STAMINA_LIMIT, it => it.staminaGauge - 1, -0.7f, (BUFFSUB_MAX_STAMINA_VALUE, 0.3f));
        yield return Case(DEBUFF_APPLY_DMG, it => it.curDP - Health / 2, -100, (BUFFSUB_APPLY_DMG_VALUE, 100));
        // The value 100 stands for 1 % of the health per second, so 2.4 seconds bring 2.4 %.
        yield return Case(BUFF_HP_NATURAL_RECOVERY, it => it.curDP - Health / 2, Health * 0.1f * 0.24f, (BUFFSUB_HP_RECOVERY_PCT_VALUE, 100));
        yield return Case(BUFF_RECOVER_DP_PER_SEC, it => it.curDP - Health / 2, 24, (BUFFSUB_RECOVER_DP_PER_SEC, 10));
        // Poison works in whole ticks: 2.4 seconds hold two of them, so 20 and not 24.
        yield return Case(DEBUFF_POISON, it => it.curDP - Health / 2, -20, (BUFFSUB_DEBUFF_DMG, 10));
    }

    /// <summary>Two seconds, which are 2.4 of the round.</summary>
    [TestCaseSource(nameof(WhatChanges))]
    public void ItMovesABar(SkillAbilityType type, Func<Character, float> measure, float expected, (SkillAbilityType, float)[] abilities)
    {
        using var ring = new TestRing();
        (ring.Player.curHP, ring.Player.curDP) = (Health, Health / 2);
        // The recovery of the stamina itself would hide the change, so it's switched off and the
        // buff alone moves the gauge.
        ring.Player.staminaSystem!.isEnabled = false;

        ring.Player.Give(type, abilities);
        ring.Run(2);

        // Allows 2 % of the expected change, but at least 0.02, so small gauges aren't measured
        // too strictly: 24 may be off by 0.48, and 0.24 by 0.02.
        Assert.That(measure(ring.Player), Is.EqualTo(expected).Within(Math.Max(0.02f, Math.Abs(expected) * 0.02f)));
    }

    static float Number(bool it) => it ? 1 : 0;

    /// <summary>
    /// The measure is a lambda without a readable name, so the case shows the type of the buff
    /// alone.
    /// </summary>
    static TestCaseData Case(SkillAbilityType type, Func<Character, float> measure, float expected, params (SkillAbilityType, float)[] abilities) =>
        new TestCaseData(type, measure, expected, abilities).SetArgDisplayNames($"{type}");
}
