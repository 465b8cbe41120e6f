namespace Game.Features.Events;

/// <summary>Requests about events.</summary>
public sealed class EventService : ServiceBase
{
    /// <param name="onResult">Gets what runs, and how the player stands in it.</param>
    public static void RequestEvent(Action<QuorinsResult, List<GameEvent>, List<GameEventAttendReward>, AttendInfo?> onResult) =>
        Ask(ZRServiceAddress.url_requestGameEvent, null, (result, answer) => onResult(
            result, answer?["GAME_EVENT"] is { } events ? ReadEvents(events) : [], answer.ToObject<List<GameEventAttendReward>>("GAME_EVENT_ATTEND_REWARD") ?? [],
            answer.ToObject<AttendInfo>("ATTEND_INFO")));

    /// <param name="type">The key of the entry.</param>
    /// <param name="onResult">Gets what the player has seen and taken of all entries; none after a failure.</param>
    public static void RequestTractionReward(int type, bool onlyShow, Action<QuorinsResult, List<TractionDataInfo>?> onResult) =>
        Ask(ZRServiceAddress.url_requestTractionReward, Body(("TYPE", type), ("ONLYSHOW", onlyShow)), "USER_TRACTION_INFO", onResult, quiet: onlyShow);

    public static void RequestTicketEvent(Action<QuorinsResult, TicketEventMyInfo?> onResult) =>
        Ask(ZRServiceAddress.TicketEvent.RequestTicketEventInfo, null, "TICKETEVENT_MY_INFO", onResult, quiet: true);

    /// <param name="onResult">Also gets whether the player had enough tickets.</param>
    public static void RequestBuyTicketItem(int index, Action<QuorinsResult, TicketEventMyInfo?, bool> onResult) =>
        Ask(ZRServiceAddress.TicketEvent.RequestChangeTicket, Body(("REWARD_IDX", index)), (result, answer) =>
            onResult(result, answer.ToObject<TicketEventMyInfo>("TICKETEVENT_MY_INFO"), answer.ToObject<bool>("SUCCESS")));

    /// <summary>The kind of an event says which record it is.</summary>
    public static List<GameEvent> ReadEvents(JsonData events) => [.. events.Select(one => GameEvent.TypeOf((string)one!["EVENT_TYPE"]) switch
    {
        eGameEventType.Login or eGameEventType.LongtermLogin => JsonMapper.ToObject<GameEventAttend>(one)!,
        eGameEventType.WebImage or eGameEventType.WebEvent => JsonMapper.ToObject<GameEventWeb>(one)!,
        _ => JsonMapper.ToObject<GameEvent>(one)!,
    })];
}
