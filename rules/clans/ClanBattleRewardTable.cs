namespace Rules.Clans;

/// <summary>What a battle in a pool pays by its end, and for having been there.</summary>
public sealed class ClanBattleRewardData
{
    [Column("matchPoolIndex")] public int matchPool_Index;
    [Column("ClanBattleResult")] public int ClanBattle_Result;
    [Column("ClanBattleRewardValue")] public int ClanBattle_RewardValue;
    [Column("ClanBattleParticipationRewardValue")] public int ClanBattle_Participation_RewardValue;
}

/// <summary>What a clan battle pays.</summary>
public sealed class ClanBattleRewardContainer : TableContainer
{
    [Rows("ClanBattleReward")] public List<ClanBattleRewardData> Rewards = [];
}
