namespace Game.Features.Social.Friends;

/// <summary>A player who could become a friend.</summary>
public sealed class FindFriendListItem : PlayerListItem
{
    Action<FindFriendListItem>? _onClick;

    [Runtime] public RCGameFriend inviteInfo { get; private set; } = new();

    public void SetInviteInfo(RCGameFriend info, Action<FindFriendListItem> onClick, Action<long>? onProfile)
    {
        (inviteInfo, _onClick) = (info, onClick);
        Show(info.memberidx, info.membername, info.nation_id, info.profile_url, info.Frame_ID, info.Nick_ID, onProfile);
        SetScore(info.score);
        SetLastGameAccessTime(info.last_login_date);
    }

    public void OnItemClick() => _onClick?.Invoke(this);
}
