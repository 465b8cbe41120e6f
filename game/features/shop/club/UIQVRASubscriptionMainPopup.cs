namespace Game.Features.Shop.Club;

/// <summary>The club: what it brings, what comes with each month, and the way in.</summary>
public sealed class UIQVRASubscriptionMainPopup : UIPopupActivity
{
    public const string NAME = "QVRASubscriptionMainPopup";

    public List<UIQVRASubscriptionBenefitListItem> benefits = [];
    public List<UIQVRASubscriptionRewardListItem> months = [];
    public UILabelHelper remainingPeriod = null!;

    /// <summary>Just now the first month brings another one.</summary>
    public SceneObject freePromotion = null!;

    /// <summary>Joins, or pays the next month.</summary>
    public SceneObject subscribe = null!;
    public UILabel join = null!;

    /// <summary>In its place for whoever has paid far enough.</summary>
    public SceneObject subscribed = null!;

    public static void Show()
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME);
    }

    public override void OnCreate(Intent it)
    {
        var (list, steps) = (SubscriptionProductTable.Instance.GetBenefitList(), SubscriptionProductTable.Instance.GetSubscriptionDataList(SubscriptionProductTable.ProductId) ?? []);
        for (var i = 0; i < benefits.Count; i++)
            benefits[i].SetUI(list[i]);
        for (var i = 0; i < months.Count; i++)
            months[i].SetUI(steps[i]);

        remainingPeriod.sceneObject.active = SubscriptionManager.IS_SUBSCRIBED;
        if (SubscriptionManager.End is { } end)
            remainingPeriod.SetTextWithId("Popup_SubscriptionProduct_Button_RemainingPeriod", [CommonUtil.GetRemainTime(end).ToString(length: 2)]);
        freePromotion.active = SubscriptionManager.IS_FREE_PROMOTION_AVAILABLE;
        (subscribe.active, subscribed.active) = (SubscriptionManager.CanPay, !SubscriptionManager.CanPay);
        UIQVRASubscriptionPurchasePopup.SetCaption(join);
        SubscriptionManager.SetQVRASubscriptionNotification();
        NotificationManager.QVRASubscription.Reset(NotificationManager.QVRASubscription.eQVRASubscriptionType.NEW_SUBSCRIPTION);
        NotificationManager.QVRASubscription.Reset(NotificationManager.QVRASubscription.eQVRASubscriptionType.SUBSCRIPTION_EXPIRED);
        ShopTraceLogManager.instance.UpdateTrackingIndicators(ShopTraceLogManager.eTrackingPhase.Phase_2, 0);
    }

    /// <summary>A reward may have been taken.</summary>
    public override void OnClose()
    {
        NotificationManager.instance.RefreshNotificationIconsAll();
        AlarmSequenceManager.instance.RefreshUI(rePosition: false);
    }

    /// <summary>Who didn't join has left the way there.</summary>
    public override void OnCancel()
    {
        if (!SubscriptionManager.IS_SUBSCRIBED)
            ShopTraceLogManager.instance.FinishTrackingIndicators();
        base.OnCancel();
    }

    public void OnClickSubscribe()
    {
        UIPopupManager.instance.ClosePopup();
        UIQVRASubscriptionPurchasePopup.Show();
    }

    public void OnClickSubscriptionInfo() => UIQVRASubscriptionInfoPopup.Show();
}
