namespace Game.Features.Shop.Offers;

/// <summary>Personal offers: the server says which ones the player has, the tables what they are.</summary>
public static class OfferManager
{
    static List<CRMConditionInfo> All => AccountDataManager.WealthData?.CrmConditionInfoList ?? [];

    /// <summary>What stands on a shelf, in its order. A group shows by the offers in it.</summary>
    public static List<CRMProductData> On(ShopCategory category) =>
    [
        .. All.Where(offer => offer.expired_date > CommonUtil.UTCNow && !GroupCRMTable.Instance.Exists(offer.crm_id)).Select(offer => CRMProductTable.Instance.GetCRMData(offer.crm_id))
            .OfType<CRMProductData>().Where(row => $"{row.ShopOrderType}" == $"{category}").OrderBy(row => row.orderNo),
    ];

    /// <summary>An offer that the player has and has not bought yet.</summary>
    public static CRMProductData? Available(int productId) =>
        All.Exists(offer => offer.crm_id == productId && !offer.buy && offer.expired_date > CommonUtil.UTCNow) ? CRMProductTable.Instance.GetCRMData(productId) : null;

    /// <summary>How many on a shelf the player has neither been told of nor seen there.</summary>
    public static int CountNew(ShopCategory category) => Open(category).Count(IsNew);

    public static bool IsNew(CRMConditionInfo offer) => CommonUtil.GetLocalPrefs(KeyOf(offer)).Length == 0;

    public static void SetSeen(CRMConditionInfo offer) => CommonUtil.SetLocalPrefs(KeyOf(offer), "1");

    /// <summary>The player stands before the shelf.</summary>
    public static void SetSeen(ShopCategory category)
    {
        foreach (var offer in Open(category).Where(IsNew))
            SetSeen(offer);
    }

    /// <summary>Another offer of its group has to be bought first.</summary>
    public static bool IsNext(int productId)
    {
        var group = GroupCRMTable.Items.Values.FirstOrDefault(group => group.OpenCondition == OpenConditionType.SerialOpen && group.GroupProductIDs.Contains(productId));
        var before = group?.GroupProductIDs.TakeWhile(id => id != productId).LastOrDefault() ?? 0;
        return before != 0 && AccountDataManager.WealthData?.GetCrmInfo(before) is { buy: false };
    }

    /// <summary>What the buyer chooses from: one package of each list.</summary>
    public static List<List<int>> ChoicesOf(CRMProductData row) => row.CRMType switch
    {
        CRMCategory.SelectType => [[.. (CRMOptionTable.Instance.GetSelectCRMData(row.CRMGroup) ?? []).Select(option => option.PackageID)]],
        CRMCategory.CustomType => [.. (CustomPackageTable.Instance.GetCustomPackageDataList(row.productID) ?? []).Select(slot => slot.CustomPackageRewardID)],
        _ => [],
    };

    /// <summary>With the heads of groups, which have no cards.</summary>
    static IEnumerable<CRMConditionInfo> Open(ShopCategory category) =>
        All.Where(offer => !offer.buy && offer.expired_date > CommonUtil.UTCNow && $"{CRMProductTable.Instance.GetCRMData(offer.crm_id)?.ShopOrderType}" == $"{category}");

    static string KeyOf(CRMConditionInfo offer) => $"ShopAlarm{offer.crm_id}_{offer.expired_date.Ticks}";

    /// <summary>What is in an offer, or may be.</summary>
    public static List<RewardItem> RewardsOf(CRMProductData row) =>
        [.. (row.packageidlist is { Count: > 0 } packages ? packages : ChoicesOf(row).Select(choice => choice[0])).SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? [])];
}
