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

/// <summary>One thing that the club brings.</summary>
public sealed class UIQVRASubscriptionBenefitListItem : SceneComponent
{
    public UISprite icon = null!;
    public UILabelHelper caption = null!, desc = null!;

    public void SetUI(BenefitListData entry)
    {
        icon.SetSprite(entry.BenefitIcon);
        caption.SetTextWithId(entry.BenefitTitle);
        desc.SetTextWithId(entry.BenefitDesc);
    }
}

/// <summary>Something that only members wear, and the month that brings it.</summary>
public sealed class UIQVRASubscriptionCostumeListItem : SceneComponent
{
    public UICommonRewardIcon_RecyclingScrollListItem icon = null!;
    public UILabel itemName = null!;
    public UILabelHelper caption = null!, desc = null!;

    public void SetUI(CostumeBenefitListData entry)
    {
        var costume = new RewardItem(RewardTypes.REWARD_ITEM, entry.ItemID, 1);
        icon.Set(costume);
        itemName.text = costume.GetName();
        caption.SetTextWithId(entry.CostumeBenefitTitle);
        desc.SetTextWithId(entry.CostumeBenefitDesc);
    }
}

/// <summary>A month of the club, and the reward that waits once it is paid.</summary>
public sealed class UIQVRASubscriptionRewardListItem : SceneComponent
{
    enum eState { Rewardable, NonRewardable, Rewarded }

    SubscriptionData _row = null!;

    public UICommonRewardIcon_ScrollListItem icon = null!;
    public UILabelHelper caption = null!;
    public SceneObject taken = null!, waiting = null!;

    eState State => SubscriptionManager.SubscriptionInfo is not { } info || info.AutoCount < _row.CumulativeStep ? eState.NonRewardable
        : info.RewardInfo.GetValueOrDefault(_row.CumulativeStep) ? eState.Rewarded : eState.Rewardable;

    public void SetUI(SubscriptionData stepRow)
    {
        _row = stepRow;
        caption.SetTextWithId($"Popup_SubscriptionProduct_CumulativeReward_Button_{(State == eState.Rewarded ? "Deactivated" : "Activated")}", [StringTable.Instance.GetItem(stepRow.BtnString)]);
        icon.SetPackage(stepRow.RewardPackageID);
        icon.OnClick_SelectEvent = _ =>
        {
            OnClick();
            return true;
        };
        (taken.active, waiting.active) = (State == eState.Rewarded, State == eState.Rewardable);
    }

    /// <summary>Takes the reward, or says what is in it and when it comes.</summary>
    public void OnClick()
    {
        if (State == eState.Rewardable)
            ShopService.RequestSubscriptionReward(_row.ProductID, _row.CumulativeStep, () =>
            {
                SubscriptionManager.SetQVRASubscriptionNotification();
                if (!isGone)
                    SetUI(_row);
                UIQVRASubscriptionRewardPopup.Show(_row.RewardPackageID, isNew: true);
            });
        else
        {
            if (State == eState.NonRewardable)
                Toast.Create(StringTable.Instance.GetItem("Toast_SubscriptionProduct_CumulativeReward_Unlocked"), Toast.eBgColorType.Gray).Show();
            UIQVRASubscriptionRewardPopup.Show(_row.RewardPackageID, isNew: false);
        }
    }
}

/// <summary>What a month brings, or has just brought.</summary>
public sealed class UIQVRASubscriptionRewardPopup : UIPopupActivity
{
    public const string NAME = "QVRASubscriptionRewardPopup";
    public static readonly IntentKey<int> REWARD_PACKAGE_ID = new();
    public static readonly IntentKey<bool> IS_NEW = new();

    public UIArcadeRewardContainer rewards = null!;
    public UILabel desc = null!;

    public static void Show(int package, bool isNew) => UIPopupUtil.ShowPopup(NAME, new() { { REWARD_PACKAGE_ID, package }, { IS_NEW, isNew } });

    public override void OnCreate(Intent it)
    {
        rewards.Set(RewardTable.Instance.GetPackageItem(it.Get(REWARD_PACKAGE_ID)));
        desc.SetTextWithId(it.Get(IS_NEW) ? "Popup_RewardConfrim_ToMail" : "Club_Month_Reward");
    }

    public override void OnClose()
    {
    }
}

/// <summary>Everything that members have, and what only they wear.</summary>
public sealed class UIQVRASubscriptionInfoPopup : UIContentsPopup
{
    const string NAME = "QVRASubscriptionInfoPopup_New";

    public static void Show()
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME);
    }

    public override void OnCreate(Intent it)
    {
        var table = SubscriptionProductTable.Instance;
        title.text = StringTable.Instance.GetItem("Club_Name");
        AddHeading(StringTable.Instance.GetItem("Club_Benefits"));
        foreach (var entry in table.GetBenefitList())
            grid.transform.AttatchObject<UIQVRASubscriptionBenefitListItem>("prefabs/ui/listitems/QVRASubscriptionInfoBenefitListItem")?.SetUI(entry);
        AddHeading(StringTable.Instance.GetItem("Club_Clothes"));
        foreach (var entry in table.GetCostumeBenefitList())
            grid.transform.AttatchObject<UIQVRASubscriptionCostumeListItem>("prefabs/ui/listitems/QVRASubscriptionInfoCostumeListItem")?.SetUI(entry);
        End();
        ShopTraceLogManager.instance.UpdateTrackingIndicators(ShopTraceLogManager.eTrackingPhase.Phase_3, 0);
    }
}
