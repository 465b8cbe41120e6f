/*
 * Measures what a buff does to the damage of one left hook, as the ratio of a hook with it to one
 * without it. The sources list the expected rate, the buff and its abilities; the test that reads
 * a source decides who gets the buff and whether punches are critical. DamageOfAHook fights each
 * measurement in a ring of its own and sets the critical rate each time, so neither hook affects
 * the other. The rage tests compare two buffed hooks instead.
 */
using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Tests.Fight.Skills;

/// <summary>Buffs that the rules of a punch ask for, seen at a left hook.</summary>
public sealed class BuffedPunchTests
{
    static IEnumerable<TestCaseData> OfTheHitter()
    {
        // A rate of 1.0 says that the buff must leave the damage alone.
        yield return Case(1.0f, BUFF_RAGE_GAIN, (BUFFSUB_RAGE_GAIN, 500), (BUFFSUB_ATTACK_TYPE, 4));
        // The value is the percentage that remains: 70 gives 0.7. The next case has type 1, which
        // doesn't cover a hook, so nothing changes.
        yield return Case(0.7f, BUFF_GET_DMG_DOWN, (BUFFSUB_GET_DMG_DOWN_TYPE, 4), (BUFFSUB_GET_DMG_DOWN_VALUE, 70));
        yield return Case(1.0f, BUFF_GET_DMG_DOWN, (BUFFSUB_GET_DMG_DOWN_TYPE, 1), (BUFFSUB_GET_DMG_DOWN_VALUE, 70));
        yield return Case(1.2f, BUFF_DAMAGE_AMP, (BUFFSUB_AMPLIFICATION_INITIAL_VALUE, 20), (BUFFSUB_ATTACK_TYPE, 4));
        yield return Case(1.1f, BUFF_AMPLIFICATION_CTR_DAMAGE_PCT,
            (BUFFSUB_AMPLIFICATION_INITIAL_VALUE, 10), (BUFFSUB_DIRECTION, 3), (BUFFSUB_ATTACK_TYPE, 2));
        // Critical hits are off for this source, so a rate of 1.55 shows that the buff alone made
        // the hook critical.
        yield return Case(1.55f, BUFF_FIXED_CRIT_RATE, (BUFFSUB_FIXED_CRIT_RATE_VALUE, 1000), (BUFFSUB_ATTACK_TYPE, 4));
        yield return Case(1.55f, BUFF_FIXED_CRIT_RATE_ADD_DURATION, (BUFFSUB_FIXED_CRIT_RATE_VALUE, 1000), (BUFFSUB_ATTACK_TYPE, 2));
        yield return Case(1.55f, BUFF_CRITICAL_RATE_UP_PCT_VALUE, (BUFFSUB_CRITICAL_RATE_UP_PCT_VALUE, 1), (BUFFSUB_CRITICAL_TYPE, 4));
        yield return Case(1.55f, BUFF_CRITIICAL_CHANCE_UP_ALLTYPE, (BUFFSUB_CRITICAL_CHANCE, 1000));
        yield return Case(1.55f, BUFF_ONE_OFF_CRIT_CHANCE,
            (BUFFSUB_CRITICAL_CHANCE, 1000), (BUFFSUB_ATTACK_TYPE, 4), (BUFFSUB_STACKCOUNT, 2), (BUFFSUB_BUFF_ACTIVE_ADD_STACK, 1));
        yield return Case(1.117f, BUFF_DEF_PENETRATION, (BUFFSUB_AMPLIFICATION_INITIAL_VALUE, 80), (BUFFSUB_ATTACK_TYPE, 4));
        yield return Case(1.117f, BUFF_AMPLIFICATION_CTR_PIERCING_DAMAGE_PCT,
            (BUFFSUB_AMPLIFICATION_INITIAL_VALUE, 80), (BUFFSUB_DIRECTION, 3), (BUFFSUB_ATTACK_TYPE, 2));
    }

    static IEnumerable<TestCaseData> OfTheTarget()
    {
        // Resistance isn't taken straight off the damage: 0.2 more gives 0.771 and not 0.8, and
        // 0.2 less gives 1.146 and not 1.2.
        yield return Case(0.771f, BUFF_RESIST_UP_PCT_VALUE, (BUFFSUB_RESIST_UP_PCT_VALUE, 0.2f), (BUFFSUB_RESIST_TYPE, 4));
        yield return Case(1.146f, DEBUFF_RESIST_DOWN_PCT_VALUE, (BUFFSUB_RESIST_DOWN_PCT_VALUE, 0.2f), (BUFFSUB_RESIST_TYPE, 2));
        // Counted in thousandths: 100 takes off a tenth.
        yield return Case(0.9f, BUFF_FINAL_DMG_REDUCE, (BUFFSUB_FINAL_DMG_REDUCE_VALUE, 100), (BUFFSUB_ATTACK_TYPE, 4));
        yield return Case(1.2f, DEBUFF_DIRECTIONWEAK_DAMAGE, (BUFFSUB_TAKEN_DAMAGE, 30), (BUFFSUB_DIRECTION, 2), (BUFFSUB_ATTACK_TYPE, 2));
        yield return Case(1.55f, DEBUFF_DIRECTIONWEAK_CRITICAL_CHANCE,
            (BUFFSUB_CRITICAL_RATE_UP_PCT_VALUE, 1), (BUFFSUB_DIRECTION, 2), (BUFFSUB_CRITICAL_TYPE, 2));
        // Only one hook is thrown, so the count of 1 lets the first one set it off.
        yield return Case(2.0f, DEBUFF_ROULETTE, (BUFFSUB_ROULETTE_COUNT, 1), (BUFFSUB_ROULETTE_DMG, 100));
    }

