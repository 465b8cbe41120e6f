namespace Rules.Clans;

/// <summary>What the clans up to a rank get at the end of a season.</summary>
public sealed class ClanBattleSeasonRewardData
{
    public int ClanBattleRewardCycle;
    [Column("RankingRange")] public int Ranking_Range;
    [Column("RewardPackageID")] public int Reward_Package_ID;
}

/// <summary>What a season of clan battles pays.</summary>
public sealed class ClanBattleSeasonRewardContainer : TableContainer
{
    [Rows("ClanBattleSeasonReward")] public List<ClanBattleSeasonRewardData> Rewards = [];
}
