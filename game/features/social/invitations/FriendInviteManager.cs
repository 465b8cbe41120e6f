namespace Game.Features.Social.Invitations;

/// <summary>Something that friends have to reach whom the player brought along, and what he gets for it.</summary>
/// <param name="CompleteFriendCnt">So many of them.</param>
public sealed record FriendInviteViewModel(int OrderID, int InviteMissionID, int CompleteFriendCnt, int Set_PackageID, bool IsComplete);

/// <summary>Who brought the player along, and whom he brought himself. Another account begins with nothing.</summary>
public sealed class FriendInviteManager : NormalSingleton<FriendInviteManager>, IAnswerReader
{
    public static readonly IntentKey<FriendWebInviteInfo> FRIEND_WEB_INVITE_INFO = new();
    public static readonly IntentKey<List<FriendWebInviteAchievInfo>> FRIEND_WEB_INVITE_ACHIEV_INFO = new();
    public static readonly IntentKey<WelcomeInviteInfo> WELCOME_INVITE_INFO = new();
    public static readonly IntentKey<bool> PURCHASE_FRIEND_INVITE_PRODUCT = new();

    MatchProfileData? _invitedFriendProfileData;
    bool _isPurchaseFriendInviteProduct;

    /// <summary>In their order.</summary>
    public List<FriendInviteViewModel> VIEWMODEL_LIST { get; private set; } = [];

    /// <summary>Friends whom the player brought along.</summary>
    public int Invite_Friend_Count { get; private set; }

    /// <summary>Who brought the player along; below 0 for nobody.</summary>
    public long InviteFriend_Member_Index { get; private set; } = -1;

    public bool IsRecievedWelcomeReward { get; private set; }

    /// <summary>Packages for whoever was brought along.</summary>
    public static List<int> WelcomeRewardList => GameCustomTable.Instance.GetWelcomePackages();

    /// <summary>The gift waits.</summary>
    public static bool CanInviteFriendReward() => Instance is { InviteFriend_Member_Index: > 0, IsRecievedWelcomeReward: false } && IsCompletedWelcomeMission();

    public static bool IsCompletedWelcomeMission() => AchievementManager.instance.IsFinished((int)ConstantTable.Instance[ConstantsType.FriendInvite_WelcomeMission_AchivID]);

    /// <summary>Somebody has become the player's friend, and counts at once.</summary>
    public static void ReadAnswer(JsonData answer)
    {
        if (answer.ToObject<FriendWebInviteInfo>($"{FRIEND_WEB_INVITE_INFO}") is not { Invite_friend_count: var count } || count == Instance.Invite_Friend_Count)
            return;
        Instance.SetCount(count);
        AchievementManager.OnInviteFriend();
    }

    public void Init(Intent it)
    {
        SetWelcome(it.Get(WELCOME_INVITE_INFO));
        _isPurchaseFriendInviteProduct = it.Get(PURCHASE_FRIEND_INVITE_PRODUCT);
        SetInviteInfo(it.Get(FRIEND_WEB_INVITE_INFO), it.Get(FRIEND_WEB_INVITE_ACHIEV_INFO));
    }

    /// <summary>The first purchase of certain products brings the player a gift, and who brought him along too.</summary>
    public bool IsShowInviteFriendObject() => InviteFriend_Member_Index >= 0 && !_isPurchaseFriendInviteProduct;

    public bool IsShowInviteFriendObject(int productID) => IsShowInviteFriendObject() && ShopTable.Instance.Get(productID) is { FriendGiftSystem: true };

    /// <summary>Something was bought.</summary>
    public void CheckBuyItemsProductID(int productID)
    {
        if (!IsShowInviteFriendObject(productID))
            return;
        _isPurchaseFriendInviteProduct = true;
        OutGameEventBusManager.Instance.FireEvent(new eOutGameEvent.BuyFriendInviteItem());
    }

    /// <summary>The lobby speaks of it as long as friends bring something.</summary>
    public bool IsAlarmSequenceStatusDataActivated() => VIEWMODEL_LIST.Exists(mission => !mission.IsComplete);

    /// <summary>None for a player who came by himself.</summary>
    public void GetInviteFriendUserData(Action<MatchProfileData?> onSuccess)
    {
        if (InviteFriend_Member_Index < 0 || _invitedFriendProfileData != null)
        {
            onSuccess(_invitedFriendProfileData);
            return;
        }

        UserDataService.RequestUserProfileData(InviteFriend_Member_Index, (result, profile) =>
        {
            if (result.isSuccess)
                onSuccess(_invitedFriendProfileData = profile?.userprofiledata);
        });
    }

    /// <summary>It comes by letter.</summary>
    public void Send_GetWelcomeAchievReward(Action onSuccess)
    {
        if (IsRecievedWelcomeReward)
            return;

        SocialService.RequestWelcomeAchievReward((_, info) =>
        {
            if (info == null)
                return;
            SetWelcome(info);
            NotificationManager.instance.RefreshNotificationIconsAll();
            QuorinsMailPost.Instance.Invalidate();
            onSuccess();
        });
    }

    /// <summary>Friends come and grow while the player is here.</summary>
    public void Renew(Action done) => SocialService.RequestFriendInviteInfo((_, info, missions) =>
    {
        if (info == null)
            return;
        SetInviteInfo(info, missions);
        QuorinsMailPost.Instance.Invalidate();
        done();
    });

    void SetWelcome(WelcomeInviteInfo? info) => (InviteFriend_Member_Index, IsRecievedWelcomeReward) = (info?.Inviting_friend_member_idx ?? -1, info is { Reward: true });

    void SetCount(int count)
    {
        Invite_Friend_Count = count;
        if (MarketingToolManager.instance.Check_InviteJoinCount(count))
            NotificationManager.InviteFriend.Set(true);
    }

    void SetInviteInfo(FriendWebInviteInfo? info, List<FriendWebInviteAchievInfo>? missions)
    {
        SetCount(info?.Invite_friend_count ?? 0);
        VIEWMODEL_LIST =
        [
            .. from row in FriendInviteTable.Instance.GetFriendInviteDataList()
               orderby row.OrderID
               let count = missions?.Find(mission => mission.id == row.InviteMissionID)?.Achiev_complete_friend_count ?? 0
               select new FriendInviteViewModel(row.OrderID, row.InviteMissionID, row.CompleteFriendCnt, row.Set_PackageID, count >= row.CompleteFriendCnt),
        ];
    }
}
