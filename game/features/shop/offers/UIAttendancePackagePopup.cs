namespace Game.Features.Shop.Offers;

/// <summary>A card with a gift for each day on which the player comes: what it brings at once, all its days, and its price until it is his.</summary>
public sealed class UIAttendancePackagePopup : UIPopupActivity
{
    public const string NAME = "AttendancePackagePopup";
    public static readonly IntentKey<int> PRODUCT_ID = new();
    public static readonly IntentKey<Action> ON_RESULT_PURCHASE = new();

    public UILabel title = null!, subTitle = null!;
    public UIAttendancePackageItem item = null!;

    /// <param name="onResultPurchase">Hears that the player bought it, or took a gift.</param>
    public static void Show(int productID, Action? onResultPurchase) => UIPopupUtil.ShowPopup(NAME, new() { { PRODUCT_ID, productID }, { ON_RESULT_PURCHASE, onResultPurchase } });

    public override void OnCreate(Intent it)
    {
        var row = AttendanceProductTable.Instance.GetAttendanceProductData(it.Get(PRODUCT_ID))!;
        (title.text, subTitle.text) = (StringTable.Instance.GetItem(row.AttendanceRewardListString1), StringTable.Instance.GetItem(row.AttendanceRewardListString2));
        item.Init(it.Get(PRODUCT_ID), it.Get(ON_RESULT_PURCHASE));
    }
}
