namespace Rules.Clans;

/// <summary>What a battle in a pool pays by its end, and for having been there.</summary>
public sealed class ClanBattleRewardData
{
    [Column("matchPoolIndex")] public int matchPool_Index;

    /// <summary>0 for a victory, 1 for a defeat, 2 for a draw.</summary>
    [Column("ClanBattleResult")] public int ClanBattle_Result;
    [Column("ClanBattleRewardValue")] public int ClanBattle_RewardValue;
    [Column("ClanBattleParticipationRewardValue")] public int ClanBattle_Participation_RewardValue;
}

/// <summary>What a clan battle pays.</summary>
public sealed class ClanBattleRewardContainer : TableContainer
{
    [Rows("ClanBattleReward")] public List<ClanBattleRewardData> Rewards = [];
}

/// <summary>The coins of a clan battle.</summary>
public sealed class ClanBattleRewardTable : BaseTable<int, List<ClanBattleRewardData>, ClanBattleRewardContainer, ClanBattleRewardTable>
{
    public List<ClanBattleRewardData>? GetRewardData_ByMatchPool_Index(int key) => Get(key);

    protected override bool Build(StringBuilder message, ClanBattleRewardContainer container, bool checkValidity)
    {
        foreach (var pool in container.Rewards.GroupBy(row => row.matchPool_Index))
            Items[pool.Key] = [.. pool];
        return Succeed(message, Items.Count);
    }
}
