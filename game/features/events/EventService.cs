namespace Game.Features.Events;

/// <summary>Requests about events.</summary>
public sealed class EventService : ServiceBase
{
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
}
