namespace Game.Features.Matches.Tournament;

/// <summary>Today's tournament as the player knows it, and his bets.</summary>
public sealed class TournamentManager : MonoSingleton<TournamentManager>
{
    List<PlayerBettingData> _bets = [];

    public TournamentData? Data { get; private set; }

    public override void OnReset() => (Data, _bets) = (null, []);

    public void Load(Action onEnd) => TournamentService.RequestTournamentInfo((data, bets) =>
    {
        Data = data;
        SetBets(bets);
        onEnd();
    });

    public PlayerBettingData? BetOn(int match) => _bets.Find(bet => bet.match_idx == match);

    /// <summary>What there is to collect for his bets on a match; 0 while it is open.</summary>
    public int WorthOf(TournamentMatchInfo match) => BetOn(match.MatchSeq)?.WorthOf(match.MatchResult) ?? 0;

    public TournamentMatchState StateOf(TournamentMatchInfo match)
    {
        var now = Constants.UTCNow;
        return match switch
        {
            { IsFinished: true } => WorthOf(match) > 0 ? TournamentMatchState.Claim : match.HasReplay ? TournamentMatchState.Replay : TournamentMatchState.OffReplay,
            _ when now < match.bet_start_date => TournamentMatchState.Next,
            { IsValid: false } => TournamentMatchState.Unknown,
            _ when now >= match.match_time => TournamentMatchState.Playing,
            _ => BetOn(match.MatchSeq) is { IsBetted: true } ? TournamentMatchState.Betted : TournamentMatchState.Betting,
        };
    }

    public void Bet(int match, int type, bool isCash, Action onEnd) => TournamentService.RequestBetting(match, type, isCash, bets =>
    {
        SetBets(bets);
        onEnd();
    });

    public void Collect(int match, Action onEnd) => TournamentService.RequestBettingReward(match, (rewards, bets) =>
    {
        SetBets(bets);
        if (rewards.Count > 0)
            UIPopupUtil.ShowRewardPopup(new CommonReward(rewards[0]), StringTable.Instance.GetItem("Tournament_RewardTitle"), StringTable.Instance.GetItem("Tournament_RewardDesc"));
        onEnd();
    });

    /// <summary>The way to the tournament lights when there is something to collect, or when the next match is over that he has bet on.</summary>
    void SetBets(List<PlayerBettingData> bets)
    {
        _bets = bets;
        NotificationManager.Tournament.Set(Data?.MatchDataList.Where(match => BetOn(match.MatchSeq) != null && (!match.IsFinished || WorthOf(match) > 0)).Min(match => (DateTime?)match.match_time));
    }

    public static void Watch(int match) => TournamentService.RequestTournamentMatchInfo(match, url => NewReplayManager.instance.LoadReplay(url));
}
