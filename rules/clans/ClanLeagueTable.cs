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
}

/// <summary>The leagues of the clans.</summary>
[XmlOption(Invalid)]
public sealed class ClanLeagueContainer : TableContainer
{
    [Rows("ClanLeagueCreate")] public List<ClanLeagueGrade> DivisionGrade = [];
    [Rows("ClanLeagueReward")] public List<ClanLeagueReward> DivisionReward = [];
}
