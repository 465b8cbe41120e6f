namespace Game.Features.Shop;

public sealed partial class ShopManager
{
    /// <summary>The kind of event that is a group of offers. All others are passes.</summary>
    const string CrmEvent = "CRM";

    /// <summary>None for an offer that was not made to the player.</summary>
    public static CRMConditionInfo? GetCRMConditionInfo(int productID) => AccountDataManager.WealthData?.GetCrmInfo(productID);

    /// <summary>When an offer ends or, once the player has bought all of it, comes again. None for one that does not.</summary>
    public static DateTime? EndOf(int productID) =>
        GetCRMConditionInfo(productID) is { } offer && (!offer.buy || CRMConditionTable.Instance.Get(productID) is { ComesAgain: true }) ? offer.expired_date : null;

    /// <summary>An offer that unlocks clothes was taken, or the player has all that it brings.</summary>
    public static bool IsCostumeCRMPurchased(int productID) => productID > 0
        && (GetCRMConditionInfo(productID) is { buy: true } || CRMProductTable.Instance.GetCRMData(productID)?.IsOwned(QuorinsInventory.IsOwnItem) == true);

    /// <summary>Nothing of a product can be bought any more, by this player.</summary>
    public static bool IsClosed(ShopBaseData shopData) => shopData is CRMProductData && !IsCRMProductAvailable(shopData);

    /// <summary>A group is, as long as one of its offers is.</summary>
    public static bool IsCRMProductAvailable(ShopBaseData shopData) =>
        IsOpen(shopData.productID) && (GroupOf(shopData) is not { } group || IsCRMGroupDataAvailable(group));

    public static bool IsCRMGroupDataAvailable(GroupCRM group) => group.GroupProductIDs.Exists(IsOpen);

    /// <summary>Whether an offer no longer sells a certain thing. In a group only some of the offers may hold it.</summary>
    public static bool IsCRMProductSoldOut(int itemId, int productId) =>
        CRMProductTable.Instance.GetCRMData(productId) is not { } row || !IsCRMProductAvailable(row)
        || GroupOf(row) is { } group && !group.GroupProductIDs.Exists(id => IsOpen(id) && OfferContents.Of(id).Exists(reward => reward.ID == itemId));

    /// <summary>The group that an offer stands for; none for an offer that is one.</summary>
    public static GroupCRM? GroupOf(ShopBaseData shopData) => shopData is CRMProductData { CRMType: CRMCategory.GroupType, GroupCRMID: not 0 and var id } ? GroupCRMTable.Instance.Get(id) : null;

    /// <summary>Another offer of its group has to be bought first.</summary>
    public static OpenConditionState GetOpenConditionState(GroupCRM? group, int productID)
    {
        var before = group is { OpenCondition: OpenConditionType.SerialOpen } ? group.GroupProductIDs.TakeWhile(id => id != productID).LastOrDefault() : 0;
        return before != 0 && GetCRMConditionInfo(before) is { buy: false } ? OpenConditionState.SerialReady : OpenConditionState.Open;
    }

    // ---- events of the shop ----

    public static bool isDateExpired(ShopEventData data) => CommonUtil.UTCNow < data.StartTime || CommonUtil.UTCNow > data.EndTime;

    /// <summary>Those that run now and still sell something, in their order.</summary>
    public static List<ShopEventData> GetActiveEventData() =>
        [.. (AccountDataManager.WealthData?.ShopEventDataList ?? []).Where(data => !isDateExpired(data) && IsSelling(data)).OrderBy(data => data.OrderNo)];

    /// <summary>A product that an event shows stands on no shelf.</summary>
    public static bool HasEventShopData(int productId) => AccountDataManager.WealthData?.ShopEventDataList.Exists(data => data.EventType == CrmEvent && data.ID == productId) == true;

    static bool IsSelling(ShopEventData data) => data.EventType switch
    {
        "SEASONPASS" => AchievementManager.instance.KnowsHisWay && SeasonPassManager.instance.CanSeasonPassShopProductPurchase(data.ID),
        "STEPSEASONPASS" => StepSeasonPassManager.Instance.CanStepSeasonPassShopProductPurchase(data.ID),
        _ => CRMProductTable.Instance.GetCRMData(data.ID) is { } row && IsCRMProductAvailable(row),
    };

    static bool IsOpen(int productId) => GetCRMConditionInfo(productId) is { buy: false } offer && !offer.IsExpired();
}
