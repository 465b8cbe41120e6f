namespace Game.Fight.Skills;

/// <summary>Players pay for each better level of gear, so each does more than the one before, and not only against opponents who have something special.</summary>
public sealed class GearOptionCheck : IContentCheck
{
    public IEnumerable<string> Faults() =>
        from option in GearOptionTable.Items.Values
        from level in Enumerable.Range(2, Math.Max(0, option.OptionValues.Count - 1))
        where !PartsOf(option).Exists(part => DoesMore(part.type, part.param, part.values.ElementAtOrDefault(level - 2), part.values.ElementAtOrDefault(level - 1)))
        select $"GearOptionTable: option {option.ID}: does no more at level {level} than at level {level - 1}";

    /// <summary>A mixed option has several effects. It is enough when one of them grows.</summary>
    static List<(GearOptionType type, int param, List<int> values)> PartsOf(GearOption option) => option.Type == GearOptionType.MIXED_OPTION
        ? [.. (GearOptionTable.Instance.GetMixedOptionList_ByType(option.paramInt ?? 0) ?? []).Select(part => (part.option_TypeID, part.option_TypeParam, part.option_Value_Level))]
        : [(option.Type, option.paramInt ?? 0, option.OptionValues)];

    static bool DoesMore(GearOptionType type, int param, int before, int now)
    {
        var bringsBuff = $"{type}".Contains("APPLY_BUFF", StringComparison.Ordinal) || $"{type}".Contains("ACTIVE_BUFF", StringComparison.Ordinal);
        return bringsBuff ? SkillTable.Instance.GetBuffItemData(param)?.SubAbilityIdList.Exists(id => ValueOf(id, before) != ValueOf(id, now)) != false
            : now > before && before < MostOf(type, param);
    }

    /// <summary>Up to there a higher number does more.</summary>
    static float MostOf(GearOptionType type, int param) => type switch
    {
        // Whatever keeps something from happening can't do more than that it never happens.
        GearOptionType.GUARDBRAKE_RESIST_JAB => 100 * Constants.GetBlockBreakRate(AttackType.Jab),
        GearOptionType.GUARDBRAKE_RESIST_HOOK => 100 * Constants.GetBlockBreakRate(AttackType.Hook),
        GearOptionType.GUARDBRAKE_RESIST_UPPER => 100 * Constants.GetBlockBreakRate(AttackType.Uppercut),
        GearOptionType.NPC_CRITICAL_CHANCE_DOWN => (float)ConstantTable.Instance[ConstantsType.DefaultRateOfCritical],
        GearOptionType.MEGAPUNCH_SKILL or GearOptionType.SUB_ACTIVE_SKILL =>
            SkillTable.Instance.GetSkillItemData(param)?.Abilities.Select(SkillTable.Instance.GetAbilityMaxLevel).DefaultIfEmpty().Max() ?? 0,
        // It tires, or it doesn't.
        GearOptionType.NPC_STAMINA_DOWN_ON_ATTACK => 1,
        _ => float.PositiveInfinity,
    };

    /// <summary>What the ring makes of a buff's number: levels of stats and uses are whole, and a charge counts by how many of them it takes.</summary>
    static float ValueOf(int ability, int level) => SkillTable.Instance.GetSkillAbilityItemData(ability, level) is not { } row ? 0
        : row.AbilityType == SkillAbilityType.BUFFSUB_CHARGE_VALUE ? MathF.Ceiling(ChargeExcuteBuff.Full / row.AbilityValue)
        : $"{row.AbilityType}".EndsWith("_LEVEL", StringComparison.Ordinal) || $"{row.AbilityType}".EndsWith("COUNT", StringComparison.Ordinal) ? (int)row.AbilityValue
        : row.AbilityValue;
}
