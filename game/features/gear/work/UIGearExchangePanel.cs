namespace Game.Features.Gear.Work;

/// <summary>
/// Two pieces of a grade become one of the next. What they have in common stays: their maker's line, or what they are for. Somebody may wear
/// the first.
/// </summary>
public sealed class UIGearExchangePanel : GearPanel
{
    long _target, _material;
    List<GearItem> _materialGears = [];

    public UIGearGrid _grid = null!;
    public UIGearListItem _exchangeTarget = null!, _exchangeMaterial = null!, _result = null!;
    public UILabel _notice = null!;

    /// <summary>Nothing goes with the first piece.</summary>
    public SceneObject _notMaterialNotice = null!;
    public UIPriceItem _exchangePrice = null!;

    GearItem? Target => GameItemManager.GetGearItemFromSn(_target);

    GearItem? curMaterial => GameItemManager.GetGearItemFromSn(_material);

    public override void HandleContext(Intent it) => (_target, _material) = (it.Get(UIGearDetailView.TARGET_GEAR)?.sn ?? 0, 0);

    /// <summary>Only who comes back finds what he has chosen.</summary>
    public override void OnExit()
    {
        (_target, _material) = (0, 0);
        base.OnExit();
    }

    public override IBackup Backup() => new BackupData(_target, _material);

    public override void Restore(IBackup? backup)
    {
        if (backup is not BackupData before)
            return;

        (_target, _material) = (before.Target, before.Material);
        Refresh();
    }

    public override void Refresh()
    {
        if (Target is not { } first || !CheckCreatePossible(first))
            (_target, _material) = (0, 0);

        // Meanwhile somebody may have put it on, or it may have grown.
        if (curMaterial is not { } chosen || !CheckCreatePossible(chosen))
            _material = 0;
        RefreshMaterialGearsData();
        ShowPiece(_exchangeTarget, Target);
        ShowPiece(_exchangeMaterial, curMaterial);
        var (target, material) = (Target, curMaterial);
        _result.InitUnknownGearItem(Math.Min((target?.Rarity ?? 1) + 1, (int)Rarity.Legendary), null);
        _notice.SetTextWithId(NoticeOf(target?.GearItemData, material?.GearItemData));
        _notMaterialNotice.active = target != null && _materialGears.TrueForAll(gear => gear == target);
        RefreshGold();
    }

    /// <summary>The grade makes the price, so there is none before the first piece.</summary>
    void RefreshGold()
    {
        if (Target is { } target)
            _exchangePrice.SetPrice(RewardTypes.REWARD_GOLD, CommonLogicFunc.CalcGearCombinePrice(target.Rarity));
        else
            _exchangePrice.ShowNoPrice();
        _exchangePrice.IsEnabled = curMaterial != null;
    }

    /// <summary>What somebody wears comes last.</summary>
    void RefreshMaterialGearsData()
    {
        _materialGears = [.. QuorinsInventory.GetOwnedGears(CheckCreatePossible)
            .OrderBy(gear => gear.sn != _target && IsWorn(gear)).ThenBy(gear => gear.Rarity).ThenBy(gear => gear.level).ThenBy(gear => gear.id)];
        _grid.Show(_materialGears, gear => gear.sn == _target || gear.sn == _material, OnListItemClick);
    }

    public void OnExchangeClick()
    {
        if (Target is not { } target || curMaterial is not { } material || !GameItemManager.CheckGearExchange(target.sn, material.sn))
            return;

        if (IsWorn(target))
            UIPopupUtil.ShowCommonPopupByStringID("Popup_EquipmentGlovesGuide_Title", "Popup_EquipmentGlovesGuide_Des", eCommonPopupType.YES_NO, Exchange,
                textYesID: "Scene_Exchange_Button");
        else
            Exchange();

        void Exchange() => GearCare.BeforeLosing(GearCheckType.Upgrade, [target, material],
            () => GameItemManager.instance.RequestGearExchange(GearBoxer.Id, target.sn, material.sn, (_, gear) => ExchangeResult(gear, target)));
    }

    void ExchangeResult(GearItem gear, GearItem target)
    {
        UIPopupUtil.ShowGloveResultPopup(new() { { UIGloveResultPopup.MAIN_GLOVE, gear }, { UIGloveResultPopup.SUB_GLOVE, target } }, null);
        GearBoxer.Piece = gear.sn;
        if (!isGone && sceneObject.isShown)
            Refresh();
    }

    /// <summary>The first click says what grade, the second with what.</summary>
    void OnListItemClick(GearItem gear)
    {
        if (gear.sn == _target)
            (_target, _material) = (_material, 0);
        else if (gear.sn == _material)
            _material = 0;
        else if (_target == 0)
            _target = gear.sn;
        else
            _material = gear.sn;
        Refresh();
    }

    /// <summary>What goes into a piece is of its grade and kind, and nobody wears it. Whatever defends the clan stays as it is.</summary>
    bool CheckCreatePossible(GearItem gear) => gear is { NotMaterial: false, GearItemData: { } row } && !Defends(gear)
        && gear.Rarity < (int)Rarity.Legendary && !row.IsDisableMaterial(DisableMaterial.DisableCombine)
        && (Target is not { GearItemData: { } target } || gear.sn == _target || row.rarity == target.rarity && row.gearItemType == target.gearItemType && !IsWorn(gear));

    static bool Defends(GearItem gear) => ClanManager.instance.IsEquippedClanDefenseGlove(gear.sn);

    static bool IsWorn(GearItem gear) => AccountDataManager.UserData?.IsAnyEquipGear(gear.sn) == true;

    static void ShowPiece(UIGearListItem tile, GearItem? gear)
    {
        if (gear == null)
            tile.initForDummySlot();
        else
            tile.Init(gear, GearBoxer.Id, 1, showWearer: false, null);
    }

    static string NoticeOf(GearItemData? target, GearItemData? material)
    {
        if (target == null || material == null)
            return "Scene_GlovesConvert_ConvertGuide";

        // Guards have no brand that could stay.
        var isSameBrand = target.brandtype == material.brandtype && target.brandtype != GearBrandType.None;
        var what = target.itemID == material.itemID ? "ItemSame" : (isSameBrand, target.mainOptionType == material.mainOptionType) switch
        {
            (true, true) => "TypeBrandSame",
            (true, false) => "BrandSame",
            (false, true) => "TypeSame",
            _ => "UnSame",
        };
        return $"Scene_EqiupTrade_ExchangeResult_Desc_{what}";
    }

    sealed record BackupData(long Target, long Material) : IBackup;
}
