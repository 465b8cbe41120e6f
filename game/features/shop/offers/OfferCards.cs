namespace Game.Features.Shop.Offers;

/// <summary>A personal offer. What can be chosen is chosen in a popup, and a group opens with all its offers.</summary>
public class UIShopProductCRM : UIShopProductBase
{
    const string GROUP_PRODUCT_BUTTON_STRING_ID = "Scene_Shop_CostButton_GroupCRMProductCase";

    protected CRMProductData row => (CRMProductData)Row;

    protected CRMConditionInfo? info => ShopManager.GetCRMConditionInfo(productId);

    GroupCRM? Group => ShopManager.GroupOf(row);

    bool IsGroupProduct => Group != null;

    public override string Caption => IsGroupProduct ? GROUP_PRODUCT_BUTTON_STRING_ID : base.Caption;

    public override UIShopProductData Goods => Group is { } group
        ? new(group.CRMGroupImage, group.CRMGroupName, Text(group.CRMGroupDesc), 0, group.CRMGroupNotice,
            expiredTime: info?.expired_date, rewards: [.. group.GroupProductIDs.SelectMany(OfferContents.Of)])
        : new(row.Image, row.Name, DescOf(), 0, row.Notice, left: Math.Max(1, row.AddSaleCount) - (info?.buy_count ?? 0), expiredTime: info?.expired_date, after: After,
            rewards: OfferContents.Of(row), sale: row.DiscountItem ? row.DiscountRate : 0);

    protected virtual (string, object)? After => null;

    public override void ShowPrice(UIPriceItem price)
    {
        if (IsGroupProduct)
            price.SetPrice(Text(GROUP_PRODUCT_BUTTON_STRING_ID));
        else
            base.ShowPrice(price);
    }

    /// <summary>Everything in it with its price and button, what there is to choose, or some words.</summary>
    public override void OnClickInfoPopupButton()
    {
        if (row.InfoType == ShopInfoType.Catalog && OfferContents.Of(row) is [var first, ..])
            UIPopupShortcut.ShowProductDetailInfoPopup(first.TYPE, first.ID);
        else if (row.InfoType == ShopInfoType.Desc)
            UIPopupShortcut.ShowInfoCRM(row.ProductName, row.CRMSubDesc, $"{Price.amount:n0}", OnClickBuyItem);
        else
            UIPopupShortcut.ShowCRMDetailViewPopup(productId, IsSoldOut, OnClickBuyItem);
    }

    /// <summary>One offer is shown with all that is in it; others have popups of their own.</summary>
    public override void OnClickPurchase()
    {
        if (IsGroupProduct || row.CRMType == CRMCategory.SelectType)
            OnClickBuyItem();
        else if (!IsSoldOut)
            OnClickInfoPopupButton();
    }

    public override void OnClickBuyItem()
    {
        if (IsSoldOut)
            return;
        if (Group is { } group)
            UICRMGroupPopup.Show(group);
        else if (row.CRMType == CRMCategory.SelectType)
            UICRMPackPopup.Show(row, OnClickCRMPopupBuy);
        else
            base.OnClickBuyItem();
    }

    void OnClickCRMPopupBuy(int packageID)
    {
        if (CanPay(Price.amount))
            Request(packageID);
    }

    /// <summary>Its own words, or what is in it.</summary>
    string DescOf() => row switch
    {
        { CRMDesc.Length: > 0 } => Text(row.CRMDesc),
        { CRMType: CRMCategory.SelectType } => Text("Offer_Choose_One"),
        _ => string.Join('\n', OfferContents.Of(row).Select(OfferContents.Describe)),
    };
}

/// <summary>One offer of a group, in the group's popup. In some groups each opens the next.</summary>
public sealed class UIShopProductCRMGroup : UIShopProductCRM
{
    GroupCRM? _groupCrm;

    OpenConditionState _openConditionState => ShopManager.GetOpenConditionState(_groupCrm, productId);

    protected override (string, object)? After => _openConditionState == OpenConditionState.SerialReady ? ("Popup_GroupCRM_OpenConditionDesc", 0) : null;

