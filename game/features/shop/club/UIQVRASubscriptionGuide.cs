namespace Game.Features.Shop.Club;

/// <summary>Shows for a moment who has more energy: when a box was opened, and there is none left for the next one.</summary>
public sealed class UIQVRASubscriptionGuide : SceneComponent
{
    public SceneObject _animation = null!;

    protected override void Created()
    {
        _animation.active = false;
        OutGameEventBusManager.Instance.AddEventSubscribe<eOutGameEvent.Popup_OpenClose>(OnPopupOpenClose);
    }

    protected override void Destroyed() => OutGameEventBusManager.Instance.RemoveEventSubscribe<eOutGameEvent.Popup_OpenClose>(OnPopupOpenClose);

    void OnPopupOpenClose(eOutGameEvent.Popup_OpenClose e)
    {
        if (e is not { IsOpen: false, Name: "RewardBoxOpenPopup" } || !SubscriptionManager.CanJoin || AccountDataManager.ConfigData is not { IsExhausted: true })
            return;

        _animation.active = false;
        _animation.active = true;
    }
}
