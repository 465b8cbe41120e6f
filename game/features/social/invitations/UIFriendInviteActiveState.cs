namespace Game.Features.Social.Invitations;

/// <summary>Marks what brings a gift to whoever was brought along by a friend, until he has bought it.</summary>
public sealed class UIFriendInviteActiveState : SceneComponent
{
    protected override void Enabled() => OutGameEventBusManager.Instance.AddEventSubscribe<eOutGameEvent.BuyFriendInviteItem>(Hide);

    protected override void Disabled() => OutGameEventBusManager.Instance.RemoveEventSubscribe<eOutGameEvent.BuyFriendInviteItem>(Hide);

    void Hide(eOutGameEvent.BuyFriendInviteItem e) => sceneObject.active = false;
}
