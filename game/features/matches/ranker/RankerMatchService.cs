namespace Game.Features.Matches.Ranker;

/// <summary>Requests about matches against those who stand near the player in his group.</summary>
public sealed class RankerMatchService : ServiceBase
{
    public delegate void OnSearchResult(QuorinsResult result, BasePlayerData? enemy);

    public delegate void OnStartGameResult(QuorinsResult result);

    /// <summary>Gets the ranker's boxer. Whoever asks tells why he can't be fought.</summary>
    public static void PickUser(long memberIdx, OnSearchResult result) =>
        Ask(ZRServiceAddress.url_requestRankerMatchPickPlayer, Body(("NPC_MEMBER_IDX", memberIdx)), (end, answer) => result(end, MatchService.ReadOpponent(answer)), quiet: true);

    public static void RequestGameStart(OnStartGameResult result) =>
        MatchService.SendStart(ZRServiceAddress.url_requestRankerMatchStart, Body(("NPC_MEMBER_IDX", GameManager.searchedPlayerData?.MemberIDX ?? 0)), end => result(end));

    public static void RequestGameResult(int aiID, MatchService.OnMatchResult resultMatch) =>
        MatchService.SendResult(ZRServiceAddress.url_requestRankerMatchResult, new RankerMatchAnalytics(), aiID, resultMatch);
}
