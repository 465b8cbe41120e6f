namespace Rules.Leagues;

/// <summary>A grade, and the star points at which it begins.</summary>
public sealed class DivisionLeagueGrade
{
    public int DivisionGrade;
    public int StartScore;
    public string Image = "";
    public int RankPercentage;
    public int MatchRewardAmount;
    public int RewardCondition;
}

/// <summary>What the players up to a rank of a grade get in a week of the cycle.</summary>
public sealed class DivisionLeagueReward
{
    public int RewardCycle;
    public int DivisionGrade;
    public int RewardRange;
    public int RewardPackageID;
}

/// <summary>The star points that are left of so many when a season begins. The end no longer belongs to it.</summary>
public sealed class StarpointReset
{
    public int StartScore;
    public int EndScore;
    public int ResetScore;
}

/// <summary>The divisions of the league, their ranks and gifts.</summary>
public sealed class DivisionLeagueContainer : TableContainer
{
    [Rows("DivisionLeagueCreate")] public List<DivisionLeagueGrade> DivisionGrade = [];
    [Rows("DivisionLeagueReward")] public List<DivisionLeagueReward> DivisionReward = [];
    public List<StarpointReset> StarpointResetData = [];
    [Rows("OldStarpointResetData")] public List<StarpointReset> StarpointResetDataOld = [];
}
