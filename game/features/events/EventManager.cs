namespace Game.Features.Events;

/// <summary>Events that run now, with their rewards.</summary>
public sealed class EventManager : MonoSingleton<EventManager>
{
    public List<GameEvent> gameEvents { get; private set; } = [];

    public List<GameEventAttendReward> attendRewards { get; private set; } = [];

    public List<Sale_Event_Info> saleEvents { get; private set; } = [];

    public List<Exp_Event_Info> expEvents { get; private set; } = [];

    public AttendInfo? attendInfo { get; private set; }

    /// <summary>The events changed.</summary>
    public event Action? StateChanged;

    /// <summary>An event waits for the player's visit.</summary>
    public bool IsLoginEvent => gameEvents.Exists(e => e is GameEventAttend);

    public void ShowLoginEventAlarmPopup() => UIPopupUtil.ShowPopup("EventPopup");

    public override void Init(Intent it)
    {
        gameEvents = it.GetValue<List<GameEvent>>("GAME_EVENT") ?? [];
        attendRewards = it.GetValue<List<GameEventAttendReward>>("GAME_EVENT_ATTEND_REWARD") ?? [];
        saleEvents = it.GetValue<List<Sale_Event_Info>>("SALE_EVENT_INFO") ?? [];
        expEvents = it.GetValue<List<Exp_Event_Info>>("EXP_EVENT_INFO") ?? [];
        attendInfo = it.GetValue<AttendInfo>("ATTEND_INFO");
        StateChanged?.Invoke();
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