    public void SetGroupCrmData(GroupCRM group, ShopBaseData crmData)
    {
        _groupCrm = group;
        Init(crmData);
    }
}

/// <summary>A package that the buyer puts together: some things are given, and each plus is a place that he fills.</summary>
public sealed class UIShopProductCustomPack : UIShopProductBase
{
    CRMProductData row => (CRMProductData)Row;

    public override UIShopProductData Goods
    {
        get
        {
            var (info, slots) = (ShopManager.GetCRMConditionInfo(productId), CustomPackageTable.Instance.GetCustomPackageDataList(productId) ?? []);
            return new(row.Image, row.Name, Text("Offer_Choose_Each"), 0, row.Notice, left: row.AddSaleCount - (info?.buy_count ?? 0), expiredTime: info?.expired_date,
                rewards: [.. slots.Where(slot => slot.FixedSlot).SelectMany(slot => RewardTable.Instance.GetPackageItem(slot.CustomPackageRewardID[0]) ?? [])],
                choices: slots.Count(slot => !slot.FixedSlot), sale: row.DiscountItem ? row.DiscountRate : 0);
        }
    }

    public override void OnClickPurchase() => OnClickBuyItem();

    public override void OnClickBuyItem()
    {
        if (!IsSoldOut)
            UIShopCustomPackPopup.Show(productId, packages => BuyItem(rotationPackage: false, packages));
    }

    protected override void OnSuccessBuyItem() => UIPopupManager.instance.ClosePopup(typeof(UIShopCustomPackPopup));
}

/// <summary>What runs for a while and can be looked at meanwhile: the large button opens it then.</summary>
public abstract class UIShopProductRunning : UIShopProductBase
{
    public override void OnClickPurchase() => OnClickBuyItem();

    public override string Caption => IsSoldOut ? "Shop_Open" : base.Caption;
    public override bool CanPress => true;

    public override void ShowPrice(UIPriceItem price)
    {
        if (IsSoldOut)
            price.SetPrice("");
        else
            base.ShowPrice(price);
    }
}

/// <summary>Something at once, and a gift for every day on which the player comes. Its popup shows all days.</summary>
public sealed class UIShopProductAttendance : UIShopProductRunning
{
    public override UIShopProductData Goods => Row is AttendanceProductData row
        ? new(row.DefaultImage, row.ProductNameString, Text(row.ProductGuideString), 0, row.HookingLabelString, 
            runsUntil: ShopManager.instance.GetAttendanceProductInfoByProductID(productId)?.expired_date,
            rewards: [.. RewardTable.Instance.GetPackageItem(row.Set_InstantRewardPackageID) ?? [], .. TypicalDays(row)], sale: row.IsSaleValueRate ? row.SaleValueRate : 0)
        : throw new InvalidOperationException($"{Row.productID} is no card");

    public override void OnClickInfoPopupButton() => UIAttendancePackagePopup.Show(productId, () =>
    {
        if (!isGone)
            RefreshSlotUI();
    });

    public override void OnClickBuyItem()
    {
        if (IsSoldOut)
            OnClickInfoPopupButton();
        else
            base.OnClickBuyItem();
    }

    protected override void OnSuccessBuyItem() => OnClickInfoPopupButton();

    /// <summary>Each kind of day once.</summary>
    static IEnumerable<RewardItem> TypicalDays(AttendanceProductData row) =>
        AttendanceProductTable.DaysOf(row.productID).DistinctBy(day => day.Set_PackageID).SelectMany(day => RewardTable.Instance.GetPackageItem(day.Set_PackageID) ?? []);
}

/// <summary>The club, which tells of itself in a popup.</summary>
public sealed class UIShopProductSubscription : UIShopProductRunning
{
    public override string Caption => "Shop_Open";

    public override UIShopProductData Goods => Row is SubscriptionProductData row
        ? new("card_club", row.Name, Text("Club_Desc"), 0, SubscriptionManager.IS_FREE_PROMOTION_AVAILABLE ? "Club_Promotion_Notice" : "",
            runsUntil: SubscriptionManager.End)
        : throw new InvalidOperationException($"{Row.productID} is no subscription");

    public override void OnClickBuyItem() => UIQVRASubscriptionMainPopup.Show();
}
