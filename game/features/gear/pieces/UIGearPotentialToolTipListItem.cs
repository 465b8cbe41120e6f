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
        var effect = GearOptionTable.Instance.GetRawOption(potentialOptionGroupData.OptionID) is { } option
            ? $"{GearOptionTexts.GetOptionName(option)} {GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(1))}" : "";
        _optionText.SetTextWithId("GearPotentialToolTip_OptionDescText", StringTable.Instance.GetItem(potentialOptionGroupData.PotentailPowerString), effect);
        _unlockLevel.SetTextWithId(isOptionUnlocked ? "GearOptionToolTip_OptionUnlockLevel" : "GearOptionToolTip_OptionUnlockLevel_Inactive",
            [GearTexts.Grade(potentialOptionGroupData.PotentialPowerUnlockGrade), potentialOptionGroupData.PotentialPowerUnlockLevel]);
        _lockImage.active = !isOptionUnlocked;
    }
}
