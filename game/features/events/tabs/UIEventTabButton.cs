namespace Game.Features.Events.Tabs;

/// <summary>The tab of an event: its picture, and a mark while something is new there or waits.</summary>
public sealed class UIEventTabButton : UITabButton
{
    public UISprite onIcon = null!, offIcon = null!, notice = null!;

    /// <summary>How long something is on offer; events have none.</summary>
    public UIRemainTime? onTime, offTime;

    public void SetIcon(string icon)
    {
        onIcon.SetSprite(icon);
        offIcon.SetSprite(icon);
    }

    /// <summary>None hides the time.</summary>
    public void StartRemainTime(DateTime? end)
    {
        foreach (var time in new[] { onTime, offTime })
        {
            time?.sceneObject.active = end != null;
            time?.Set(end ?? default);
        }
    }

    public void SetNotice(string? sprite)
    {
        notice.sceneObject.active = sprite != null;
        notice.SetSprite(sprite);
    }
}
