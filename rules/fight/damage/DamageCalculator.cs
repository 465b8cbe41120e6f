namespace Rules.Fight.Damage;

/// <summary>What each punch of a boxer takes at most and at least, in the order jab, hook, uppercut.</summary>
public readonly record struct CalculatedDamage(int[] Most, int[] Least)
{
    public double Average => Most.Concat(Least).Average();
}

/// <summary>Estimates from two profiles alone what their punches would do to each other, without a bout.</summary>
public static class DamageCalculator
{
    /// <param name="clanBuff1">Not 0: the first one's clan stands behind him, and his levels count twice.</param>
    /// <param name="clanBuff2">The same for the second one.</param>
    public static (CalculatedDamage First, CalculatedDamage Second) CalculateDamage(MatchUserProfile first, MatchUserProfile second, int clanBuff1 = 0, int clanBuff2 = 0)
    {
        var (one, other) = (BoxerStat.MakeBoxerStat(first, clanBuff1), BoxerStat.MakeBoxerStat(second, clanBuff2));
        return (Hit(one, other), Hit(other, one));
    }

    static CalculatedDamage Hit(BoxerStat hitter, BoxerStat target)
    {
        var (most, least) = (new int[3], new int[3]);
        for (var punch = 0; punch < 3; punch++)
        {
            var power = hitter.GetPowerValue(punch) + hitter.comboDamageBySide[punch] + hitter.comboDamage;
            if (hitter.stanceSkill != null && target.stanceSkill != null && SkillTable.Instance.IsAdvantageType(hitter.stanceSkill.Skill_ID, target.stanceSkill.Skill_ID))
                power += (long)(hitter.stanceAdvantagePower * BoxerStat.DamageRateByHook[punch] + Math.Max(hitter.stanceSkillSynergyDamage, 0) * target.ShareOf(hitter.stanceSkillSpecialCharacter));

            var level = target.resistLevel[punch] + 1;
            var blocked = level / Math.Pow(level, (double)ConstantTable.Instance[ConstantsType.ExpressCalculationHD_Resist]) - 1;
            var share = hitter.damageBuff[punch] * 0.01 * (1 + (hitter.costumeDamageIncrease + hitter.vipDamageIncrease) * 0.01 + (punch == 0 ? hitter.weavingInterruptDamage * 0.001 : 0))
                * (1 - Math.Max(hitter.defDecrease[punch] * 0.01, 0) * blocked) * 1.5;
            (most[punch], least[punch]) = ((int)Math.Ceiling((power + hitter.maxSkillPower[punch]) * share), (int)Math.Ceiling((power + hitter.minSkillPower[punch]) * share));
        }

        return new(most, least);
    }
}
