namespace Game.Features.Leagues.Promotion;

/// <summary>Requests of the series that leads into a higher tier.</summary>
public sealed class LeagueUpService : ServiceBase
{
    /// <param name="info">None while no series runs.</param>
    public delegate void OnLeagueUp(bool isSuccess, LeagueUpInfo? info, DivisionRankingItem? league);

    /// <param name="score">Star points that a victory brings.</param>
    /// <param name="fought">The player's boxers in the matches that are over, and how many of these he won.</param>
    public delegate void OnOpponents(bool isSuccess, int score, List<MatchUserProfile> opponents, List<int> fought, int wins);

    /// <param name="end">What the screen of the result reads.</param>
    public delegate void OnResult(QuorinsResult result, MatchResult? worth, LeagueUpInfo? info, DivisionRankingItem? league, Intent end);

    public static void RequestLeagueUpInfo(OnLeagueUp callback) => AskState(ZRServiceAddress.url_requestLeagueUpInfo, callback);

    public static void RequestLeagueUpGiveUp(OnLeagueUp callback) => AskState(ZRServiceAddress.url_requestLeagueUpGiveUp, callback);

    public static void RequestLeagueUpMatchUserData(OnOpponents callback) =>
        Ask(ZRServiceAddress.url_requestLeagueUpMatchUserData, null, (result, answer) =>
            callback(result.isSuccess, answer.ToObject<int>("GET_SCORE"), answer.ToObject<List<MatchUserProfile>>("MATCH_DATA_LIST") ?? [],
                answer.ToObject<List<int>>("PLAYED_CHARACTERS") ?? [], answer.ToObject<int>("WIN_COUNT")));

    public static void RequestLeagueUpMatchStart(int round, int charID, long enemyMemberIdx, Action<QuorinsResult, GamePlayData?> callback) =>
        Ask(ZRServiceAddress.url_requestLeagueUpMatchStart, About(round, charID, enemyMemberIdx), "GAME_PLAY_DATA", callback, quiet: true);

    public static void RequestLeagueUpMatchResult(int round, int charID, BasePlayerData? enemy, bool isWin, OnResult callback)
    {
        var record = new ChallengerMatchAnalytics { EnemyMemberIdx = enemy?.MemberIDX ?? 0 };
        MatchService.Fill(record, enemy?.Level ?? 0);
        var body = About(round, charID, record.EnemyMemberIdx);
        (body["WIN"], body["MATCH_ANALYTICS"]) = (isWin, ToNode(record));
        Ask(ZRServiceAddress.url_requestLeagueUpMatchResult, MissionPassManager.instance.AddSkills(body), (result, answer) => callback(
            result, answer == null ? null : MatchService.TakeResult(answer), answer.ToObject<LeagueUpInfo>("LEAGUEUP_INFO"), answer.ToObject<DivisionRankingItem>("LEAGUE_DATA"),
            new()
            {
                { UILeagueUpMatchEachResultPanel.IS_PLAY_ABLE, answer.ToObject<bool>("PLAY_ABLE") }, { UILeagueUpMatchEachResultPanel.IS_LEAGUE_UP, answer.ToObject<bool>("LEAGUEUP") },
                { UILeagueUpMatchEachResultPanel.EARN_POINT, answer.ToObject<int>("GET_SCORE") },
            }), quiet: true);
    }

    static void AskState(string path, OnLeagueUp callback) => Ask(path, null, (result, answer) =>
        callback(result.isSuccess, answer.ToObject<LeagueUpInfo>("LEAGUEUP_INFO"), answer.ToObject<DivisionRankingItem>("LEAGUE_DATA")));

    static JsonData About(int round, int charID, long enemyMemberIdx) => Body(("ROUND", round), ("CHARACTER_ID", charID), ("ENEMY_MEMBER_IDX", enemyMemberIdx));
}
