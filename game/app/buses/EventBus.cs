namespace Game.App.Buses;

/// <summary>Something that a bus can carry: a small record whose type says what happened.</summary>
public interface IInGameEvent;

/// <inheritdoc cref="IInGameEvent"/>
public interface IOutGameEvent;

/// <summary>Carries what happens to whoever subscribed.</summary>
public abstract class EventBus<TBus, TAny> : NormalSingleton<TBus> where TBus : EventBus<TBus, TAny>, new()
{
    // A list is replaced at every change, so who comes or goes while an event is told counts from the next one on.
    readonly Dictionary<Type, Delegate?> _eventArray = [];

    /// <summary>Whoever subscribes again moves to the end.</summary>
    public void AddEventSubscribe<TEvent>(Action<TEvent> func) where TEvent : struct, TAny => _eventArray[typeof(TEvent)] = ListOf<TEvent>() - func + func;

    public void RemoveEventSubscribe<TEvent>(Action<TEvent> func) where TEvent : struct, TAny => _eventArray[typeof(TEvent)] = ListOf<TEvent>() - func;

    /// <summary>Tells all in the order in which they subscribed. What a subscriber throws reaches the caller.</summary>
    public void FireEvent<TEvent>(TEvent what) where TEvent : struct, TAny => ListOf<TEvent>()?.Invoke(what);

    public void RemoveAll() => _eventArray.Clear();

    Action<TEvent>? ListOf<TEvent>() => (Action<TEvent>?)_eventArray.GetValueOrDefault(typeof(TEvent));
}

/// <summary>What happens in a match: the records of <c>eInGameEvent</c>, and those of features.</summary>
public sealed class InGameEventBusManager : EventBus<InGameEventBusManager, IInGameEvent>;

/// <summary>What happens outside the matches: the records of <see cref="eOutGameEvent"/>.</summary>
public sealed class OutGameEventBusManager : EventBus<OutGameEventBusManager, IOutGameEvent>;
