namespace Game.Features.Social.Friends;

/// <summary>Gives a friend something, from the list of friends or from his profile, and shows the player what he gets for it or why not.</summary>
public static class FriendGift
{
    /// <summary>Before somebody gets something who has not come for long, the player is told what that brings.</summary>
    /// <param name="done">Also when it was refused; then without a time.</param>
    public static void Send(FriendProfileData friend, Action<SocialTimeList?, SocialStatus?> done)
    {
        if (friend.Score == 0)
            TellNoPoints();
        else if (FriendService.IsRestStateFriend(friend))
            UIPopupUtil.ShowPopup(UIRestFriendSendPopup.NAME, new() { { UIRestFriendSendPopup.FriendData, friend }, { UIPopupActivity.ON_OK, () => Request(friend, done) } });
        else
            Request(friend, done);
    }

    /// <param name="today">What the player has given so far; none: nobody has told.</param>
    public static void TellLimit(SocialStatus? today) => UIPopupUtil.ShowCommonPopup(
        StringTable.Instance.GetItem("Scene_Social_Popup_GiftRemainTime_Title"),
        StringTable.Instance.Format("Scene_Social_Popup_GiftRemainTime",
            CommonUtil.GetRemainTime(today?.next_init_time ?? CommonUtil.UTCNow.Date.AddDays(1)).InTwoUnits(), Constants.instance.GetSocialGiftSendLimit()) ?? "");

    static void Request(FriendProfileData friend, Action<SocialTimeList?, SocialStatus?> done)
    {
        // The answer has changed them before anybody looks.
        var coins = AccountDataManager.WealthData?.SCoin ?? 0;
        SocialService.SendGift(isSocialFriend: false, friend.MemberIdx, (result, time, status, wealth) =>
        {
            if (!result.isSuccess)
                TellRefusal(result, status);
            else if (wealth != null && AccountDataManager.WealthData is { } own)
            {
                var reward = new RewardItem(RewardTypes.REWARD_SCOIN, 0, wealth.SCoin - coins);
                own.InitPlayerWealth(wealth);
                ToastCommonRewardIcon.Create(reward).ShowCommonRewardIcon();
                AccountDataManager.instance.OnAssetChanged();
                QuorinsChannelManager.SendGiftApToChannel(friend.MemberIdx, null);
            }
            done(time, status);
        });
    }

    static void TellNoPoints() => UIPopupUtil.ShowCommonPopupByStringID(
        "Scene_Social_Popup_GiftSendFail_NoPoint_Title", "Scene_Social_Popup_GiftSendFail_NoPoint", eCommonPopupType.OK);

    static void TellRefusal(QuorinsResult result, SocialStatus? today)
    {
        switch (result.refusal)
        {
            case ExceptionCodes.FRIEND_HAS_NO_POINTS:
                TellNoPoints();
                break;
            case ExceptionCodes.FRIEND_GIFT_LIMIT:
                TellLimit(today);
                break;
            default:
                UIPopupShortcut.CreateServerRequestFailed(result);
                break;
        }
    }
}