    /// <summary>The punches are critical, which makes them 1.55 times as strong.</summary>
    static IEnumerable<TestCaseData> OfCriticalPunches()
    {
        // The buffed hook is no longer critical while the one it is compared with still is, hence
        // 1 / 1.55.
        yield return Case(1 / 1.55f, DEBUFF_CRITICAL_RATE_DOWN_PCT_VALUE, (BUFFSUB_CRITICAL_RATE_DOWN_PCT_VALUE, 1), (BUFFSUB_CRITICAL_TYPE, 2));
        // The 0.2 is added to the factor, 1.55 + 0.2 = 1.75, and doesn't multiply it.
        yield return Case(1.75f / 1.55f, BUFF_CRITICAL_DMG_UP_PCT_VALUE, (BUFFSUB_CRITICAL_DMG_UP_PCT_VALUE, 0.2f), (BUFFSUB_CRITICAL_TYPE, 4));
        // Taking off the full 0.2 would give 1.35, but the factor is expected to fall only to 1.5.
        yield return Case(1.5f / 1.55f, DEBUFF_CRITICAL_DMG_DOWN_PCT_VALUE, (BUFFSUB_CRITICAL_DMG_DOWN_PCT_VALUE, 0.2f), (BUFFSUB_CRITICAL_TYPE, 4));
        // Thousandths again, and on the whole critical damage: 200 makes it 1.2 times as much.
        yield return Case(1.2f, BUFF_INCREASE_CRIT_DMG_BY_MULTIPL, (BUFFSUB_INCREASE_CRIT_DMG_MULTIPL_VALUE, 200), (BUFFSUB_ATTACK_TYPE, 4));
        yield return Case(1.323f, BUFF_STATUP_BY_CRITRATE,
            (BUFFSUB_SELECT_CRIT_ATTACKTYPE, 2), (BUFFSUB_STATUP_BY_CRITRATE_APPLY_TYPE, 2), (BUFFSUB_STATUP_BY_CRITRATE_HANDLER, 1));
    }

    /// <summary>
    /// Both hooks are thrown at a critical rate of 1000, so the 1.55 cancels out unless the buff
    /// changes it.
    /// </summary>
    [TestCaseSource(nameof(OfCriticalPunches))]
    public void ItChangesCriticalPunches(float rate, SkillAbilityType type, (SkillAbilityType, float)[] abilities) =>
        Assert.That(DamageOfAHook(ring => ring.Player.Give(type, abilities), 1000) / DamageOfAHook(_ => { }, 1000), Is.EqualTo(rate).Within(0.01f));

    [TestCaseSource(nameof(OfTheHitter))]
    public void ItChangesWhatHisPunchesDo(float rate, SkillAbilityType type, (SkillAbilityType, float)[] abilities) =>
        Assert.That(DamageOfAHook(ring => ring.Player.Give(type, abilities)) / DamageOfAHook(_ => { }), Is.EqualTo(rate).Within(0.01f));

    [TestCaseSource(nameof(OfTheTarget))]
    public void ItChangesWhatHeSuffers(float rate, SkillAbilityType type, (SkillAbilityType, float)[] abilities) =>
        Assert.That(DamageOfAHook(ring => ring.Enemy.Give(type, abilities)) / DamageOfAHook(_ => { }), Is.EqualTo(rate).Within(0.01f));

    [TestCase(BUFF_RAGEPOWER)]
    [TestCase(MEGAPUNCH_RAGEPOWER)]
    public void ItStrengthensARage(SkillAbilityType type)
    {
        // The jab's bonus does nothing for a hook, so that fight serves as the measure: the same
        // rage without the 30 percent.
        Assert.That(Raging(BUFFSUB_RAGEPOWER_HOOK) / Raging(BUFFSUB_RAGEPOWER_JAB), Is.EqualTo(1.3f).Within(0.01f));

        float Raging(SkillAbilityType punch) => DamageOfAHook(ring =>
        {
            ring.Player.AddRageGuage(1);
            ring.Player.Give(type, (punch, 30));
        });
    }

    [Test]
    public void ARageCanAddToTheBareBlow()
    {
        // A difference and not a ratio, because the 40 is added as points. More than 20 of them
        // must arrive.
        Assert.That(Raging(RAGE_DAMAGE_INCREASE_VALUE_HOOK), Is.GreaterThan(Raging(RAGE_DAMAGE_INCREASE_VALUE_JAB) + 20));

        static float Raging(SkillAbilityType punch) => DamageOfAHook(ring =>
        {
            ring.Player.AddRageGuage(1);
            ring.Player.Give(BUFF_RAGEPOWER, (punch, 40));
        });
    }

    static float DamageOfAHook(Action<TestRing> prepare, int critical = 0)
    {
        using var ring = new TestRing();
        ConstantTable.Items[ConstantsType.DefaultRateOfCritical] = critical;
        prepare(ring);
        // Gives the buffs a moment to take effect before the punch.
        ring.Run(0.1f);
        ring.Player.Command(CommandID.Hook_L);
        // Takes the first loss of health for the hook's, so a buff under test must not hurt the
        // enemy by itself.
        ring.Until(() => ring.Enemy.curDP < TestRing.MaxHP);
        return TestRing.MaxHP - ring.Enemy.curDP;
    }

    /// <summary>
    /// The rate is part of the name because a type can occur twice, as BUFF_GET_DMG_DOWN does with
    /// 0.7 and 1.0.
    /// </summary>
    static TestCaseData Case(float rate, SkillAbilityType type, params (SkillAbilityType, float)[] abilities) =>
        new TestCaseData(rate, type, abilities).SetArgDisplayNames($"{type} {rate}");
}
