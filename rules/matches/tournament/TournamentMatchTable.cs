namespace Rules.Matches.Tournament;

/// <summary>A match of the tournament, what bets on it cost, and where it is fought.</summary>
public sealed class TournamentMatchData
{
    public int MatchID;
    public string TitleString = "";

    /// <summary>Gold on a side, and on the round in which it wins.</summary>
    public int BettingWin;
    public int Betting1RWin;
    public int Betting2RWin;
    public int Betting3RWin;
    public string RingBackground = "";
    public string RingScene = "";

    /// <summary>The prices of all bets in it; on whom is the same.</summary>
    public int GetBettingCost(BettingFlag type) =>
        (type.HasFlag(BettingFlag.Win) ? BettingWin : 0) + (type.HasFlag(BettingFlag.Round1) ? Betting1RWin : 0)
            + (type.HasFlag(BettingFlag.Round2) ? Betting2RWin : 0) + (type.HasFlag(BettingFlag.Round3) ? Betting3RWin : 0);
}

/// <summary>The matches of the daily tournament.</summary>
public sealed class TournamentMatchContainer : TableContainer
{
    [Rows("TournamentMatch")] public List<TournamentMatchData> Matches = [];
}

/// <summary>The matches of the daily tournament by their numbers.</summary>
public sealed class TournamentMatchTable : BaseTable<int, TournamentMatchData, TournamentMatchContainer, TournamentMatchTable>
{
    public TournamentMatchData? GetTournamentData(int id) => Get(id);

    public int GetBettingCost(int matchId, BettingFlag type) => Get(matchId)?.GetBettingCost(type) ?? 0;

    protected override bool Build(StringBuilder message, TournamentMatchContainer container, bool checkValidity) => AddRows(message, container.Matches, row => row.MatchID);
}
