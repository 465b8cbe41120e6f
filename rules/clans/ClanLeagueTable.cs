namespace Rules.Clans;

/// <summary>A grade, and the score at which it begins.</summary>
public sealed class ClanLeagueGrade
{
    public int DivisionGrade;
    public int StartScore;
}

/// <summary>What a grade pays in a week, by the rank in it.</summary>
public sealed class ClanLeagueReward
{
    public int RewardCycle;
    public int DivisionGrade;
    public int RewardRange;
    public int InnerRange;

    // Type, id and amount of up to three gifts; the type N is none.
    [Column("Reward_Type_1st")] public string RewardType_1 = "";
    [Column("Reward_ID_1st")] public int RewardID_1;
    [Column("Reward_Count_1st")] public int RewardValue_1;
    [Column("Reward_Type_2nd")] public string RewardType_2 = "";
    [Column("Reward_ID_2nd")] public int RewardID_2;
    [Column("Reward_Count_2nd")] public int RewardValue_2;
    [Column("Reward_Type_3rd")] public string RewardType_3 = "";
    [Column("Reward_ID_3rd")] public int RewardID_3;
    [Column("Reward_Count_3rd")] public int RewardValue_3;

    public List<RewardItem> REWARDS =>
    [
        .. new RewardItem[] { new(RewardType_1, RewardID_1, RewardValue_1), new(RewardType_2, RewardID_2, RewardValue_2), new(RewardType_3, RewardID_3, RewardValue_3) }
            .Where(reward => reward.TYPE is not ("" or RewardTypes.REWARD_NONE)),
    ];
}

/// <summary>The league of the clans: a division each for the weak and the strong.</summary>
public sealed class ClanLeagueContainer : TableContainer
{
    [Rows("ClanLeagueCreate")] public List<ClanLeagueGrade> DivisionGrade = [];
    [Rows("ClanLeagueReward")] public List<ClanLeagueReward> DivisionReward = [];
}

/// <summary>In which division a clan is, and what its place there brings each member.</summary>
public sealed class ClanLeagueTable : BaseTable<int, ClanLeagueGrade, ClanLeagueContainer, ClanLeagueTable>
{
    List<ClanLeagueGrade> sortedGrades = [];
    ILookup<(int Division, int Cycle), ClanLeagueReward> rewardTable = Array.Empty<ClanLeagueReward>().ToLookup(static _ => (0, 0));

    public IEnumerable<ClanLeagueReward> Rewards => rewardTable.SelectMany(rows => rows);

    /// <summary>Weeks until the same rewards come again.</summary>
    public int MAX_REWARD_CYCLE { get; private set; }

    /// <summary>The division of a score; the lowest one below all.</summary>
    public ClanLeagueGrade? GetDivisionGrade(int score) => sortedGrades.FindLast(grade => grade.StartScore <= score) ?? sortedGrades.FirstOrDefault();

    /// <summary>What a week brings a member. Each row pays the clans down to its rank, and of each clan the members down to its inner one.</summary>
    public List<RewardItem> GetRewardItem(int week_idx, int division, int rank, int innerRank)
    {
        var rows = rewardTable[(division, MAX_REWARD_CYCLE == 0 ? week_idx : (week_idx - 1) % MAX_REWARD_CYCLE + 1)];
        var band = rows.Where(row => row.RewardRange >= rank).GroupBy(row => row.RewardRange).MinBy(group => group.Key);
        return band?.Where(row => row.InnerRange >= innerRank).MinBy(row => row.InnerRange)?.REWARDS ?? [];
    }

    /// <summary>All clans begin anew in this week.</summary>
    public bool isRankingReset(int week_idx)
    {
        var cycle = (int)ConstantTable.Instance[ConstantsType.divisionResetCycle];
        return cycle == 0 ? week_idx == 1 : (week_idx - 1) % cycle == 0;
    }

    public override void Release()
    {
        base.Release();
        (sortedGrades, MAX_REWARD_CYCLE) = ([], 0);
        rewardTable = Array.Empty<ClanLeagueReward>().ToLookup(static _ => (0, 0));
    }

    protected override bool Build(StringBuilder message, ClanLeagueContainer container, bool checkValidity)
    {
        sortedGrades = [.. container.DivisionGrade.OrderBy(row => row.StartScore)];
        rewardTable = container.DivisionReward.ToLookup(row => (row.DivisionGrade, row.RewardCycle));
        MAX_REWARD_CYCLE = container.DivisionReward.Select(row => row.RewardCycle).DefaultIfEmpty().Max();
        return AddRows(message, container.DivisionGrade, row => row.DivisionGrade);
    }
}
