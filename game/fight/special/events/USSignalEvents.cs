/*
 * Passes timeline events on to the device and to the screens. Each Fire does nothing while its
 * manager is unavailable, and neither event keeps anything that would have to be undone.
 */
namespace Game.Fight.Special.Events;

/// <summary>Shakes the device in the player's hand.</summary>
public sealed class USDeviceVibrateEvent : TimelineEvent
{
    public enum Kind
    {
        Default = 0,
        Counter = 1,
        Down = 2,
    }

    [Chief] public Kind kind;
    /// <summary>
    /// Used by Kind.Default only; the other kinds call methods that take no length.
    /// </summary>
    public float durationSeconds = 1;

    public override void Fire()
    {
        if (!GameManager.available)
            return;
        switch (kind)
        {
            case Kind.Default:
                GameManager.GameVibrate(durationSeconds);
                break;
            case Kind.Counter:
                GameManager.CounterVibrate();
                break;
            case Kind.Down:
                GameManager.DownVibrate();
                break;
            default:
                throw new InvalidOperationException($"No message of the kind {kind} is known");
        }
    }
}

/// <summary>Calls a method by name on the screens.</summary>
public sealed class USSendUiMessageEvent : TimelineEvent, IPreloadable
{
    [Chief] public string action = "OnSignal";
    public string param = "";
    public bool broadcast;

    public override void Fire()
    {
        if (!UIManager.available)
            return;

        // An empty param is sent as null, not as an empty text.
        var (screens, argument) = (UIManager.instance.sceneObject, param.Length > 0 ? param : null);
        if (broadcast)
            screens.Broadcast(action, argument);
        else
            screens.Send(action, argument);
    }

    public void Compile(SceneComponent? owner, PreloadData? data)
    {
        // With this action the param names an effect, so it is registered for preloading; for
        // other actions nothing is.
        if (action == "ShowEffect")
            data?.AddEffect(param);
    }
}
