namespace Game.Features.Gear.Pieces;

/// <summary>A potential of a design: what it gives, and the grade and level that open it.</summary>
public sealed class UIGearPotentialToolTipListItem : SceneComponent
{
    public UISprite _optionIcon = null!;
    public UILabel _optionText = null!;
    public UILabelHelper _unlockLevel = null!;
    public SceneObject _lockImage = null!;

    public void SetGearPotentialToolTipListItem(PotentialPowerOptionGroupData potentialOptionGroupData, bool isOptionUnlocked)
    {
        _optionIcon.spriteName = potentialOptionGroupData.OptionIcon;
        (_optionText.text, _unlockLevel.Text) = (DescOf(potentialOptionGroupData), LevelOf(potentialOptionGroupData, isOptionUnlocked));
        _lockImage.active = !isOptionUnlocked;
    }

    public static string DescOf(PotentialPowerOptionGroupData row)
    {
        var effect = GearOptionTable.Instance.GetRawOption(row.OptionID) is { } option
            ? $"{GearOptionTexts.GetOptionName(option)} {GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(1))}" : "";
        return StringTable.Instance.Format("GearPotentialToolTip_OptionDescText", StringTable.Instance.GetItem(row.PotentailPowerString), effect) ?? "";
    }

    /// <summary>A season of the design lowers the level.</summary>
    public static string LevelOf(PotentialPowerOptionGroupData row, bool isOptionUnlocked)
    {
        var group = GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupDataByGearUniqueID(row.GearUniqueID)?.GearPotentialPowerGroupID ?? 0;
        return StringTable.Instance.Format(isOptionUnlocked ? "GearOptionToolTip_OptionUnlockLevel" : "GearOptionToolTip_OptionUnlockLevel_Inactive",
            GearTexts.Grade(row.PotentialPowerUnlockGrade), GearPotentialPowerManager.GetPotentialPowerUnlockLevel(group, row.PotentialPowerOptionGroupID)) ?? "";
    }
}
