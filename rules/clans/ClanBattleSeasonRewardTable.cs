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

/// <summary>What the seasons of clan battles pay. Cycles of rewards take turns.</summary>
public sealed class ClanBattleSeasonRewardTable : BaseTable<int, List<ClanBattleSeasonRewardData>, ClanBattleSeasonRewardContainer, ClanBattleSeasonRewardTable>
{
    /// <summary>The package of a rank; that of the last row for all behind it.</summary>
    public int GetClanBattleSeasonRewardData(int key, int ranking_ratio) =>
        GetClanBattleSeasonRewardDataList(key) is { Count: > 0 } rows ? (rows.Find(row => row.Ranking_Range >= ranking_ratio) ?? rows[^1]).Reward_Package_ID : 0;

    /// <summary>The best ranks first.</summary>
    public List<ClanBattleSeasonRewardData> GetClanBattleSeasonRewardDataList(int cycle) => Get(cycle) ?? [];

    protected override bool Build(StringBuilder message, ClanBattleSeasonRewardContainer container, bool checkValidity)
    {
        foreach (var cycle in container.Rewards.GroupBy(row => row.ClanBattleRewardCycle))
            Items[cycle.Key] = [.. cycle.OrderBy(row => row.Ranking_Range)];
        return Succeed(message, Items.Count);
    }
}
