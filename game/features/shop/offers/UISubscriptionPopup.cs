namespace Game.Features.Shop.Offers;

/// <summary>The club: what it brings each day, and what comes with each month.</summary>
public sealed class UISubscriptionPopup : UIPopupActivity
{
    public const string NAME = "SubscriptionPopup";

    public List<UIClubBenefit> benefits = [];
    public List<UIClubMonth> months = [];
    public UIPriceItem price = null!;
    public UILabelHelper until = null!;
    public SceneObject buy = null!;

    static SubscriptionManager Club => SubscriptionManager.instance;

    public static void Show() => UIPopupUtil.ShowPopup(NAME);

    public override void OnCreate(Intent it)
    {
        var rows = SubscriptionProductTable.Instance.GetBenefitList();
        for (var i = 0; i < benefits.Count; i++)
            benefits[i].Set(rows[i]);
        Refresh();
        ShopTraceLogManager.instance.UpdateTrackingIndicators(ShopTraceLogManager.eTrackingPhase.Phase_2, 0);
    }

    /// <summary>Who didn't join has left the way there.</summary>
    public override void OnClose()
    {
        if (Club.End == null)
            ShopTraceLogManager.instance.FinishTrackingIndicators();
    }

    public void OnClickBuy() => ShopService.RequestPurchaseShopProduct(SubscriptionProductTable.ProductId, (_, _) => Refresh(), packageID: 0, productCount: 1, repurchase: false, customPackIds: null);

    void Refresh()
    {
        if (isGone)
            return;
        var steps = SubscriptionProductTable.Instance.GetSubscriptionDataList(SubscriptionProductTable.ProductId) ?? [];
        for (var i = 0; i < months.Count; i++)
            months[i].Set(steps[i], Refresh);

        until.sceneObject.active = Club.End != null;
        if (Club.End is { } end)
            until.SetTextWithId("Popup_TimeBox_Left", [CommonUtil.GetRemainTime(end).ToString(length: 2)]);
        buy.active = Club.End is not { } last || last < CommonUtil.UTCNow.AddDays(SubscriptionProductTable.MostDaysLeft);
        price.SetPrice(QuorinsPurchase.GetProductInfo(SubscriptionProductTable.ProductId)?.price ?? "");
    }
}

/// <summary>One thing that the club brings.</summary>
public sealed class UIClubBenefit : SceneComponent
{
    public UISprite icon = null!;
    public UILabelHelper caption = null!, desc = null!;

    public void Set(BenefitListData row)
    {
        icon.SetSprite(row.BenefitIcon);
        caption.SetTextWithId(row.BenefitTitle);
        desc.SetTextWithId(row.BenefitDesc);
    }
}

/// <summary>A month of the club: its haircut, and the reward that waits once it is paid.</summary>
public sealed class UIClubMonth : SceneComponent
{
    Action? _done;
    SubscriptionData _row = null!;

    public UICommonRewardIcon_RecyclingScrollListItem icon = null!;
    public UILabelHelper caption = null!;
    public SceneObject taken = null!, waiting = null!;

    public void Set(SubscriptionData row, Action done)
    {
        (_row, _done) = (row, done);
        var isTaken = SubscriptionManager.instance.Info?.RewardInfo.GetValueOrDefault(row.CumulativeStep) == true;
        caption.SetTextWithId(row.BtnString);
        icon.Set(RewardTable.Instance.GetPackageItem(row.RewardPackageID_Costume)![0]);
        taken.active = isTaken;
        waiting.active = !isTaken && SubscriptionManager.instance.Info is { } info && info.AutoCount >= row.CumulativeStep;
    }

    public void OnClickTake() => SubscriptionManager.instance.TakeReward(_row, () => _done?.Invoke());
}
