namespace Game.Features.Shop.Club;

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
