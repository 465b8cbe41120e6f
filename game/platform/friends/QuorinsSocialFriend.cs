namespace QuorinsKit;

/// <summary>The lists of players whom the player knows.</summary>
public enum eFriendType
{
    Friend = 0,

    /// <summary>They asked.</summary>
    Relation = 1,
}

/// <summary>
/// Who is a friend and who would like to be, for screens that show a single player. Each request brings its list up to date before its
/// caller goes on.
/// </summary>
public sealed class QuorinsSocialFriend : QuorinsBase<QuorinsSocialFriend>
{
    readonly Dictionary<eFriendType, List<FriendProfileData>> _friendTable = new() { [eFriendType.Friend] = [], [eFriendType.Relation] = [] };

    /// <summary>By the players who asked: an answer names the question.</summary>
    Dictionary<long, FriendInviteInfo> _invites = [];

    public override void Init(Intent? it)
    {
        _friendTable[eFriendType.Friend] = it?.Get(QuorinsFriend.FRIENDS_LIST) ?? [];
        _friendTable[eFriendType.Relation] = [];
        base.Init(it);
    }

    public FriendProfileData? Find(eFriendType type, long memberIdx) => _friendTable[type].Find(friend => friend.MemberIdx == memberIdx);

    public void Delete(eFriendType type, long memberIdx) => _friendTable[type].RemoveAll(friend => friend.MemberIdx == memberIdx);

    public void RequestFriendList(Action? result) => SocialService.EnterFriend((end, _, friends, _) =>
    {
        if (!end.isSuccess)
            return;
        _friendTable[eFriendType.Friend] = (friends ?? []).ConvertAll(ToProfile);
        result?.Invoke();
    });

    public void RequestFriendAvailableMemberList(Action? result) => SocialService.GetInviteFriendList((end, _) =>
    {
        if (end.isSuccess)
            result?.Invoke();
    });

    /// <summary>Whoever was refused or accepted elsewhere asks no more: the next question to him is the player's own.</summary>
    public void RenewAsking(List<FriendInviteInfo> invites)
    {
        _invites = invites.ToDictionary(invite => invite.memberidx);
        _friendTable[eFriendType.Relation] = invites.ConvertAll(invite => new FriendProfileData
        {
            MemberIdx = invite.memberidx, UserName = invite.membername, Country = invite.nation_id, Score = invite.score, ProfileImageUrl = invite.profile_img_url,
        });
    }

    /// <summary>Asks a player to become a friend. Some say yes at once, so the friends are read anew.</summary>
    public void RequestWishFriend(long targetMemberIdx, Action<QuorinsResult> result) => SocialService.InviteFriend(targetMemberIdx, end =>
    {
        if (end.isSuccess)
            RequestFriendList(() => result(end));
        else
            result(end);
    });

    /// <summary>Says yes to one who asked. He can be given something at once, so the friends are read anew.</summary>
    public void RequestAcceptFriend(long targetMemberIdx, Action<QuorinsResult> result)
    {
        if (_invites.GetValueOrDefault(targetMemberIdx) is { } invite)
            SocialService.AcceptInvite(invite, (end, _) =>
            {
                if (!end.isSuccess)
                {
                    result(end);
                    return;
                }
                Delete(eFriendType.Relation, targetMemberIdx);
                RequestFriendList(() => result(end));
            });
    }

    /// <summary>Says no to all who asked.</summary>
    public void RequestRejectAllFriend(Action result) => RequestFriendAvailableMemberList(() =>
    {
        var all = _invites.Values.ToList();
        if (all.Count == 0)
            result();
        foreach (var invite in all)
            SocialService.RejectInvite(invite, (_, _) =>
            {
                if (invite == all[^1])
                    result();
            });
    });

    internal static FriendProfileData ToProfile(GameFriendInfo friend) => new()
    {
        MemberIdx = friend.friend_member_idx, UserName = friend.friend_membername, Country = friend.friend_nationid, Score = friend.friend_scroe,
        ProfileImageUrl = friend.friend_profile_img, LastLoginTime = friend.last_login_date, IsGamePlaying = true,
    };
}
