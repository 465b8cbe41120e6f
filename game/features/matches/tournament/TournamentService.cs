namespace Game.Features.Matches.Tournament;

/// <summary>Requests about the daily tournament and the bets on it.</summary>
public sealed class TournamentService : ServiceBase
{
    static readonly Func<JsonData, List<PlayerBettingData>> _bets = answer => answer.ToObject<List<PlayerBettingData>>("PLAYER_BETTING_DATA") ?? [];

    public static void RequestTournamentInfo(Action<TournamentData, List<PlayerBettingData>> onResult) => Ask(ZRServiceAddress.Tournament.RequestTournamentInfo, null, (_, answer) =>
    {
        if (answer?.ToObject<TournamentData>("TOURNAMENT_DATA") is { } data)
            onResult(data, _bets(answer));
    });

    /// <summary>What others bet on, and what it pays.</summary>
    /// <param name="onResult">Gets none without an answer.</param>
    public static void RequestTournamentBetInfo(int match, Action<TournamentBetData?> onResult) =>
        Ask(ZRServiceAddress.Tournament.RequestBettingStatus, Body(("MATCH_SEQ", match)), (_, answer) => onResult(answer?.ToObject<TournamentBetData>("TOURNAMENT_BET_DATA")), quiet: true);

    /// <param name="type">One of <see cref="TournamentBetType"/>.</param>
    /// <param name="isCash">Diamonds instead of gold.</param>
    public static void RequestBetting(int match, int type, bool isCash, Action<List<PlayerBettingData>> onResult) =>
        Ask(ZRServiceAddress.Tournament.RequestBetting, Body(("MATCH_SEQ", match), ("BET_TYPE", type), ("PRICE_IS_CASH", isCash)), (_, answer) =>
        {
            if (answer != null)
                onResult(_bets(answer));
        });

    public static void RequestBettingReward(int match, Action<List<RewardItem>, List<PlayerBettingData>> onResult) =>
        Ask(ZRServiceAddress.Tournament.RequestReward, Body(("MATCH_SEQ", match)), (_, answer) =>
        {
            if (answer != null)
                onResult(answer.ToObject<List<RewardItem>>("REWARD_ITEM_INFO") ?? [], _bets(answer));
        });

    /// <summary>Where the record of a match lies.</summary>
    public static void RequestTournamentMatchInfo(int match, Action<string> onResult) =>
        Ask<string>(ZRServiceAddress.Tournament.RequestMatchInfo, Body(("MATCH_SEQ", match)), "REPLAY_URL", (_, url) =>
        {
            if (!string.IsNullOrEmpty(url))
                onResult(url);
        });

    /// <summary>Both boxers, with all that makes them strong.</summary>
    public static void RequestTournamentProfileInfo(int match, Action<MatchUserProfile, MatchUserProfile> onResult) =>
        Ask(ZRServiceAddress.Tournament.RequestProfile, Body(("MATCH_SEQ", match)), (_, answer) =>
        {
            if (answer?.ToObject<MatchUserProfile>("PLAYER1") is { } one && answer.ToObject<MatchUserProfile>("PLAYER2") is { } other)
                onResult(one, other);
        }, quiet: true);
}
