namespace Rules.Clans;

/// <summary>A pool of clans that may meet.</summary>
public sealed class ClanBattleMatchingData
{
    public int matchPoolIndex;
    [Column("matchPoolSize")] public int match_pool_size;

    // The mean tier of those who fight.
    [Column("minMatchPoolGrade")] public int minMatch_pool_grade;
    [Column("maxMatchPoolGrade")] public int maxMatch_pool_grade;

    /// <summary>How long a clan waits there for another one.</summary>
    [Column("waitingTimeSec")] public int watingTime_Sec;
    [Column("OnOffSwitch")] public bool onoff_switch;

    /// <summary>How many fight on each side.</summary>
    public int ClanBattleModeNumber;
}

/// <summary>Which clans meet.</summary>
public sealed class ClanBattleMatchingContainer : TableContainer
{
    [Rows("ClanBattleMatchingPoolConditionData")] public List<ClanBattleMatchingData> MatchingData = [];
}

/// <summary>The pools in which clans wait for each other.</summary>
public sealed class ClanBattleMatchingTable : BaseTable<int, ClanBattleMatchingData, ClanBattleMatchingContainer, ClanBattleMatchingTable>
{
    /// <summary>The pool of a tier; none when no open one takes it.</summary>
    public ClanBattleMatchingData? GetMin_poolGrade(int value, int modememberindex) => Items.Values.Where(row =>
        row.onoff_switch && row.ClanBattleModeNumber == modememberindex && value >= row.minMatch_pool_grade && value <= row.maxMatch_pool_grade).MinBy(row => row.minMatch_pool_grade);

    protected override bool Build(StringBuilder message, ClanBattleMatchingContainer container, bool checkValidity) => AddRows(message, container.MatchingData, row => row.matchPoolIndex);
}
