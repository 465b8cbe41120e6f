namespace Game.Features.Gear.Pieces;

/// <summary>What a piece of gear or a chip can do, while one points at it. There is one at a time.</summary>
public sealed class UIGearTooltip : SceneComponent
{
    static readonly SingleTooltip<UIGearTooltip> _one = new("Prefabs/UI/UIItems/UIGearToolTip");

    public UILabel labelName = null!, labelLevel = null!, optionView = null!;
    public UIBioGearOptionView _bioOptionView = null!;
    public TooltipBox box = null!;

    /// <param name="gear">Of whichever boxer.</param>
    public static void Show(Vector3 pos, GearItem gear, int charId)
    {
        if (gear.GearItemData is { } row)
            _one.Open()?.Set(pos, row.nameID, $"{GearTexts.Grade(row.rarity)} · {GearTexts.Level(gear, charId)}",
                [.. GearOptionTexts.GetSortOptions(gear).Select(option => LineOf(option, gear.GetOptionLevelIndex(option, charId))),
                    .. Potentials(GearPotentialPowerManager.instance.CountOpen(gear)), .. Changes(gear)]);
    }

    /// <summary>A design that nobody owns, at its last level.</summary>
    public static void Show(Vector3 pos, GearItemData gearData) =>
        _one.Open()?.Set(pos, gearData.nameID, $"{GearTexts.Kind(gearData)} · {StringTable.Instance.Format("Popup_GearInfo_GrowsTo", gearData.GetMaxLevel())}",
            [.. UIGearOptionContainer.GetGearOptions(gearData).Select(option => LineOf(option, gearData.GetMaxLevel())),
                .. UIGearOptionContainer.GetSubOptionGroups(gearData).Select(group => StringTable.Instance.Format("Popup_SubGearView_GearOption_Default", group.count) ?? "")]);

    public static void Show(Vector3 pos, BioInfo bioInfo)
    {
        if (BioGearTable.Instance.GetBioGear(bioInfo.item_id) is { } row)
            _one.Open()?.SetBio(pos, row, Math.Max(1, bioInfo.item_level));
    }

    public static void Show(Vector3 pos, BioGearItemData bioGearData) => Show(pos, new BioInfo { item_id = bioGearData.BioGearItemID, item_level = 1 });

    public static void Hide() => _one.Close();

    static IEnumerable<string> Potentials(int open) => open > 0 ? [StringTable.Instance.Format("GearToolTip_Potentials", open) ?? ""] : [];

    static IEnumerable<string> Changes(GearItem gear) => gear.ChangedId != 0 ? [StringTable.Instance.GetItem("GearToolTip_Changed")] : [];

    static string LevelOf(int level, int most) => StringTable.Instance.Format("Popup_GlovesInfo_LevelGuide", level, most) ?? "";

    /// <summary>What luck decided has its grade before it.</summary>
    static string LineOf(GearOption option, int level)
    {
        var line = $"{GearOptionTexts.GetOptionName(option)} {GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(level))}";
        return option.GroupType == GearOptionGroupType.SUB ? GearOptionTexts.GradeMark(option.Rarity) + line : line;
    }

    void SetBio(Vector3 pos, BioGearItemData row, int level)
    {
        if (SuperComboSkillTable.Instance.GetSuperComboSkillData(row.SuperComboSkill_ID) is { } combo)
            _bioOptionView.SetBioSupercombo(combo, level);
        Set(pos, row.BioGearName, LevelOf(level, BioGearManager.GetBioGearMaxLevel(row.BioGearItemID)),
            new[] { row.BioGearMainOptionID, row.BioGearFixedOptionID }.Select(GearOptionTable.Instance.GetRawOption).OfType<GearOption>().Select(option => LineOf(option, level)));
    }

    void Set(Vector3 pos, string nameId, string level, IEnumerable<string> options)
    {
        labelName.SetTextWithId(nameId);
        (labelLevel.text, optionView.text) = (level, string.Join('\n', options));
        box.Place(pos, above: 48);
    }
}
