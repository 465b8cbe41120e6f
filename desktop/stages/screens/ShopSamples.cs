namespace Desktop;

/// <summary>Offers, cards and what is in boxes.</summary>
public sealed class ShopSamples : IScreenSamples
{
    const int Custom = 25502, Start = 25001, Box = 103, Card = 52002;

    public IEnumerable<(string Name, Intent Data)> Samples =>
    [
        (UIBoxDetailViewPopup.NAME, new() { { UIBoxDetailViewPopup.BOX_DATA, BoxTable.Instance.GetBoxData(Box) } }),
        (UIPackageDetailViewPopup.NAME, new() { { UIPackageDetailViewPopup.REWARDS, RewardTable.Instance.GetPackageItem(Start) }, { UIPopupActivity.TITLE, "Offer_Start" } }),
        (UIProductDetailInfoPopup.NAME, new() { { UIProductDetailInfoPopup.REWARD, new RewardItem(RewardTypes.REWARD_ITEM, 90001, 1) } }),
        (UIShopCustomPackPopup.NAME, new() { { UIShopCustomPackPopup.ROW, CRMProductTable.Instance.GetCRMData(Custom) } }),
        (UIShopAlarmPopup.POPUP_NAME, new() { { UIShopAlarmPopup.ROW, CRMProductTable.Instance.GetCRMData(Start) } }),
        ("QVRASubscriptionLeadPopup", new() { { UIQVRASubscriptionLeadPopup.GUIDE_DATA, ContentsQuickGuideTable.Instance.QuickGuide[UIQVRASubscriptionLeadPopup.BoxesInLine][0] } }),
        (UIAttendanceProductPopup.NAME, new() { { UIAttendanceProductPopup.PRODUCT_ID, Card } }),
    ];
}
