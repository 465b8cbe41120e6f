namespace Game.Core;

/// <summary>What happens in a match, as seen by <see cref="EventDelegateManager"/>.</summary>
public enum EventExecuteID
{
    RoundStart = 104,
    RoundEnd = 105,
    RoundResumeAfterDown = 106,
    GameEnd = 107,
    GameStart = 108,
    RefreshEvent = 109,
}

/// <summary>Hears of rounds.</summary>
public interface RoundEventHandler
{
    void OnRoundStart();

    void OnRoundEnd();

    /// <summary>A boxer who was down fights on.</summary>
    void OnRoundResumeAfterDown();
}

/// <summary>Hears of matches.</summary>
public interface MatchEventHandler
{
    void OnStartGame(MatchType type);

    void OnRefreshEvent();

    void OnDetachEvent();

    void OnAttachEvent();

    void OnEndGame();
}

/// <summary>Tells listeners of rounds and matches, in the order in which they came. Listeners are handlers or the scene objects that carry them.</summary>
public sealed class EventDelegateManager : MonoSingleton<EventDelegateManager>
{
    readonly Dictionary<EventExecuteID, List<SceneObject>> eventDelegateMgr = [];
    readonly Dictionary<EventExecuteID, List<object>> listenerTable = [];

    /// <summary>An object may be added twice, and then hears twice.</summary>
    public bool AddListener(EventExecuteID executeId, SceneObject? listener)
    {
        if (listener == null)
            return false;

        eventDelegateMgr.GetOrAdd(executeId).Add(listener);
        return true;
    }

    public bool AddListener(EventExecuteID executeId, object? listener)
    {
        if (listener == null || listenerTable.GetOrAdd(executeId).Contains(listener))
            return false;

        listenerTable.GetOrAdd(executeId).Add(listener);
        return true;
    }

    public bool DetachListener(EventExecuteID executeId, SceneObject listener) =>
        eventDelegateMgr.TryGetValue(executeId, out var list) && list.Remove(listener);

    public bool DetachListener(EventExecuteID executeId, object listener) =>
        listenerTable.TryGetValue(executeId, out var list) && list.Remove(listener);

    /// <summary>Whether anybody ever listened.</summary>
    public bool Contains(EventExecuteID executeId) => eventDelegateMgr.ContainsKey(executeId) || listenerTable.ContainsKey(executeId);

    /// <summary>A listener that fails is logged; the next hears all the same.</summary>
    public void Execute<T>(EventExecuteID executeId, Action<T> function) where T : class
    {
        for (var i = 0; i < eventDelegateMgr.GetValueOrDefault(executeId)?.Count; i++)
            eventDelegateMgr[executeId][i].Deliver(function);

        for (var i = 0; i < listenerTable.GetValueOrDefault(executeId)?.Count; i++)
        {
            if (listenerTable[executeId][i] is T handler)
                Call(handler, function);
        }
    }

    static void Call<T>(T handler, Action<T> function)
    {
        try
        {
            function(handler);
        }
        catch (Exception e)
        {
            Log.Error($"{handler!.GetType().Name} failed", e);
        }
    }
}
