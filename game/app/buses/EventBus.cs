namespace Game.App.Buses;

/// <summary>Carries what happens to whoever subscribed. One bus serves one enumeration, whose member Max counts its events.</summary>
public abstract class EventBus<TBus, TEvent> : NormalSingleton<TBus> where TBus : EventBus<TBus, TEvent>, new() where TEvent : struct, Enum
{
    public delegate void EventFunc(object[] prms);

    // A list is replaced at every change, so who comes or goes while an event is told counts from the next one on.
    readonly EventFunc?[] _eventArray;

    protected EventBus(TEvent max) => _eventArray = new EventFunc[Number(max)];

    /// <summary>Whoever subscribes again moves to the end.</summary>
    public void AddEventSubscribe(TEvent key, EventFunc? func)
    {
        if (func != null)
            _eventArray[Number(key)] = _eventArray[Number(key)] - func + func;
    }

    public void RemoveEventSubscribe(TEvent key, EventFunc? func) => _eventArray[Number(key)] -= func;

    /// <summary>Tells all in the order in which they subscribed. What a subscriber throws reaches the caller.</summary>
    public void FireEvent(TEvent key, params object[] prms) => _eventArray[Number(key)]?.Invoke(prms);

    public void RemoveAll() => Array.Clear(_eventArray);

    static int Number(TEvent key) => Unsafe.As<TEvent, int>(ref key);
}

/// <summary>What happens in a match. The arguments of each event stand in <see cref="eInGameEvent"/>.</summary>
public sealed class InGameEventBusManager() : EventBus<InGameEventBusManager, eInGameEvent>(eInGameEvent.Max);

/// <summary>What happens outside the matches. The arguments of each event stand in <see cref="eOutGameEvent"/>.</summary>
public sealed class OutGameEventBusManager() : EventBus<OutGameEventBusManager, eOutGameEvent>(eOutGameEvent.Max);
