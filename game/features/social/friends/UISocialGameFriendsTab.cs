namespace Game.Features.Social.Friends;

/// <summary>The player's friends: he can give them something, fight them, and part from them.</summary>
public sealed class UISocialGameFriendsTab : UITabActivity
{
    readonly Dictionary<long, DateTime> giftTimeList = [];
    List<GameFriendInfo>? friendList;

    public UIRecyclingScrollView scrollView = null!;
    public UILabelHelper friendCountLabel = null!;

    /// <summary>What stands there for somebody without friends.</summary>
    public SceneObject noEntry = null!;

    UISocialPanel Owner => sceneObject.GetAbove<UISocialPanel>()!;

    public override void OnEnterPanel() => UpdateFriendList();

    public override void OnLeavePanel()
    {
    }

    public override void OnClose()
    {
    }

    public bool IsGameFriend(long memberIdx) => friendList?.Exists(friend => friend.friend_member_idx == memberIdx) ?? false;

    /// <param name="times">Whoever has none can be given something at once.</param>
    public void SetFriendList(List<GameFriendInfo> friends, List<SocialTimeList> times)
    {
        friendList = friends;
        giftTimeList.Clear();
        foreach (var time in times)
            SetGiftTime(time);
        UpdateFriendList();
    }

    public void AddFriend(GameFriendInfo friend)
    {
        (friendList ??= []).Add(friend);
        UpdateFriendList();
    }

    /// <summary>Before the server has answered nobody is missing yet.</summary>
    public void UpdateFriendList()
    {
        var count = friendList?.Count ?? 0;
        friendCountLabel.DoRefresh([count, Constants.instance.GetSocialFriendsLimit()]);
        noEntry.active = friendList is { Count: 0 };
        scrollView.sceneObject.active = count > 0;
        if (count == 0 || !sceneObject.isShown)
            return;

        scrollView.Initialization(count, FillRow);
        Owner.FocusList(scrollView, eTabState.GameFriend, member => friendList!.FindIndex(friend => friend.friend_member_idx == member));
    }

    void FillRow(UIRecyclingListItem item, int index)
    {
        if (friendList!.ElementAtOrDefault(index) is { } friend)
            item.GetComponent<FriendListItem>()?.SetFriendInfo(
                friend, giftTimeList.GetValueOrDefault(friend.friend_member_idx), OnDollar, Owner.ShowProfile, OnDelete, OnFriendlyMatch);
    }

    void SetGiftTime(SocialTimeList time) => giftTimeList[time.target_memberidx] = CommonUtil.UTCNow.AddSeconds(time.gift_reamin_sec);

    void OnDollar(FriendListItem row)
    {
        var friend = row.gameFriendInfo;
        if (friend.friend_scroe == 0)
        {
            UISocialPanel.TellNoPoints();
            return;
        }

        Owner.SendGift(friend.friend_member_idx, time =>
        {
            SetGiftTime(time);
            scrollView.RefreshAll();
        });
    }

    void OnFriendlyMatch(FriendListItem row) =>
        FriendlyMatchManager.Instance.SendFriendlyMatchPlayerInfo(row.gameFriendInfo.friend_member_idx, eFriendlyMatchType.GAME_FRIEND_MATCH, () =>
        {
            if (isGone)
                return;
            Owner.FOCUS_LIST_ITEM_INDEX = row.gameFriendInfo.friend_member_idx;
            GameManager.Goto(GameSceneType.FriendlyMatchWaitMode);
        });

    void OnDelete(FriendListItem row)
    {
        if (Owner.IsUsedUp(today => today.release_friend_count, Constants.instance.GetSocialBreakUpLimit()))
        {
            Toast.Create(StringTable.Instance.GetItem("Scene_Social_Toast_BreakUpLimit")).Show();
            return;
        }

        var friend = row.gameFriendInfo;
        UIPopupUtil.ShowCommonPopupByStringID("Scene_Social_Popup_BreakUp_Title", "Scene_Social_Popup_BreakUp_Desc", eCommonPopupType.YES_NO,
            () => SocialService.DeleteFriend(friend.manidx, (result, status) =>
            {
                if (!result.isSuccess)
                    return;
                if (isGone)
                    return;
                friendList?.Remove(friend);
                Owner.socialStatus = status ?? Owner.socialStatus;
                UpdateFriendList();
            }), textYesID: "Scene_Social_BreakUp_Button", textNoID: "Common_Button_Cancel");
    }
}
