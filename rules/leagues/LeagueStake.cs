namespace Rules.Leagues;

/// <summary>The star points that a player can win or lose in a match of the league. The screen promises by it, and the server pays.</summary>
/// <param name="Score">What he has.</param>
/// <param name="Best">The most that he ever had.</param>
/// <param name="Day">Set on the day on which matches count otherwise.</param>
public readonly record struct LeagueStake(long Score, long Best, StarPointBuffEventScalePairData? Day = null)
{
    /// <summary>Nobody falls out of the best tier that he has reached.</summary>
    public long Floor => StarpointDropProtectTable.Instance.GetDropProtectValue(Best);

    /// <summary>No further goes his tier: only a series leads on.</summary>
    public long Cap => CapOf(Score);

    /// <summary>What a defeat costs where nothing holds him. Little for beginners.</summary>
    public int Loss => -Scale(-CommonLogicFunc.GetLeagueLoss((int)Score));

    public static long CapOf(long score) => TierTable.Instance.GetLeagueUpData(TierTable.Instance.GetMyTier((int)score))?.EventScore ?? long.MaxValue;

    /// <summary>What a victory brings, if his tier goes so far. Whoever stands higher brings more.</summary>
    public int Gain(long other) => Scale(CommonLogicFunc.GetLeagueWin((int)Score, (int)other));

    /// <summary>How far so many points really take him, up or down.</summary>
    public int Move(int points) => (int)(Math.Clamp(Score + points, Math.Min(Score, Floor), Math.Max(Score, Cap)) - Score);

    int Scale(int points) => Day?.Scale(points) ?? points;
}
