namespace Game.Features.Social.Friends;

/// <summary>Pages of the friends' screen, in the order of its tabs.</summary>
public enum eTabState
{
    None = -1,
    GameFriend = 0,
    FindFriend = 1,

    /// <summary>Players who ask.</summary>
    Inbox = 2,

    /// <summary>Matches with friends.</summary>
    FriendlyMatch = 3,

    /// <summary>Friends whom the player brings along.</summary>
    InviteFriend = 4,
    Max = 5,
}

/// <summary>Friends: those whom the player has, those whom he could find, and those who ask. Its pages share the counters of the day.</summary>
public sealed class UISocialPanel : UIPanelActivity, IAnswerReader
{
    /// <summary>In the data of a change of scene: the name of the page to open.</summary>
    public static readonly IntentKey<string> INTENT_DESTINATIONTRACTION_DATA = new();

    /// <summary>Where the player was, for the way back from a profile or a match.</summary>
    sealed record HandleContextValues(eTabState FocusedTab, long SelectedItem, UISocialFindFriendsTab.Players Strangers) : IBackup;

    /// <summary>He comes back: what was saved decides where he enters.</summary>
    bool isSkipOnEnter;

    public UITabPanelActivity tabPanelActivity = null!;
    public UISocialGameFriendsTab gameFriendsTab = null!;
    public UISocialFriendlyMatchTab friendlyMatchTab = null!;
    public UISocialFindFriendsTab FindTab = null!;

    /// <summary>None until the server answered.</summary>
    [Runtime] public SocialStatus? socialStatus { get; set; }

    /// <summary>The page that shows.</summary>
    [Runtime] public eTabState FOCUS_TAB { get; set; } = eTabState.GameFriend;

    /// <summary>The player whose profile was opened from a list; 0 for none.</summary>
    [Runtime] public long FOCUS_LIST_ITEM_INDEX { get; set; }

    /// <summary>The counters of the day have reached a limit, and the day is not over.</summary>
    public bool IsUsedUp(Func<SocialStatus, int> counter, int limit) =>
        socialStatus is { } today && counter(today) >= limit && !CommonUtil.HasPassed(today.next_init_time);

    public static eTabState ConvertTabState(string? tabName) => tabName switch
    {
        "GameFriendsTab" => eTabState.GameFriend,
        "FindTab" => eTabState.FindFriend,
        "InboxTab" => eTabState.Inbox,
        "FriendlyMatchTab" => eTabState.FriendlyMatch,
        "InviteFriendTab" => eTabState.InviteFriend,
        _ => eTabState.None,
    };

    /// <summary>Somebody has said yes, or goodbye, maybe while the player looks at his friends.</summary>
    public static void ReadAnswer(JsonData answer)
    {
        if (answer.ContainsKey("HAS_OTHER_FRIENDS") && !answer.ContainsKey("GAME_FRIEND_LIST") && UIPanelManager.available)
            UIPanelManager.instance.TellAll<UISocialPanel>(static panel => panel.LookAgain());
    }

    public override IBackup Backup() => new HandleContextValues(FOCUS_TAB, FOCUS_LIST_ITEM_INDEX, FindTab.players);

    public override void Restore(IBackup? backup)
    {
        if (backup is HandleContextValues saved)
            (FOCUS_TAB, FOCUS_LIST_ITEM_INDEX, FindTab.players) = (saved.FocusedTab, saved.SelectedItem, saved.Strangers);
        isSkipOnEnter = false;
        OnEnter();
    }

    public override void HandleContext(Intent it)
    {
        isSkipOnEnter = it.Contains(INTENT_IS_BACK) || it.Contains(INTENT_IS_BACK_FROM_MATCH);
        if (!isSkipOnEnter && ConvertTabState(it.Get(INTENT_DESTINATIONTRACTION_DATA)) is not eTabState.None and var tab)
            FOCUS_TAB = tab;
    }

    public override void OnEnter()
    {
        if (isSkipOnEnter)
            return;

        RequestEnterFriend();
        base.OnEnter();
        GameManager.player.OrNull()?.Idle("Lobby");
        Action[] tabs = [OnGameFriendsTab, OnFindFriendsTab, OnInboxTab, OnFriendlyMatchTab, OnInviteFriendTab];
        foreach (var (i, open) in tabs.Index())
            tabPanelActivity.GetTab(i)?.TabButton?.onTrigger = _ => open();
        Select(FOCUS_TAB);
    }

    public override void OnExit()
    {
        tabPanelActivity.OnExit();
        (FOCUS_TAB, FOCUS_LIST_ITEM_INDEX, isSkipOnEnter) = (eTabState.GameFriend, 0, false);
        base.OnExit();
    }

    public override void Refresh() => RequestEnterFriend();

    public void RequestEnterFriend() => SocialService.EnterFriend((result, status, friends, times) =>
    {
        if (isGone || !result.isSuccess)
            return;

        socialStatus = status ?? socialStatus;
        if (friends != null)
            gameFriendsTab.SetFriendList(friends, times ?? []);
    });

    /// <summary>Beside whatever the player does.</summary>
    public void LookAgain() => QuorinsKitController.Instance.AskUnpressed(RequestEnterFriend);

    /// <summary>Where a list opens: at the player whose profile was looked at, else at its start.</summary>
    public void FocusList(UIRecyclingScrollView list, eTabState tab, Func<long, int> indexOf)
    {
        if (FOCUS_LIST_ITEM_INDEX < 1 || FOCUS_TAB != tab)
        {
            list.ResetPosition();
            return;
        }
        if (list.IsNecessaryScrolling)
            list.MoveTo(indexOf(FOCUS_LIST_ITEM_INDEX));
        FOCUS_LIST_ITEM_INDEX = 0;
    }

    public void ShowProfile(long memberIdx)
    {
        FOCUS_LIST_ITEM_INDEX = memberIdx;
        UIPanelManager.ShowProfilePanel(memberIdx);
    }

    /// <summary>Gives a friend something, and the player sees what he gets for it.</summary>
    public void SendGift(FriendProfileData friend, Action<SocialTimeList> onTimeList)
    {
        if (IsUsedUp(today => today.cur_gift_count, Constants.instance.GetSocialGiftSendLimit()))
        {
            FriendGift.TellLimit(socialStatus);
            return;
        }

        FriendGift.Send(friend, (time, status) =>
        {
            socialStatus = status ?? socialStatus;
            if (time != null && !isGone)
                onTimeList(time);
        });
    }

    public void OnClickDraw() => UIGachaPopup.Show(UIGachaPopup.OfFriends);

    /// <summary>Whoever waits for a yes looks here again and again.</summary>
    public void OnGameFriendsTab()
    {
        Select(eTabState.GameFriend);
        LookAgain();
    }

    public void OnFindFriendsTab() => Select(eTabState.FindFriend);

    public void OnInboxTab() => Select(eTabState.Inbox);

    public void OnFriendlyMatchTab() => Select(eTabState.FriendlyMatch);

    public void OnInviteFriendTab() => Select(eTabState.InviteFriend);

    void Select(eTabState tab)
    {
        if (tab == eTabState.InviteFriend && FOCUS_TAB != tab)
            MarketingToolManager.instance.EnterInviteFriend("MemuTab");
        FOCUS_TAB = tab;
        tabPanelActivity.SetTab((int)tab, null);
    }
}
