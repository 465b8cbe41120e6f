namespace Rules.Clans;

/// <summary>A pool of clans that may meet.</summary>
public sealed class ClanBattleMatchingData
{
    public int matchPoolIndex;
    [Column("matchPoolSize")] public int match_pool_size;
    [Column("minMatchPoolGrade")] public int minMatch_pool_grade;
    [Column("maxMatchPoolGrade")] public int maxMatch_pool_grade;
    [Column("waitingTimeSec")] public int watingTime_Sec;
    [Column("OnOffSwitch")] public bool onoff_switch;
    public int ClanBattleModeNumber;
}

/// <summary>Which clans meet.</summary>
public sealed class ClanBattleMatchingContainer : TableContainer
{
    [Rows("ClanBattleMatchingPoolConditionData")] public List<ClanBattleMatchingData> MatchingData = [];
}
