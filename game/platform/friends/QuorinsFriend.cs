namespace QuorinsKit;

/// <summary>The friends that came with the game data, whoever was there last first.</summary>
public sealed class QuorinsFriend : QuorinsBase<QuorinsFriend>
{
    public static readonly IntentKey<List<FriendProfileData>> FRIENDS_LIST = new();

    const string DrawAsked = "FRIEND_DRAW_ASKED";

    readonly Dictionary<long, FriendProfileData> _friendTable = [];
    readonly Dictionary<string, FriendProfileData> _friendUidTable = [];
    readonly List<FriendProfileData> _friendList = [];

    public int Count => _friendTable.Count;

    public override void Init(Intent? it)
    {
        _friendTable.Clear();
        _friendUidTable.Clear();
        _friendList.Clear();
        foreach (var friend in it?.Get(FRIENDS_LIST) ?? [])
        {
            if (string.IsNullOrEmpty(friend.UserName))
                continue;

            _friendTable[friend.MemberIdx] = friend;
            _friendUidTable[friend.FriendUID] = friend;
            _friendList.Add(friend);
        }

        _friendList.Sort(LoginTimeCompareFunc);
        base.Init(it);
    }

    /// <summary>Friends change after the login too.</summary>
    public void Renew(List<GameFriendInfo> friends)
    {
        _friendList.RemoveAll(known => !friends.Exists(friend => friend.friend_member_idx == known.MemberIdx));
        foreach (var gone in _friendTable.Keys.Except(_friendList.Select(friend => friend.MemberIdx)).ToList())
            _friendTable.Remove(gone);
        foreach (var friend in friends.Select(QuorinsSocialFriend.ToProfile))
        {
            if (_friendTable.TryGetValue(friend.MemberIdx, out var known))
            {
                (known.UserName, known.ProfileImageUrl, known.Score, known.LastLoginTime) = (friend.UserName, friend.ProfileImageUrl, friend.Score, friend.LastLoginTime);
                continue;
            }

            _friendTable[friend.MemberIdx] = friend;
            _friendList.Add(friend);
        }
        _friendList.Sort(LoginTimeCompareFunc);
    }

    /// <summary>When one of them can be given something again, and boxes for coins.</summary>
    public static void Take(SocialTimeList time)
    {
        if (Find(time.target_memberidx) is not { } friend)
            return;

        friend.NextGift = CommonUtil.UTCNow.AddSeconds(time.gift_reamin_sec);
        friend.LastSocialMatchDate = CommonUtil.UTCNow.AddSeconds(time.friendly_match_remain_sec) - SocialMatchService.Rest;
    }

    public static FriendProfileData? Find(long memberIdx) => Available ? Instance._friendTable.GetValueOrDefault(memberIdx) : null;

    /// <summary>By the id on the login channel.</summary>
    public static FriendProfileData? Find(string uid) => Available ? Instance._friendUidTable.GetValueOrDefault(uid) : null;

    public static bool IsExist(long memberIdx) => Find(memberIdx) != null;

    public static bool IsExist(string uid) => Find(uid) != null;

    public static bool IsPlaying(string uid) => Find(uid)?.IsGamePlaying ?? false;

    public FriendProfileData? IndexOf(int index) => _friendList.ElementAtOrDefault(index);

    /// <summary>Those who have not come for long.</summary>
    public List<FriendProfileData> GetQuiescenceUser() => _friendList.FindAll(FriendService.IsRestStateFriend);

    /// <summary>A word when there are enough points for a draw. Whoever keeps them isn't asked again before tomorrow.</summary>
    /// <param name="before">What he had before this gift.</param>
    public static void CheckUseInductionFriendPoint(int before)
    {
        if (Constants.instance.GetFriendPointRewardGachaPeriod() is not (> 0 and var enough) || !(AccountDataManager.WealthData?.friendPoint >= enough))
            return;

        if (CommonUtil.IsFirstToday(DrawAsked, note: true) || before < enough)
            UIPopupUtil.ShowCommonPopupByStringID("Popup_FriendPointProductUseGuide_Title", "Popup_FriendPointProductUseGuide_Desc", eCommonPopupType.YES_NO,
                () => UIGachaPopup.Show(UIGachaPopup.OfFriends), textYesID: "Gacha_Draw", textNoID: "Common_Button_Cancel");
    }

    public static int LoginTimeCompareFunc(FriendProfileData a, FriendProfileData b) => b.LastLoginTime.CompareTo(a.LastLoginTime);
}
