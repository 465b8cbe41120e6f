namespace Game.Features.Shop.Counter;

/// <summary>A friend who may get something.</summary>
public sealed class UIGiftFriendListItem : PlayerListItem
{
    public SceneObject chosen = null!;

    public void Set(GameFriendInfo friend, bool isChosen, Action<long> onChoose)
    {
        Show(friend.friend_member_idx, friend.friend_membername, friend.friend_nationid, friend.friend_profile_img, friend.Frame_ID, friend.Nick_ID, onChoose);
        SetScore(friend.friend_scroe);
        SetLastGameAccessTime(friend.last_login_date);
        chosen.active = isChosen;
    }
}
