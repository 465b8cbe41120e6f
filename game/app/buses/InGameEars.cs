namespace Game.App.Buses;

/// <summary>All that somebody hears of a match, to be left at once.</summary>
public sealed class InGameEars
{
    readonly List<Action> _leave = [];

    public void On<TEvent>(Action<TEvent> react) where TEvent : struct, IInGameEvent
    {
        InGameEventBusManager.Instance.AddEventSubscribe(react);
        _leave.Add(() => InGameEventBusManager.Instance.RemoveEventSubscribe(react));
    }

    public void Clear()
    {
        _leave.ForEach(static leave => leave());
        _leave.Clear();
    }
}
