namespace Game.Features.Shop.Offers;

/// <summary>What a card brings at once.</summary>
public sealed class UIAttendanceProductDetailViewPopup : UIContentsPopup
{
    public const string NAME = "AttendanceProductDetailViewPopup";

    public override void OnCreate(Intent it)
    {
        var row = AttendanceProductTable.Instance.GetAttendanceProductData(it.Get(UIAttendancePackagePopup.PRODUCT_ID))!;
        title.text = StringTable.Instance.GetItem(row.ProductNameString);
        AddHeading(StringTable.Instance.GetItem(row.InstantRewardInfoString1));
        foreach (var reward in RewardTable.Instance.GetPackageItem(row.Set_InstantRewardPackageID) ?? [])
            Add(reward, OfferContents.TimesOf(reward));
        AddHeading(StringTable.Instance.GetItem(row.AttendanceRewardInfoString1));
        foreach (var group in AttendanceProductTable.DaysOf(row.productID).SelectMany(day => RewardTable.Instance.GetPackageItem(day.Set_PackageID) ?? []).GroupBy(reward => (reward.TYPE, reward.ID)))
            Add(new RewardItem(group.Key.TYPE, group.Key.ID, group.First().VALUE), StringTable.Instance.Format("Common_Times", group.Count()) ?? "");
        End();
    }
}
