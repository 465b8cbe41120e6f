namespace Game.Features.Gear;

public sealed partial class BioGearManager
{
    public const string BIOGEAR_BACKGROUND_SPRITE_NAME = "BioGearSlot{0}", BIOGEAR_RARITY_LABEL_STRINGID = "BioGearGradeText_{0}";

    /// <summary>Colours what another level has more of.</summary>
    public const string BIOGEAR_MAXCHECK_COLOR = "BioGearDetailView_MaxValue_Color";

    /// <summary>What the text of a combo may tell, in the order of its places, and how each number is written.</summary>
    static readonly (Func<SuperComboSkillData, int, float> Value, string Format)[] _comboValues =
    [
        ((combo, level) => combo.GetSuperComboPowerStatValue(level), "0"),
        ((combo, level) => combo.GetSuperComboDamageIncreaseValue(level), "0.#"),
        ((combo, level) => combo.GetSuperComboCriticalRateValue(level), "0.#"),
        ((combo, level) => combo.GetSuperComboCriticalDamageValue(level), "0.#"),
        ((combo, level) => combo.GetSuperComboDefenseDecreaseValue(level) * 100, "0"),
        ((combo, level) => combo.GetSkillCoolTime(level), "0.#"),
        ((combo, level) => combo.GetActiveBuffChance(level) * 100, "0"),
    ];

    /// <summary>Name and value of an option of a chip at a level.</summary>
    /// <param name="isColorChange">A value that differs from the player's own level is coloured, at the top level from the first one.</param>
    public bool GetBioGearOptionDesc(BioGearItemData? data, int optionID, int bioLevel, out string desc, out string value, bool isColorChange, string? setColorStringKey, bool isMaxLevel) =>
        GetOption(data, optionID, bioLevel, isColorChange ? ComparedLevel(data, isMaxLevel) : bioLevel, out desc, out value, setColorStringKey);

    /// <summary>The same after the chip has grown to the level.</summary>
    public static bool GetBioGearUpgradeResultOptionDesc(BioGearItemData? data, int optionID, int bioLevel, out string desc, out string value, string? setColorStringKey) =>
        GetOption(data, optionID, bioLevel, Math.Max(1, bioLevel - 1), out desc, out value, setColorStringKey);

    public static string GetBioGearSuperComboDesc(SuperComboSkillData? combo, int skillLevel) => GetCombo(combo, skillLevel, skillLevel, null);

    /// <summary>What a combo does at a level. Values that differ from the player's own level are coloured, at the top level from the first one.</summary>
    public string GetBioGearSuperComboColorDesc(int bioGearID, SuperComboSkillData? combo, int bioLevel, string? setColorStringKey, bool isMaxLevel) =>
        GetCombo(combo, bioLevel, ComparedLevel(BioGearTable.Instance.GetBioGear(bioGearID), isMaxLevel), setColorStringKey);

    public static string GetBioGearUpgradeResultSuperComboDesc(SuperComboSkillData? combo, int bioLevel, string? setColorStringKey) =>
        GetCombo(combo, bioLevel, Math.Max(1, bioLevel - 1), setColorStringKey);

    int ComparedLevel(BioGearItemData? data, bool isMaxLevel) => isMaxLevel ? 1 : Math.Max(1, GetBioGearInfo(data?.BioGearItemID ?? 0)?.item_level ?? 1);

    static bool GetOption(BioGearItemData? data, int optionID, int level, int compared, out string desc, out string value, string? colour)
    {
        (desc, value) = ("", "");
        if (data == null || GearOptionTable.Instance.GetRawOption(optionID) is not { } option)
            return false;

        var text = GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(level));
        desc = GearOptionTexts.GetOptionName(option);
        value = Coloured(text, text != GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(compared)), colour);
        return true;
    }

    static string GetCombo(SuperComboSkillData? combo, int level, int compared, string? colour)
    {
        if (combo == null)
            return "";

        // What its buff does comes last.
        var abilities = combo.SuperComboSkillAbilityIDList.Concat(SkillTable.Instance.GetBuffItemData(combo.BuffID)?.SubAbilityIdList ?? [])
            .Select(id => (now: SkillTable.Instance.GetSkillAbilityItemData(id, level), then: SkillTable.Instance.GetSkillAbilityItemData(id, compared)))
            .Where(pair => pair.now != null).Select(pair => Coloured(Written(pair.now!), pair.then != null && pair.then.AbilityValue != pair.now!.AbilityValue, colour));
        var values = _comboValues.Select(part =>
            Coloured(part.Value(combo, level).ToString(part.Format, CultureInfo.CurrentCulture), part.Value(combo, level) != part.Value(combo, compared), colour));
        return StringTable.Instance.Format(combo.SuperComboSkillDesc, [.. values.Concat(abilities)]) ?? "";
    }

    /// <summary>Shares are written in percent.</summary>
    static string Written(SkillAbilityItemData ability)
    {
        var isShare = ability.AbilityType is >= SkillAbilityType.SUPER_COMBO_SKILL_CHARGE_DP_PCT_VALUE and <= SkillAbilityType.SUPER_COMBO_SKILL_DRAIN_STAMINA_PCT_VALUE;
        return (isShare ? ability.AbilityValue * 100 : ability.AbilityValue).ToString("0.##", CultureInfo.CurrentCulture);
    }

    internal static string Coloured(string text, bool isChanged, string? colour) => isChanged ? StringTable.Instance.Format(colour ?? BIOGEAR_MAXCHECK_COLOR, text) ?? text : text;
}
