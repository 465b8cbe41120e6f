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

    /// <summary>The part that stays, as well, of what a player has beyond the start.</summary>
    public double Kept;
}

/// <summary>The divisions of the league, their ranks and gifts.</summary>
public sealed class DivisionLeagueContainer : TableContainer
{
    [Rows("DivisionLeagueCreate")] public List<DivisionLeagueGrade> DivisionGrade = [];
    [Rows("DivisionLeagueReward")] public List<DivisionLeagueReward> DivisionReward = [];
    public List<StarpointReset> StarpointResetData = [];
}

/// <summary>The grades of the league, and what a place brings at the end of a week.</summary>
public sealed class DivisionLeagueTable : BaseTable<int, DivisionLeagueGrade, DivisionLeagueContainer, DivisionLeagueTable>
{
    List<DivisionLeagueGrade> sortedGrades = [];
    ILookup<(int Division, int Cycle), DivisionLeagueReward> rewardTable = Array.Empty<DivisionLeagueReward>().ToLookup(static _ => (0, 0));

    public List<StarpointReset> StarpointResetList { get; private set; } = [];

    /// <summary>Weeks until the same rewards come again.</summary>
    public int MAX_REWARD_CYCLE { get; private set; }

    /// <summary>The grade of a score; the lowest one below all.</summary>
    public DivisionLeagueGrade? GetDivisionGrade(int score) => sortedGrades.FindLast(grade => grade.StartScore <= score) ?? sortedGrades.FirstOrDefault();

    /// <summary>A place pays whoever has fought for it often enough.</summary>
    public bool IsPaid(DivisionRankingProfileData player) => player.PLAYCOUNT >= (GetDivisionGrade((int)player.SCORE)?.RewardCondition ?? 0);

    /// <summary>The rows of a grade in a week of the cycle, the best ranks first.</summary>
    public List<DivisionLeagueReward> GetRewards(int division, int cycle) => [.. rewardTable[(division, cycle)]];

    /// <summary>What a rank brings in a week of the league. Each row pays the ranks down to its own.</summary>
    public List<RewardItem>? GetRewardItem(int week_idx, int division, int rank)
    {
        if (MAX_REWARD_CYCLE < 1)
            return null;

        var row = rewardTable[(division, (week_idx - 1) % MAX_REWARD_CYCLE + 1)].FirstOrDefault(row => row.RewardRange >= rank);
        return row != null ? RewardTable.Instance.GetPackageItem(row.RewardPackageID) ?? [] : [];
    }

    /// <summary>A new season of star points begins in this week.</summary>
    public bool isRankingReset(int week_idx)
    {
        var cycle = (int)ConstantTable.Instance[ConstantsType.divisionResetCycle];
        return cycle == 0 ? week_idx == 1 : (week_idx - 1) % cycle == 0;
    }

    /// <summary>Star points with which a player goes into a new season; 0 for those who keep theirs.</summary>
    public int GetResetScore(int lastscores) => StarpointResetList.Find(row => row.StartScore <= lastscores && lastscores < row.EndScore) is { } row
        ? row.ResetScore + (int)(row.Kept * (lastscores - row.StartScore)) : 0;

    /// <summary>Nobody falls below the floor of his best score.</summary>
    public int GetProtectScore(long bestScore, long currentScore) => (int)Math.Max(currentScore, StarpointDropProtectTable.Instance.GetDropProtectValue(bestScore));

    public override void Release()
    {
        base.Release();
        (sortedGrades, StarpointResetList, MAX_REWARD_CYCLE) = ([], [], 0);
        rewardTable = Array.Empty<DivisionLeagueReward>().ToLookup(static _ => (0, 0));
    }

    protected override bool Build(StringBuilder message, DivisionLeagueContainer container, bool checkValidity)
    {
        sortedGrades = [.. container.DivisionGrade.OrderBy(row => row.StartScore)];
        rewardTable = container.DivisionReward.OrderBy(row => row.RewardRange).ToLookup(row => (row.DivisionGrade, row.RewardCycle));
        StarpointResetList = [.. container.StarpointResetData];
        MAX_REWARD_CYCLE = GetMaxRewardCycle(container.DivisionReward);
        return AddRows(message, container.DivisionGrade, row => row.DivisionGrade);
    }

    static int GetMaxRewardCycle(List<DivisionLeagueReward> rewards) => rewards.Select(row => row.RewardCycle).DefaultIfEmpty().Max();
}
