namespace Game.Features.Shop.Club;

/// <summary>Marks what the club makes better: lit while it works, dim while it waits. Only members see it.</summary>
public sealed class UISubscriptionIconController : SceneComponent
{
    public SceneObject _subscribedObject = null!, _notSubscribedObject = null!;

    public void Show(bool isOn) =>
        (_subscribedObject.active, _notSubscribedObject.active) = (SubscriptionManager.IS_SUBSCRIBED && isOn, SubscriptionManager.IS_SUBSCRIBED && !isOn);
}
