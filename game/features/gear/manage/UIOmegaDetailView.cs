namespace Game.Features.Gear.Manage;

/// <summary>The power of a set in full. Any boxer may use it, whatever he wears, once the player ever had all three gloves.</summary>
public sealed class UIOmegaDetailView : UIEquipmentDetailView<OmegaLaboratoryData>
{
    const string STRINGID_OPTIONGRADE_NONE = "Scene_OmegaLaboratory_OmegaOptionGrade_None", STRINGID_TOAST_DONT_HAVE = "FeedbackToast_LockedOmegaLaboratoryEffect";
    const string STRINGID_OPTIONNAME = "Popup_OmegaLaboratoryEffect_DescLabel_Name", STRINGID_OPTIONVALUE = "Popup_OmegaLaboratoryEffect_DescLabel_Value",
        STRINGID_OPTIONDESC = "Popup_OmegaLaboratoryEffect_DescLabel_SubDesc";

    OmegaLaboratoryData? itemData;

    public UISprite _uiItem = null!;
    public UILabel _title = null!, _rarityLabel = null!, _optionName = null!, _optionValue = null!, _descLabel = null!;
    public UIGearOptionToolTip _toolTipBtn = null!;
    public UIGearSetLine _set = null!;
    public UICustomButton _equipButton = null!;
    public SceneObject _unEquipButton = null!;

    protected override OmegaLaboratoryData Shown => itemData!;

    public void Open(int charId, OmegaLaboratoryData data)
    {
        (itemData, sceneObject.active) = (data, true);
        if (AccountDataManager.UserData?.GetCharacterData(charId) is not { } boxer)
            return;

        // What is not whole yet shows what it would begin with.
        var rarity = UIOmegaSetPanel.RarityOf(data.OmegaSetID);
        var option = OmegaLaboratoryTable.Instance.GetOmegaSetOption(new() { set_id = data.OmegaSetID, rarity = (byte)Math.Max(rarity, (int)Rarity.Superior) });
        _uiItem.SetSprite(data.OmegaSetImage);
        _title.SetTextWithId(data.OmegaSetTitle);
        _rarityLabel.text = GradeText(rarity);
        _optionName.SetTextWithId(STRINGID_OPTIONNAME, option == null ? "" : GearOptionTexts.GetOptionName(option));
        _optionValue.SetTextWithId(STRINGID_OPTIONVALUE, option == null ? "" : GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(1)));
        _descLabel.SetTextWithId(STRINGID_OPTIONDESC, GearOptionTexts.GetToolTipDesc(option, 1));
        _toolTipBtn.SetGearOption(option, 1, hideSameDesc: true);
        _set.Set(GearSetTable.Instance.Get(data.OmegaSetID), charId);

        var isOn = boxer.IsEquippedOmega(data.OmegaSetID);
        (_equipButton.sceneObject.active, _unEquipButton.active) = (!isOn, isOn);
        _equipButton.isEnabled = IsOmegaSetActived(rarity);
        _equipButton.SetDisableToastText(StringTable.Instance.Format(STRINGID_TOAST_DONT_HAVE, StringTable.Instance.GetItem(data.OmegaSetTitle)) ?? "");
    }

    /// <summary>The player has had the whole set in a grade that gives it power.</summary>
    public static bool IsOmegaSetActived(int rarity) => rarity >= (int)Rarity.Superior;

    public static string GradeText(int rarity) =>
        IsOmegaSetActived(rarity) ? GearTexts.Grade(rarity) : StringTable.Instance.GetItem(STRINGID_OPTIONGRADE_NONE);
}
