namespace Game.Features.Shop.Offers;

/// <summary>A personal offer. What can be chosen is chosen in a popup, and a group opens with all its offers.</summary>
public class UIShopProductCRM : UIShopProductBase
{
    const string GROUP_PRODUCT_BUTTON_STRING_ID = "Scene_Shop_CostButton_GroupCRMProductCase";

    protected CRMProductData row => (CRMProductData)Row;

    protected CRMConditionInfo? info => ShopManager.GetCRMConditionInfo(productId);

    GroupCRM? Group => ShopManager.GroupOf(row);

    bool IsGroupProduct => Group != null;

    public override bool HasPrice => !IsGroupProduct;

    public override string Caption => IsGroupProduct ? GROUP_PRODUCT_BUTTON_STRING_ID : base.Caption;

    public override UIShopProductData Goods => Group is { } group
        ? new(group.CRMGroupImage, group.CRMGroupName, Text(group.CRMGroupDesc), 0, group.CRMGroupNotice,
            left: IsLeft(group) ? null : 0, expiredTime: IsLeft(group) ? info?.expired_date : null, rewards: [.. group.GroupProductIDs.SelectMany(OfferContents.Of)])
        : new(row.Image, row.Name, DescOf(), 0, row.Notice, left: Math.Max(1, row.AddSaleCount) - (info?.buy_count ?? 0), expiredTime: ShopManager.EndOf(productId), after: After,
            rewards: Inside, sale: row.DiscountItem ? row.DiscountRate : 0, isOwned: row.IsOwned(QuorinsInventory.IsOwnItem));

    protected virtual (string, object)? After => null;

    /// <summary>What comes with it, or all that there is to choose from.</summary>
    List<RewardItem> Inside => row.CRMType == CRMCategory.SelectType
        ? [.. OfferContents.ChoicesOf(row).SelectMany(choice => choice).SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? [])] : OfferContents.Of(row);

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
            UIPopupShortcut.ShowInfoCRM(row.ProductName, row.CRMSubDesc, $"{productInfo.Amount:n0}", OnClickBuyItem);
        else
            ShowDetails();
    }

    /// <summary>One offer is shown with all that is in it; others have popups of their own.</summary>
    public override void OnClickPurchase()
    {
        if (IsGroupProduct || row.CRMType == CRMCategory.SelectType)
            OnClickBuyItem();
        else if (row.InfoType == ShopInfoType.Catalog)
            ShowDetails();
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

    /// <summary>The player has not bought all of its offers.</summary>
    static bool IsLeft(GroupCRM group) => group.GroupProductIDs.Exists(id => ShopManager.GetCRMConditionInfo(id) is { buy: false });

    void ShowDetails() => UIPopupShortcut.ShowCRMDetailViewPopup(productId, Goods.Reason, OnClickBuyItem);

    void OnClickCRMPopupBuy(int packageID)
    {
        if (CanPay(productInfo.Amount))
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
