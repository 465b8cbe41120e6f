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

    PurchasePopupType _purchaseType;
    SkillSlotItemData? _slotData;
    SkillPresetData? _presetData;
    int goodsSlotPrice;
    bool isClanSkillSlot;

    public UIPriceItem _price = null!;
    public UILabel? _titleLabel, _descLabel, _buttonLabel;

    public override void OnCreate(Intent it)
    {
        // What it costs may not be there: then it stays, and the shop's way to more lies above it.
        _keepWindowAfterOnOk = true;
        SetOnOK(it);

        (_purchaseType, _slotData, _presetData) = (it.Get(PURCHASE_TYPE), it.Get(SLOT_DATA), it.Get(PRESET_DATA));
        (goodsSlotPrice, isClanSkillSlot) = (it.Get(GOODS_SLOT_PRICE), it.Get(IS_CLAN_SKILL_SLOT));
        RefreshUI();
    }

    void RefreshUI()
    {
        switch (_purchaseType)
        {
            case PurchasePopupType.SkillSlot when isClanSkillSlot:
                Fill(RewardTypes.REWARD_SCOIN, ClanManager.instance.NextSkillSlotPrice, Slot, "SlotOpen");
                break;
            case PurchasePopupType.SkillSlot when _slotData is { } slot:
                Fill(slot.PriceType, slot.Price, Slot, "SlotOpen");
                break;
            case PurchasePopupType.SkillPreset when _presetData is { } preset:
                Fill(preset.PriceType, preset.price, preset.PresetType == SkillPresetType.ABSENCE ? DefencePreset : Preset, "SlotOpen");
                break;
            case PurchasePopupType.GoodsSlot:
                Fill(RewardTypes.REWARD_CASH, goodsSlotPrice, "SportsGoodsTrainingSlotSale", "BuySlot");
                break;
        }
    }

    void Fill(string priceType, int price, string key, string button)
    {
        _price.SetPrice(priceType, price);
        _titleLabel?.SetTextWithId($"Popup_{key}_Title");
        _descLabel?.SetTextWithId($"Popup_{key}_Desc");
        _buttonLabel?.SetTextWithId($"Popup_{key}_Button_{button}");
    }
}
