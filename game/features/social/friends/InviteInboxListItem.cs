namespace Game.Features.Social.Friends;

/// <summary>A player who asks to become a friend.</summary>
public sealed class InviteInboxListItem : PlayerListItem
{
    Action<FriendInviteInfo>? _onAccept, _onRefuse;

    [Runtime] public FriendInviteInfo inviteInfo { get; private set; } = new();

    public void SetInviteInfo(FriendInviteInfo info, Action<FriendInviteInfo> onAccept, Action<long> onProfile, Action<FriendInviteInfo> onRefuse)
    {
        (inviteInfo, _onAccept, _onRefuse) = (info, onAccept, onRefuse);
        Show(info.memberidx, info.membername, info.nation_id, info.profile_img_url, info.Frame_ID, info.Nick_ID, onProfile);
        SetScore(info.score);
    }

    public void OnItemClick() => _onAccept?.Invoke(inviteInfo);

    public void OnClicRefuseButton() => _onRefuse?.Invoke(inviteInfo);
}
