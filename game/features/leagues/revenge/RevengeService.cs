namespace Game.Features.Leagues.Revenge;

/// <summary>Requests about those who challenged the player, and about his revenge.</summary>
public sealed class RevengeService : ServiceBase
{
    public static void RequestMatchLog(Action<QuorinsResult, List<MatchLogItem>?> callback) =>
        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestChallengerMatchLog, GetInputJsonData(), (result, _, answer) =>
            callback(result, answer.ToObject<List<MatchLogItem>>("MATCH_LOG_DATA")));

    /// <summary>Gets the boxer of the one who challenged.</summary>
    public static void RequestRevengePlayer(MatchLogItem match, Action<QuorinsResult, BasePlayerData?> callback) =>
        Send(ZRServiceAddress.url_requestRevengePlayer, match, (result, answer) => callback(result, MatchService.ReadOpponent(answer)));

    /// <summary>Asks for the match, and pays for it.</summary>
    public static void RequestGameStart(MatchLogItem match, Action<QuorinsResult> callback) => Send(ZRServiceAddress.url_requestRevengeStart, match, (result, answer) =>
    {
        if (result.isSuccess)
            AccountDataManager.instance.ResetData(answer);
        callback(result);
    });

    public static void RequestGameResult(MatchLogItem match, int aiID, MatchService.OnMatchResult callback) =>
        MatchService.SendResult(ZRServiceAddress.url_requestRevengeResult, new RevengeMatchAnalytics { MatchSN = match.MATCH_SN, EnemyMemberIdx = match.TARGET_MEMBER_IDX, EnemyAiID = (short)aiID }, callback);

    static void Send(string path, MatchLogItem match, Action<QuorinsResult, JsonData?> callback)
    {
        var body = GetInputJsonData();
        body["MATCH_SN"] = match.MATCH_SN;
        QuorinsKitController.Instance.SendPacket(path, body, (result, _, answer) => callback(result, answer));
    }
}
