namespace Game.Features.Passes.Season;

/// <summary>A level of a season pass. The training pass shows its levels with it, too.</summary>
public sealed class UISeasonPassRewardListItem : PassLevelRow
{
    public const string SENT_REWARD_TO_MAIL_BOX = "Toast_SeasonPass_Sent_Reward_To_Mailbox", SENT_REWARD_TOAST_SOUND = "Global_UI_Skill_Unlock";

    const string LevelValue = "Popup_SeasonPass_RewardList_Level_Value", CurrentValue = "Popup_SeasonPass_RewardList_Level_CurrentValue";

    Action<int, bool>? _onRefreshPurchaseInfo;
    Action<int>? _onRefreshCategoryTabInfo;
    Action<SeasonPassMemberInfo?>? _onRefreshMemberInfo;
    OnClickAction? _onClosePopup;
    List<RewardItem> _rewardItems = [];

    [Runtime] public SeasonPassData CurrentSeasonPassData { get; private set; } = new();

    static SeasonPassManager Passes => SeasonPassManager.instance;

    static MissionPassManager Training => MissionPassManager.instance;

    /// <summary>Of a season pass. Its owner hears what came of a click.</summary>
    public void SetRewardInfo(SeasonPassData seasonPassData, List<RewardItem> seasonPassRewardItems, Action<int, bool> onRefreshPurchaseInfo, Action<int> onRefreshCatergoryTabInfo,
        Action<SeasonPassMemberInfo?> onRefreshMemberInfo, OnClickAction onClosePopupActon)
    {
        (CurrentSeasonPassData, _rewardItems) = (seasonPassData, seasonPassRewardItems);
        _onRefreshPurchaseInfo = onRefreshPurchaseInfo;
        _onRefreshCategoryTabInfo = onRefreshCatergoryTabInfo;
        _onRefreshMemberInfo = onRefreshMemberInfo;
        _onClosePopup = onClosePopupActon;

        var (pass, number, now) = (seasonPassData.SeasonPassID, seasonPassData.SeasonPassLevel, Passes.CurrentSeasonPassLevel);
        var (claims, isBought) = (Passes.ProgressOf(pass, number), Passes.IsSeasonPassPurchased(pass));
        ShowLevel(number, now);
        free.Show(seasonPassData.FreeRewardPackageID, number <= now && claims is not { is_rewarded_free: true }, claims is { is_rewarded_free: true }, isLocked: false, OnClickFreeRewardGetButton);
        paid.Show(seasonPassData.PaidRewardPackageID, number <= now && isBought && claims is not { is_rewarded_paid: true },
            claims is { is_rewarded_paid: true }, !isBought, OnClickPaidRewardGetButton);
    }

    /// <summary>Of the training pass.</summary>
    /// <param name="index">The level.</param>
    public void SetRewardInfo(SeasonPassData seasonPassData, List<RewardItem> seasonPassRewardItems, int index)
    {
        (CurrentSeasonPassData, _rewardItems) = (seasonPassData, seasonPassRewardItems);
        var (isReached, isBought) = (index <= Training.MissionPassLevel, Training.MissionPassPurchaseLevel > 0);
        var (hasFree, hasPaid) = (Training.GetAlreadyGetFreeReward(index), Training.GetAlreadyGetPaidReward(index));
        ShowLevel(index, Training.MissionPassLevel);
        free.Show(seasonPassData.FreeRewardPackageID, isReached && !hasFree, hasFree, isLocked: false, OnClickFreeRewardGetButton);
        paid.Show(seasonPassData.PaidRewardPackageID, isReached && isBought && !hasPaid, hasPaid, !isBought, OnClickPaidRewardGetButton);
    }

    public void OnClickFreeRewardGetButton() => Take(isFree: true, free);

    public void OnClickPaidRewardGetButton() => Take(isFree: false, paid);

    /// <summary>The lock leads to the ticket.</summary>
    public void OnClickListItemButton()
    {
        if (CurrentSeasonPassData.SeasonPassID == Training.SeasonPassID)
            Training.PassProductPanel?.OnClickBuyPass();
        else
            UIBuySeasonPassPopup.Show(new()
            {
                { SeasonPassManager.SEASONPASS_MAX_LEVEL, _rewardItems.Count }, { SeasonPassManager.PASS_ID, CurrentSeasonPassData.SeasonPassID },
                { SeasonPassManager.REFRESH_PURCHASE_INFO, _onRefreshPurchaseInfo }, { SeasonPassManager.REFRESH_CATEGORY_TAB, _onRefreshCategoryTabInfo },
                { SeasonPassManager.SEASONPASS_REWARD_ITEM_LIST, _rewardItems },
            });
    }

    void Take(bool isFree, PassGift gift)
    {
        var (pass, number) = (CurrentSeasonPassData.SeasonPassID, CurrentSeasonPassData.SeasonPassLevel);
        if (pass == Training.SeasonPassID)
        {
            if (Training.CheckMissionPassavAilable())
                Training.RequestPassReward(number, isFree, gift.Celebrate);
            return;
        }

        Passes.RequestReceiveSeasonPassReward(pass, number, isFree, _ =>
        {
            _onRefreshCategoryTabInfo?.Invoke(pass);
            _onRefreshMemberInfo?.Invoke(Passes.CurrentSeasonPassMemberInfoDictionary.GetValueOrDefault(pass));
            gift.Celebrate();
        }, _onClosePopup);
    }

    void ShowLevel(int number, int now)
    {
        paid.Unlock = OnClickListItemButton;
        ShowReached(number <= now);
        level.SetTextWithId(number == now ? CurrentValue : LevelValue, [number]);
    }
}
