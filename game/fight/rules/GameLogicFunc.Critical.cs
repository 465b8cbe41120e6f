using Ability = Rules.Fight.Skills.SkillAbilityType;
using Gear = Rules.Gear.GearOptionType;

namespace Game.Fight.Rules;

public static partial class GameLogicFunc
{
    /// <summary>The chance that a punch is critical. A one-time bonus is spent by asking, even when a fixed rate then overrides it.</summary>
    public static float CalcCriticalChance(Character hitter, Character target, AttackResultType type)
    {
        var punch = hitter.Punch();
        var chance = CalcSkillCriticalRateDown(
            hitter, target, CalcSkillCriticalRateUp(hitter, target, Constant(ConstantsType.DefaultRateOfCritical) * 0.001f));
        foreach (var kind in new[] { Ability.BUFF_CRITICAL_RATE_UP_PCT_VALUE, Ability.DEBUFF_CRITICAL_RATE_DOWN_PCT_VALUE })
        {
            foreach (var buff in hitter.Buffs<CriticalChanceBuff>(kind).Where(buff => buff.IsValidAttackType(punch)))
                chance = Math.Max(chance + buff.PercentValue, 0);
        }

        chance += GetDirectionDebuffActionValue(target, hitter.curSide, punch, Ability.DEBUFF_DIRECTIONWEAK_CRITICAL_CHANCE);
        chance += Math.Max(0, CriticalChanceOfStacks(hitter)) * 0.001f;
        if (target.CheckState(BoxerState.Attack))
            chance += Math.Max(0, hitter.Passive(Ability.PASSIVE_INCREASE_CRIT_ON_COUNTER)) * 0.01f;

        if (target.isRage)
            chance += Math.Max(0, hitter.Passive(Ability.PASSIVE_INCREASE_CRIT_ON_RAGE)) * 0.01f;

        chance += SpendOneOffChance(hitter, punch);
        return Math.Max(FixedCriticalRate(hitter, punch) ?? chance, 0);
    }

    public static float CalcSkillCriticalRateUp(Character hitter, Character target, float orignalChance) =>
        orignalChance + Math.Max(0, hitter.GetSkillExecuteAbility(Ability.CRITICAL_RATE_UP) * 0.001f)
            + Math.Max(0, CalcCriticalChanceUpByAttackType(hitter))
            + Math.Max(0, CalcCriticalChanceUpByBuff(hitter))
            + SuperComboCriticalRate(hitter, hitter.Punch());

    public static float CalcSkillCriticalRateDown(Character hitter, Character target, float orignalChance)
    {
        var down = Math.Max(0, target.OptionFor(Gear.NPC_CRITICAL_CHANCE_DOWN, hitter.Punch()) * 0.001f);
        if (hitter.CheckBuffActivated(Ability.DEBUFF_CRITICAL_CHANCE_DOWN))
            down += Math.Max(0, hitter.GetBuffAbilityValue(Ability.DEBUFF_CRITICAL_CHANCE_DOWN, Ability.BUFFSUB_CRITICAL_CHANCE_DOWN) * 0.001f);

        return orignalChance - down;
    }

    public static float CalcCriticalChanceUpByAttackType(Character hitter) => hitter.OptionSum(Gear.CRITICAL_CHANCE_UP, hitter.Punch()) * 0.001f;

    public static float CalcCriticalChanceUpByBuff(Character hitter) =>
        hitter.CheckBuffTargetAttackType(Ability.BUFF_CRITIICAL_CHANCE_UP, hitter.Punch())
            ? hitter.GetBuffAbilityValue(Ability.BUFF_CRITIICAL_CHANCE_UP, Ability.BUFFSUB_CRITICAL_CHANCE) * 0.001f
            : 0;

    /// <summary>What the target's weakness against one side gives to a punch from there.</summary>
    public static float GetDirectionDebuffActionValue(Character target, SideType side, AttackType attackType, Ability debuffType) =>
        target.GetActivatedBuff(debuffType, side, attackType, out var buff, false) && buff is DirectionWeakDebuffBase weakness ? weakness.DebuffValue : 0;

    /// <summary>In thousandths.</summary>
    static float CriticalChanceOfStacks(Character hitter) =>
        hitter.Buffs<BaseBuff>(Ability.BUFF_CRITIICAL_CHANCE_UP_ALLTYPE).FirstOrDefault() is { } buff
            ? buff.GetAbilityValue(Ability.BUFFSUB_CRITICAL_CHANCE) * Math.Max(0, buff.Stack)
            : 0;

    static float SpendOneOffChance(Character hitter, AttackType punch)
    {
        var bonus = 0f;
        foreach (var buff in hitter.Buffs<OneOffCritChanceBuff>(Ability.BUFF_ONE_OFF_CRIT_CHANCE).ToList())
        {
            if (!buff.IsEqualAttackType(punch) || buff.GetCriticalChance() is not (> 0 and var chance))
                continue;

            bonus += chance;
            buff.Stack--;
        }

        return bonus;
    }

    static float? FixedCriticalRate(Character hitter, AttackType punch)
    {
        if (hitter.Buffs<CriticalRateFixedBuff>(Ability.BUFF_FIXED_CRIT_RATE).FirstOrDefault() is { } buff && buff.GetCriticalRateValue(punch) > 0)
            return hitter.Option(Gear.TARGET_BUFF_INCREASE_CRIT_RATE, buff.BuffId) * 0.001f + buff.GetCriticalRateValue(punch);

        if (hitter.Buffs<CriticalRateFixedDurationBuff>(Ability.BUFF_FIXED_CRIT_RATE_ADD_DURATION).FirstOrDefault() is { } longer
            && longer.GetCriticalRateValue(punch) > 0)
            return hitter.Option(Gear.TARGET_BUFF_INCREASE_CRIT_RATE, longer.BuffId) * 0.001f + longer.GetCriticalRateValue(punch);

        return null;
    }
}
