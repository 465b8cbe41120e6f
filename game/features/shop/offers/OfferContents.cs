namespace Game.Features.Shop.Offers;

/// <summary>What is in an offer, and what its buyer chooses.</summary>
public static class OfferContents
{
    /// <summary>What comes with it. Of things to choose from, the first.</summary>
    public static List<RewardItem> Of(CRMProductData row) =>
        [.. (row.packageidlist is { Count: > 0 } packages ? packages : ChoicesOf(row).Select(choice => choice[0])).SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? [])];

    public static List<RewardItem> Of(int productId) => CRMProductTable.Instance.GetCRMData(productId) is { } row ? Of(row) : [];

    /// <summary>Its name, and how much of it.</summary>
    public static string Describe(RewardItem reward) => $"{reward.GetName()} {TimesOf(reward)}".TrimEnd();

    /// <summary>How much of it, where its name does not say so.</summary>
    public static string TimesOf(RewardItem reward) =>
        reward.VALUE > 1 && reward.TYPE is RewardTypes.REWARD_ITEM or RewardTypes.REWARD_BOX ? StringTable.Instance.Format("Common_Times", reward.VALUE) ?? "" : "";

    /// <summary>One package of each list.</summary>
    public static List<List<int>> ChoicesOf(CRMProductData row) => row.CRMType switch
    {
        CRMCategory.SelectType => [[.. (CRMOptionTable.Instance.GetSelectCRMData(row.CRMGroup) ?? []).Select(option => option.PackageID)]],
        CRMCategory.CustomType => [.. (CustomPackageTable.Instance.GetCustomPackageDataList(row.productID) ?? []).Select(slot => slot.CustomPackageRewardID)],
        _ => [],
    };
}
