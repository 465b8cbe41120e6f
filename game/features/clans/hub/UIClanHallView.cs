namespace Game.Features.Clans.Hub;

/// <summary>Lets a screen that lies over the clan's hall make room for a moment, while those who stand there are glad.</summary>
public sealed class UIClanHallView : SceneComponent
{
    const float Seconds = 1.4f;

    Action? _done;

    /// <summary>What hides them.</summary>
    public SceneObject page = null!;

    /// <param name="eventName">What has happened; each answers it in his way.</param>
    /// <param name="done">After it, or at once when the screen is left.</param>
    public void Show(string eventName, Action? done = null)
    {
        End();
        (_done, page.active) = (done, false);
        ClanObjectController.AllCharacterSendEvent(eventName);
        CallLater(nameof(End), Seconds);
    }

    protected override void Disabled() => End();

    void End()
    {
        CancelCalls();
        if (page.active)
            return;
        page.active = true;
        ClanObjectController.AllCharacterSendEvent("Calm");
        var done = _done;
        _done = null;
        done?.Invoke();
    }
}
