namespace QuorinsKit;

/// <summary>The lists of the friends' screen.</summary>
public enum eFriendType
{
    Friend = 0,

    /// <summary>They asked.</summary>
    Relation = 1,

    Facebook = 2,
    Recommend = 3,

    /// <summary>Has no list of its own: these are letters.</summary>
    Point = 4,
}

/// <summary>Friends by kind. The lists begin empty and are filled when the player looks at them.</summary>
public sealed class QuorinsSocialFriend : QuorinsBase<QuorinsSocialFriend>
{
    readonly Dictionary<eFriendType, List<FriendProfileData>> _friendTable = new()
    {
        [eFriendType.Friend] = [], [eFriendType.Relation] = [], [eFriendType.Facebook] = [], [eFriendType.Recommend] = [],
    };

    public override void Init(Intent? it)
    {
        if (it?.GetValue<List<FriendProfileData>>("FRIENDS_LIST") is { } friends)
            _friendTable[eFriendType.Friend] = friends;
    }

    public List<FriendProfileData>? GetFriendList(eFriendType type) => _friendTable.GetValueOrDefault(type);

    public int GetFriendCount(eFriendType type) => GetFriendList(type)?.Count ?? 0;

    public FriendProfileData? Find(eFriendType type, long memberIdx) => GetFriendList(type)?.Find(friend => friend.MemberIdx == memberIdx);

    public void Insert(eFriendType type, FriendProfileData? profile)
    {
        if (profile != null && Find(type, profile.MemberIdx) == null)
            GetFriendList(type)?.Add(profile);
    }

    public void Delete(eFriendType type, long memberIdx) => GetFriendList(type)?.RemoveAll(friend => friend.MemberIdx == memberIdx);
}
