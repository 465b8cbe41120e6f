namespace Game.Features.Gear.Work;

/// <summary>A piece at its last level becomes one of the next grade.</summary>
public sealed class UIGearGradeUpPanel : GearWorkPanel
{
    public UIGearListItem _nextItem = null!;
    public UILabelHelper _nextGearLevel = null!;
    public UIGearMaterialUpgrade[] _materials = [];

    /// <summary>Bears the price.</summary>
    public UIPriceItem buttonUpgrade = null!;

    /// <summary>Seen while the shop has something that is missing.</summary>
    public SceneObject buttonShop = null!;

    /// <summary>What the next grade brings.</summary>
    public UILabel _nextNotice = null!;

    /// <summary>Everything is there for it.</summary>
    public static bool Upgradable(GearItem gear) => gear is { IsMaxLevel: true, GearItemData: { GradeUpID: > 0 } row } && !MaterialShortage(row) && !MoneyShortage(row);

    public void OnExchangeClick()
    {
        if (curItem is not { GearItemData: { } row } gear)
            return;
        if (!gear.IsMaxLevel)
            "FeedbackToast_GearNeedsMore".ShowToast();
        else if (!UIGearMaterialUpgrade.LeadToMissing(row.UpgradeMaterials) && UIPopupShortcut.CheckMoney(CommonLogicFunc.GetGearGradeUpPrice(row), RewardTypes.REWARD_GOLD))
            GearCare.BeforeGrowing(gear, () => ProcessGradeUp(gear));
    }

    /// <summary>To the shelf that has what is missing.</summary>
    public void OnShopClick()
    {
        if (MaterialPurchasable(curItem?.GearItemData) is { } shelf)
            UIMainShopPanel.Open(shelf);
    }

    static bool MaterialShortage(GearItemData row) => row.UpgradeMaterials?.TrueForAll(UIGearMaterialUpgrade.IsThere) != true;

    static bool MoneyShortage(GearItemData row) => TessalyExtension.GetMoney(isCash: false) < CommonLogicFunc.GetGearGradeUpPrice(row);

    static void ProcessGradeUp(GearItem gear) => GameItemManager.instance.RequestGearGradeUp(GearBoxer.Id, gear.sn, graded => OnGradeUpDone(gear, graded));

    static void OnGradeUpDone(GearItem before, GearItem resultGear)
    {
        GearPotentialPowerManager.instance.CheckAllOpeningPotentialOptionsPossible();
        UIGearExchangeResultPopup.Show(resultGear, before);
    }

    /// <summary>The shelf that sells something of what is missing.</summary>
    static ShopCategory? MaterialPurchasable(GearItemData? row) => (row?.UpgradeMaterials ?? []).Where(material => !UIGearMaterialUpgrade.IsThere(material))
        .Select(material => ShopManager.instance.IsForSale(material.MaterialId)).FirstOrDefault(shelf => shelf != null);

    protected override void ShowGear(GearItem gear, GearItemData row)
    {
        var next = GearItemTable.Instance.Get(row.GradeUpID);
        _nextItem.sceneObject.active = next != null;
        _nextItem.Init(next, GearBoxer.Id);
        _nextGearLevel.DoRefresh([gear.level, gear.MaxLevel, next?.GetMaxLevel() ?? gear.MaxLevel]);
        _nextNotice.text = next == null ? "" : StringTable.Instance.GetItem(string.Format(CultureInfo.InvariantCulture, "Common_Rarity{0}Equip_GradeUp_Desc", next.rarity));
        SetUpgradeMaterials(next == null ? [] : row.UpgradeMaterials ?? []);
        buttonShop.active = next != null && MaterialPurchasable(row) != null;
        buttonUpgrade.SetPrice(RewardTypes.REWARD_GOLD, next == null ? 0 : CommonLogicFunc.GetGearGradeUpPrice(row));
    }

    void SetUpgradeMaterials(List<UpgradeMaterialData> materials)
    {
        for (var i = 0; i < _materials.Length; i++)
            _materials[i].Show(materials.ElementAtOrDefault(i));
    }
}
