namespace Game.Features.Training;

/// <summary>Offers one more place for a skill, for a set of skills, or for training goods. Its opener buys it.</summary>
public sealed class UISkillSlotPurchasePopup : UIPopupActivity
{
    public static readonly IntentKey<PurchasePopupType> PURCHASE_TYPE = new();
    public static readonly IntentKey<SkillSlotItemData> SLOT_DATA = new();
    public static readonly IntentKey<SkillPresetData> PRESET_DATA = new();
    public static readonly IntentKey<bool> IS_CLAN_SKILL_SLOT = new();
    public static readonly IntentKey<int> GOODS_SLOT_PRICE = new();

    const string Slot = "SkillEquipSlotOpenGuide", Preset = "SkillPresetSlotOpenGuide", DefencePreset = "DefenceSkillPresetSlotOpenGuide";

    public UISprite? _moneySprite;
    public UILabel? _moneyLabel, _titleLabel, _descLabel, _buttonLabel;

    public override void OnCreate(Intent it)
    {
        // What it costs may not be there: then it stays, and the shop's way to more lies above it.
        _keepWindowAfterOnOk = true;
        SetOnOK(it);

        switch (it.Get(PURCHASE_TYPE))
        {
            case PurchasePopupType.SkillSlot when it.Get(IS_CLAN_SKILL_SLOT):
                Fill(eMoneyType.Spirit.GetPriceIconName(), (int)ConstantTable.Instance.Get(ConstantsType.ClanOpenSkillSlot2BySpritGold), Slot, "SlotOpen");
                break;
            case PurchasePopupType.SkillSlot when it.Get(SLOT_DATA) is { } slot:
                Fill(TessalyExtension.GetPriceIconName(slot.PriceType), slot.Price, Slot, "SlotOpen");
                break;
            case PurchasePopupType.SkillPreset when it.Get(PRESET_DATA) is { } preset:
                Fill(TessalyExtension.GetPriceIconName(preset.PriceType), preset.price, preset.PresetType == SkillPresetType.ABSENCE ? DefencePreset : Preset, "SlotOpen");
                break;
            case PurchasePopupType.GoodsSlot:
                Fill(TessalyExtension.GetPriceIconName(RewardTypes.REWARD_CASH), it.Get(GOODS_SLOT_PRICE), "SportsGoodsTrainingSlotSale", "BuySlot");
                break;
        }
    }

    public override void OnClose()
    {
    }

    void Fill(string? icon, int price, string key, string button)
    {
        _moneySprite.SetSprite(icon);
        _moneyLabel?.text = price.ToString("n0", CultureInfo.CurrentCulture);
        _titleLabel?.SetTextWithId($"Popup_{key}_Title");
        _descLabel?.SetTextWithId($"Popup_{key}_Desc");
        _buttonLabel?.SetTextWithId($"Popup_{key}_Button_{button}");
    }
}
