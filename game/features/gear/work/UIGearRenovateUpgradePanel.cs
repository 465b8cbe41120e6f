namespace Game.Features.Gear.Work;

/// <summary>Gear beyond its grades takes no other gear in: each level has a price and materials of its own.</summary>
public sealed class UIGearRenovateUpgradePanel : GearWorkPanel
{
    public UILabelHelper _now = null!, _then = null!;
    public UIGearOptionContainer _uiGearOption = null!;
    public UIGearUnlockedOption _unlockedOptions = null!;
    public UIGearMaterialUpgrade[] _matDataList = [];
    public UIPriceItem _priceBtn = null!;
    public UIDiscountBox _discountBoxUI = null!;

    /// <summary>What the next level brings beside strength, or that it brings nothing else.</summary>
    public UISprite _newOptionIcon = null!;
    public UILabel _newOptionDesc = null!;
    public SceneObject _noNewOption = null!;

    /// <summary>The next level takes gold alone.</summary>
    public SceneObject _noMatNoticeObj = null!;

    /// <summary>Seen at the last level.</summary>
    public SceneObject _done = null!;

    /// <summary>What the next level takes; none at the last.</summary>
    CombineUpgradeData? _upgradeTableData => curItem is { IsMaxLevel: false } gear ? GearUpgradeTable.Instance.GetCombineUpgradeData(gear.id, gear.level) : null;

    public override void OnEnter()
    {
        base.OnEnter();
        LoadGrowth();
    }

    public void OnClickLevelUp()
    {
        if (curItem is not { } gear || _upgradeTableData is not { } step)
            return;
        if (!UIGearMaterialUpgrade.LeadToMissing(step.UpgradeMaterials.ConvertAll(material => new UpgradeMaterialData(material.itemId, material.value))))
            ResourceShortage.CheckSoftCurrency(PriceOf(step), () => Request(gear, isCash: false), () => Request(gear, isCash: true));
    }

    protected override void ShowGear(GearItem gear, GearItemData row)
    {
        var step = _upgradeTableData;
        var after = gear.Clone();
        after.level = (byte)Math.Min(gear.level + 1, gear.MaxLevel);
        _now.DoRefresh([gear.level]);
        _then.sceneObject.active = step != null;
        _then.DoRefresh([after.level]);
        _uiGearOption.Set(gear, after, GearBoxer.Id);
        _unlockedOptions.Set(gear);
        ShowNewOption(step == null ? null : GearOptionTable.Instance.GetUnlockGearOptionData(row, after.level));
        _noNewOption.active = step != null && !_newOptionIcon.sceneObject.active;
        _noMatNoticeObj.active = step is { UpgradeMaterials.Count: 0 };
        for (var i = 0; i < _matDataList.Length; i++)
            _matDataList[i].Show(step?.UpgradeMaterials.ElementAtOrDefault(i) is { itemId: > 0 } material ? new(material.itemId, material.value) : null);
        (_priceBtn.sceneObject.active, _done.active) = (step != null, gear.IsMaxLevel);
        _priceBtn.SetPrice(step?.UpgradePrice.itemType, step == null ? 0 : PriceOf(step));
        ShowSale(_discountBoxUI, SaleEvent_Type.CombineUpgradeGear_Coin);
    }

    void ShowNewOption(GearUnlockOption? option)
    {
        _newOptionIcon.sceneObject.active = option != null;
        _newOptionIcon.SetSprite(option?.optionIconSpriteName);
        _newOptionDesc.text = option == null ? "" : UIGearUnlockedOptionListItem.DescOf(option);
    }

    static int PriceOf(CombineUpgradeData step) => ShopManager.SalePrice(SaleEvent_Type.CombineUpgradeGear_Coin, step.UpgradePrice.value);

    void Request(GearItem gear, bool isCash)
    {
        var before = gear.Clone();
        GameItemService.RequestFusionGearUpgrade(gear.sn, isCash, (result, grown) => GameItemManager.Told(() => OnResponseGearUpgread(before, grown!))(result));
    }

    void OnResponseGearUpgread(GearItem before, GearItem grown)
    {
        Sounds.Play("Global_UI_Gear_Upgrade");
        GameItemManager.instance.RefreshGearItem(GearBoxer.Id, grown);
        SetGearItem(grown);
        UIGloveUpgradeComplete.Show(before, grown, 0, null, OnUpgradePopupOK);
    }

    void OnUpgradePopupOK()
    {
        if (curItem is { IsMaxLevel: true } gear)
            ShowFullyGrown(gear);
    }
}
