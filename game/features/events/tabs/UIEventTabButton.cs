namespace Game.Features.Events.Tabs;

/// <summary>The tab of an event: its picture, and a mark while something is new there or waits.</summary>
public sealed class UIEventTabButton : UITabButton
{
    public UISprite onIcon = null!, offIcon = null!, notice = null!;

    public void SetIcon(string icon)
    {
        onIcon.SetSprite(icon);
        offIcon.SetSprite(icon);
    }

    public void SetNotice(string? sprite)
    {
        notice.sceneObject.active = sprite != null;
        notice.SetSprite(sprite);
    }
}
