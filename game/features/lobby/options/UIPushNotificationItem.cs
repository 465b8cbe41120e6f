namespace Game.Features.Lobby.Options;

/// <summary>A group of notices with its switch.</summary>
public sealed class UIPushNotificationItem : SceneComponent
{
    Action<UIToggle>? _toggleAction;

    public UISprite _pushIcon = null!;
    public UILabelHelper _pushName = null!;
    public UIToggle _toggle = null!;

    public void SetPushNotificationItem(PushBlockGroupData data, Action<UIToggle> toggleEvent)
    {
        _pushIcon.spriteName = data.Image_Icon;
        _pushName.SetTextWithId(data.StringID_GroupName);
        _toggle.value = PushManager.instance.IsPushAllow(data.PushBlockGroupID);
        _toggleAction = toggleEvent;
    }

    public void OnClickToggle() => _toggleAction?.Invoke(_toggle);
}
