namespace Game.Features.Shop.Offers;

/// <summary>Tells of a personal offer where the player is, once. The shop has it for as long as it stands.</summary>
public sealed class UIShopAlarmPopup : UIPopupActivity
{
    public const string POPUP_NAME = "ShopAlarmPopup";
    public static readonly IntentKey<CRMProductData> ROW = new();

    CRMProductData _row = null!;

    public UILabel title = null!;
    public UISprite picture = null!;
    public UIRewardRow rewards = null!;
    public UIRemainTime until = null!;

    /// <summary>The latest one that the player has not seen.</summary>
    static CRMProductData? Next =>
        (AccountDataManager.WealthData?.CrmConditionInfoList ?? []).Where(offer => !offer.buy && offer.expired_date > CommonUtil.UTCNow && OfferManager.IsNew(offer))
        .Select(offer => CRMProductTable.Instance.GetCRMData(offer.crm_id)).FirstOrDefault(row => row is { Alarm: true });

    /// <summary>At most one a day.</summary>
    public static bool IsDue => CommonUtil.GetDateTime(DayKey).Date < CommonUtil.UTCNow.Date && Next != null;

    static string DayKey => $"ShopAlarm{GameService.memberIdx}";

    public static void Show()
    {
        if (Next is not { } row)
            return;
        CommonUtil.SetDateTime(DayKey, CommonUtil.UTCNow);
        OfferManager.SetSeen(AccountDataManager.WealthData!.GetCrmInfo(row.productID)!);
        UIPopupUtil.ShowPopup(POPUP_NAME, new() { { ROW, row } });
    }

    public override void OnCreate(Intent it)
    {
        _row = it.Get(ROW)!;
        title.text = StringTable.Instance.GetItem(_row.Name);
        picture.SetSprite(_row.Image);
        rewards.Show(OfferManager.RewardsOf(_row is { CRMType: CRMCategory.GroupType } && GroupCRMTable.Instance.Get(_row.productID) is { } group
            ? CRMProductTable.Instance.GetCRMData(group.GroupProductIDs[0])! : _row));
        if (AccountDataManager.WealthData?.GetCrmInfo(_row.productID) is { } offer)
            until.Set(offer.expired_date);
    }

    public override void OnClose()
    {
    }

    public override void OnOK()
    {
        UIPopupManager.instance.ClosePopup();
        UIMainShopPanel.Open(Enum.Parse<ShopCategory>($"{_row.ShopOrderType}"), _row.productID);
    }
}
