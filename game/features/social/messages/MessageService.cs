namespace Game.Features.Social;

/// <summary>Asks for the news of the game.</summary>
public sealed class MessageService : ServiceBase
{
    public delegate void OnRequestSystemMessageList(QuorinsResult result, SystemMessagePackage? system, GameMessagePackage? game);

    /// <summary>The game asks again and again, so a failure is nobody's matter.</summary>
    public static void RequestSystemMessageList(OnRequestSystemMessageList result) =>
        Ask(ZRServiceAddress.url_requestSystemMessageList, null, (end, answer) =>
            result(end, answer.ToObject<SystemMessagePackage>("SYSTEM_MSG_LIST"), answer.ToObject<GameMessagePackage>("GAME_MSG_LIST")), quiet: true);
}
