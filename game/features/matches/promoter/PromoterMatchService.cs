namespace Game.Features.Matches.Promoter;

/// <summary>Requests about the match that the promoter arranges.</summary>
public sealed class PromoterMatchService : ServiceBase
{
    public delegate void OnResultMatchInfo(QuorinsResult result, PromoterMatchInfo? info);

    public delegate void OnResultMatchEnemyInfo(QuorinsResult result, MatchUserProfile? profile);

    public static void RequestMatchInfo(OnResultMatchInfo callback) =>
        Ask<PromoterMatchInfo>(ZRServiceAddress.PromoterMatch.RequestMatchInfo, null, "PROMOTERMATCH_INFO", (result, info) => callback(result, info));

    public static void RequestMatchEnemyInfo(OnResultMatchEnemyInfo callback) =>
        Ask<MatchUserProfile>(ZRServiceAddress.PromoterMatch.RequestEnemyInfo, null, "PICKED_NPC_DATA", (result, profile) => callback(result, profile));

    public static void RequestMatchStart(Action<QuorinsResult> callback)
    {
        var opponent = PromoterMatchManager.instance.OpponentData;
        MatchService.SendStart(ZRServiceAddress.PromoterMatch.RequestGameStart, MatchService.WithTarget(Body(), opponent), callback, opponent);
    }

    /// <summary>Whoever asks tells of a refusal, since the match is over.</summary>
    public static void RequestMatchResult(int aiID, Action<QuorinsResult, List<GameItemReward>?> callback)
    {
        var record = new PromotoMatchAnalytics { EnemyMemberIdx = GameManager.searchedPlayerData?.MemberIDX ?? 0, EnemyAiID = (short)aiID, ReplayVideoTape = ReplayManager.instance.currentRecord };
        MatchService.Fill(record, GameManager.searchedPlayerData?.Level ?? 0);
        Ask(ZRServiceAddress.PromoterMatch.RequestGameResult, Body(("MATCH_ANALYTICS", ToNode(record)), ("IS_WIN", GameManager.isPlayerWin)), "PROMOTERMATCH_REWARD", callback, quiet: true);
    }

    public static void RequestMatchBonus(int adId, Action<QuorinsResult> callback) => Do(ZRServiceAddress.PromoterMatch.RequestAdBonus, Body(("AD_ID", adId)), callback);
}
