namespace Game.Features.Gear.Gloves;

/// <summary>What becomes of gloves: worn by a boxer or kept for the clan's defence, sold for gold or given for the clan's coins.</summary>
public sealed partial class UIGloveShopTap
{
    static ClanManager Clans => ClanManager.instance;

    public void OnGloveSell() => UIGearSellPanel.Sell([.. Page.GloveSellList], price =>
    {
        Sounds.Play("Global_UI_GearBreak");
        ToastCommonRewardIcon.Create([UIGearSellPanel.Gain(price)]).ShowCommonRewardIcon();
        if (isGone || !sceneObject.isShown)
            return;

        OnApplyClanGearItem();
        OnNormalMode();
    });

    public void PurchaseInventory() => UIPopupShortcut.OfferInventory(Refresh);

    public void OnGearOptionPopupClosed() => Refresh();

    protected override void Created()
    {
        base.Created();
        _leftView.Bind(EquipGlove, UnEquipGlove);
        _rightView.Bind(EquipGlove, UnEquipGlove);
    }

    /// <summary>What the screen is about in one of the three places.</summary>
    static GearItem? GloveIn(GearSlotType place) => IsClanMode
        ? GameItemManager.GetGearItemFromSn(Clans.clanWarDefenceInfo?.Gloves[place - GearSlotType.GLOVE_SLOT1] ?? 0)
        : GearBoxer.Data?.GetEquippedGearItem(place);

    /// <summary>Gloves for a punch that has some already take their place; others go where the player says.</summary>
    void EquipGlove(GearItem glove)
    {
        EquipCancel();
        if (!IsClanMode && GameItemManager.CanEquip(glove, GearBoxer.Id) is { ok: false, toastKey: var why })
            why?.ShowToast();
        else if (CheckSameTypeGlove(glove) is { } same)
            ShowSameTypeInfoPopup(glove, same);
        else
            OnEquipGlove(glove);
    }

    void OnEquipGlove(GearItem glove) => _slot.OnEquipMode(place => ShowSameTypeInfoPopup(glove, place));

    /// <summary>Nobody waits for a place any more.</summary>
    void EquipCancel()
    {
        ShowLeft(null);
        _slot.OnSlotMode();
    }

    UIGloveSlotItem? CheckSameTypeGlove(GearItem glove) => Array.Find(_slot.gloveSlotList, slot => slot.slotGlove is { } worn && GearAdvice.SamePunch(worn, glove));

    /// <summary>Asks first where better gloves would come off.</summary>
    void ShowSameTypeInfoPopup(GearItem glove, UIGloveSlotItem slot)
    {
        if (IsClanMode || GameItemManager.CheckGloveCost(glove.sn, slot.slotIndex, GearBoxer.Id))
            UIGloveSlotChangePopup.Ask(GearBoxer.Id, slot.slotIndex, slot.slotGlove, glove, () => OnEquipGloveImmediately(glove, slot.slotIndex));
    }

    void OnEquipGloveImmediately(GearItem glove, GearSlotType place)
    {
        if (IsClanMode)
            OnUpdateClanDefenceInfo(glove, place);
        else
            GearBoxer.PutOn(glove, place, AfterChange);
    }

    void UnEquipGlove(GearItem glove, int boxer)
    {
        if (IsClanMode)
            OnUpdateClanDefenceInfo(null, GearSlotType.GLOVE_SLOT1 + Clans.GetEquippedClanDefenseGloveSlotIdx(glove.sn) - 1);
        else
            GearBoxer.TakeOff(glove, boxer, AfterChange);
    }

    void OnUpdateClanDefenceInfo(GearItem? glove, GearSlotType place)
    {
        if (Clans.GetCloneClanWarDefenceInfo() is not { } changed)
            return;

        var gloves = changed.Gloves;
        gloves[place - GearSlotType.GLOVE_SLOT1] = glove?.sn ?? 0;
        changed.Gloves = gloves;
        Clans.UpdateDefenceInfo(changed, isSkill: false, Changed);
    }

    void AfterChange(QuorinsResult result) => GameItemManager.Told(Changed)(result);

    void Changed()
    {
        Sounds.Play("Global_UI_Costume_Equip");
        if (isGone || !sceneObject.isShown)
            return;

        OnApplyClanGearItem();
        Refresh();
    }

    /// <summary>The boxer has on what the screen is about: his own gloves, or the first with which he defends his clan.</summary>
    public static void OnApplyClanGearItem()
    {
        GearBoxer.Look();
        if (IsClanMode)
            GearBoxer.TryOn(GloveIn(GearSlotType.GLOVE_SLOT1));
    }
}
