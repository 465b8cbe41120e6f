namespace Game.Features.Gear.Manage;

/// <summary>Before gloves take the place of better ones: both of them, option by option.</summary>
public sealed class UIGloveSlotChangePopup : UIPopupActivity
{
    public const string INTENT_POPUPNAME = "GloveSlotChangePopup";

    public static readonly IntentKey<GearItem> INTENT_PREV_GLOVE = new("PREV_GLOVE"), INTENT_CUR_GLOVE = new("CUR_GLOVE");
    public static readonly IntentKey<int> INTENT_CHARACTER = new(), INTENT_SLOT_IDX = new("SLOT_IDX");

    public UILabel _content = null!;

    /// <summary>The place on the boxer.</summary>
    public UIGloveEquipMark _equipMark = null!;
    public UIGloveShopListItem _prevGlove = null!, _curGlove = null!;
    public UILabel _prevName = null!, _curName = null!;
    public UIGloveOptionContainer[] _prevOptions = [], _curOptions = [];

    /// <summary>Whoever improves himself is not asked.</summary>
    /// <param name="worn">None for an empty place.</param>
    public static void Ask(int charId, GearSlotType place, GearItem? worn, GearItem gear, OnClickAction onOK)
    {
        if (worn == null || GearAdvice.Levels(gear) >= GearAdvice.Levels(worn))
            onOK();
        else
            UIPopupUtil.ShowPopup(INTENT_POPUPNAME, new() { { INTENT_PREV_GLOVE, worn }, { INTENT_CUR_GLOVE, gear }, { INTENT_CHARACTER, charId }, { INTENT_SLOT_IDX, (int)place }, { ON_OK, onOK } });
    }

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        if (it.Get(INTENT_PREV_GLOVE) is not { GearItemData: { } before } worn || it.Get(INTENT_CUR_GLOVE) is not { GearItemData: { } after } gear)
        {
            OnCancel();
            return;
        }

        var boxer = it.Get(INTENT_CHARACTER);
        _prevGlove.Init(boxer, worn, slotIdx: 0);
        _curGlove.Init(boxer, gear, slotIdx: null);
        _prevName.SetTextWithId(before.nameID);
        _curName.SetTextWithId(after.nameID);
        _prevOptions.OptionUISetting(worn, boxer);
        _curOptions.OptionUISetting(gear, boxer);
        _equipMark.Init(it.Get(INTENT_SLOT_IDX));
        _content.SetTextWithId("Popup_EquivalentMainOptionGlove_Desc", StringTable.Instance.GetItem(after.mainOptionTypeString));
    }
}
