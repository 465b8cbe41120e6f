namespace Game.Features.Events;

/// <summary>Requests about events.</summary>
public sealed class EventService : ServiceBase
{
    /// <param name="type">The key of the entry.</param>
    /// <param name="onResult">Gets what the player has seen and taken of all entries; none after a failure.</param>
    public static void RequestTractionReward(int type, bool onlyShow, Action<QuorinsResult, List<TractionDataInfo>?> onResult)
    {
        var body = GetInputJsonData();
        body["TYPE"] = type;
        body["ONLYSHOW"] = onlyShow;
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestTractionReward, body, (result, _, answer) =>
            onResult(result, result.isSuccess && answer?["USER_TRACTION_INFO"] is { } entries ? JsonMapper.ToObject<List<TractionDataInfo>>(entries.ToJson()) : null));
    }
}
