namespace Rules.Leagues;

/// <summary>A match of the tournament, what bets on it cost, and where it is fought.</summary>
public sealed class TournamentMatchData
{
    public int MatchID;
    public string TitleString = "";
    public int BettingWin;
    public int Betting1RWin;
    public int Betting2RWin;
    public int Betting3RWin;
    public string RingBackground = "";
    public string RingScene = "";
}

/// <summary>The times and bets of the daily tournament.</summary>
public sealed class TournamentMatchContainer : TableContainer
{
    [Rows("TournamentMatch")] public List<TournamentMatchData> Matches = [];
}
