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

/// <summary>Calls a method by name on a manager's object.</summary>
public abstract class USSendMessageEventBase : TimelineEvent
{
    [Chief] public string action = "OnSignal";
    public string param = "";
    public bool broadcast;

    protected abstract SceneObject? receiver { get; }

    public override void Fire()
    {
        var argument = param.Length > 0 ? param : null;
        if (broadcast)
            receiver?.Broadcast(action, argument);
        else
            receiver?.Send(action, argument);
    }
}

public sealed class USSendGameMessageEvent : USSendMessageEventBase
{
    protected override SceneObject? receiver => GameManager.available ? GameManager.instance.sceneObject : null;
}

public sealed class USSendUiMessageEvent : USSendMessageEventBase, IPreloadable
{
    protected override SceneObject? receiver => UIManager.available ? UIManager.instance.sceneObject : null;

    public void Compile(SceneComponent? owner, PreloadData? data)
    {
        if (action == "ShowEffect")
            data?.AddEffect(param);
    }
}

/// <summary>Sends an event to the state machines of that name on the track's object.</summary>
public sealed class USStateMachineSendEvent : TimelineEvent
{
    public string fsmInterfaceName = "FsmScriptInterface";

    [Chief] public string eventName = "";

    public override void Fire() => affectedObject?.SendToGraphs(eventName, fsmInterfaceName);
}
