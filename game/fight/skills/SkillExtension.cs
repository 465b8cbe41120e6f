using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

/// <summary>How skills carry buffs, and what screens say about them.</summary>
public static class SkillExtension
{
    public const string defaultIdleAnimation = "Idle";

    // No slot, no skill, no ability.
    public const int defaultSlotIndex = -1;
    public const int defaultSkillId = -1;
    public const int defaultSkillAbilityId = -1;

    /// <summary>The level that players see, from 1 on.</summary>
    public static int GetDisplaySkillLevel(BaseSkillItem? skill) => skill == null ? -1 : skill.GetSkillTotalLevel() + 1;

    public static int GetSkillAbilityMaxLv(BaseSkillItem? skill) => skill?.data?.MaxLevel ?? 0;

    public static bool IsStanceSkill(int skillId) => SkillTable.Instance.GetSkillItemData(skillId)?.Skill_Type == SkillType.STANCE;

    /// <summary>What an ability does at its level, in words.</summary>
    public static string GetSkillAbilityDesc(int skillId, SkillAbilityItemData ability)
    {
        var value = GetAbilityValue(ability);
        object?[] values = ability.AbilityType switch
        {
            BUFF_ABILITY => [.. ValuesOfBuff(ability)],
            PASSIVE_POWER_R_STANCESYNERGY or PASSIVE_POWER_R_STANCEADVANTAGE =>
                [.. new[] { AttackType.Jab, AttackType.Hook, AttackType.Uppercut }.Select(punch => $"{value * GameLogicFunc.GetDamageRateByHook(punch):n0}")],
            JAB_PARENTSKILL_DAMAGE_UP or HOOK_PARENTSKILL_DAMAGE_UP or UPPERCUT_PARENTSKILL_DAMAGE_UP => [GetTargetSkillName(skillId, ability.AbilityType), value],
            PASSIVE_GUARD_BREAK_IMMUNITY => [$"{value * 0.01f:0.##}"],     // hundredths of a second
            _ => [value],
        };
        return StringTable.Instance.Format(ability.DescStringID, values) ?? "";
    }

    /// <summary>These skills are buffs themselves. Others may bring one by the way.</summary>
    public static bool CheckBuffSkillType(SkillType type) => type is SkillType.BUFF or SkillType.STANCE or SkillType.ACQUIRE;

    public static bool CheckBuffAbility(SkillAbilityType type) => type is >= BUFF_ABILITY and <= BUFF_ABILITY_END;

    /// <summary>Whether a skill of that control goes with a punch. One without a control goes with all.</summary>
    public static bool CheckSkillControlType(SkillControlType control, AttackType attackType) =>
        control == SkillControlType.INVALID || (int)control + 1 == (int)attackType;

    public static bool TryGetBuffItemData([NotNullWhen(true)] out BuffItemData? buffData, BaseSkillItem skillItem, SkillItemData skillData) =>
        (buffData = SkillTable.Instance.GetBuffItemData(BuffIdOf(skillItem, skillData))) != null;

    /// <summary>The abilities of a skill's buff at the skill's levels; none for a punch that carries no buff.</summary>
    public static List<SkillAbilityItemData>? GetBuffAbilityList(BaseSkillItem skillItem, SkillItemData skillData, BuffItemData buffData)
    {
        if (CheckBuffSkillType(skillData.Skill_Type))
            return [.. SkillUtility.AbilitiesOf(skillItem, skillData)];

        return BuffAbilityOf(skillItem, skillData) is { } carrier && buffData.SubAbilityIdList.Count > 0
            ? [.. buffData.SubAbilityIdList.Select(id => SkillTable.Instance.GetSkillAbilityItemData(id, carrier.Level)).OfType<SkillAbilityItemData>()]
            : null;
    }

    /// <summary>What the text about a punch's buff tells of it: the first of its own abilities.</summary>
    static IEnumerable<object> ValuesOfBuff(SkillAbilityItemData carrier) => (SkillTable.Instance.GetBuffItemData((int)carrier.AbilityValue)?.SubAbilityIdList ?? [])
        .Take(carrier.StringFactorNum).Select(id => SkillTable.Instance.GetSkillAbilityItemData(id, carrier.Level)).OfType<SkillAbilityItemData>().Select(GetAbilityValue).Cast<object>();

    /// <summary>Levels of a stat as what they add to it.</summary>
    static float GetAbilityValue(SkillAbilityItemData ability) => CommonLogicFunc.GetStatTypeFromSkillVariation(ability.AbilityType) is >= 0 and var stat
        ? CommonLogicFunc.GetStatLevelToValue((StatType)stat, (int)ability.AbilityValue, 1)
        : ability.AbilityValue;

    /// <summary>The skill whose punch another one makes stronger.</summary>
    static string GetTargetSkillName(int skillId, SkillAbilityType type) =>
        SkillUtility.GetParentSkill(skillId)?.Find(parent => (int)parent.Control == type - JAB_PARENTSKILL_DAMAGE_UP) is { } parent
            ? StringTable.Instance.GetItem(parent.Name) : "";

    static int BuffIdOf(BaseSkillItem skillItem, SkillItemData skillData)
    {
        if (!CheckBuffSkillType(skillData.Skill_Type))
            return (int)(BuffAbilityOf(skillItem, skillData)?.AbilityValue ?? 0);

        return int.TryParse(skillData.Skill_Param, CultureInfo.InvariantCulture, out var id) ? id : 0;
    }

    /// <summary>The ability that names the buff of a punch.</summary>
    static SkillAbilityItemData? BuffAbilityOf(BaseSkillItem skillItem, SkillItemData skillData) =>
        SkillUtility.AbilitiesOf(skillItem, skillData).FirstOrDefault(ability => CheckBuffAbility(ability.AbilityType));
}
