namespace Rules.Leagues;

/// <summary>What an attack pays when it is won, and when it is lost.</summary>
public sealed class MasterLeagueGameTargetAttackRewardData
{
    public int TargetAttackRewardID;
    [Column("Set_PackageIDForSuccess")] public int PackageIDForSuccess;
    [Column("Set_PackageIDForFailure")] public int PackageIDForFailure;
}

/// <summary>What the players up to a rank get after a season.</summary>
public sealed class MasterLeagueSeasonEndRankerRewardData
{
    public int RankRange;
    [Column("Set_PackageID")] public int PackageID;
}

/// <summary>What the master league pays.</summary>
public sealed class MasterLeagueRewardContainer : TableContainer
{
    [Rows("MasterLeagueGameTargetAttackRewardData")] public List<MasterLeagueGameTargetAttackRewardData> TargetAttackRewards = [];
    [Rows("MasterLeagueSeasonEndRankerRewardData")] public List<MasterLeagueSeasonEndRankerRewardData> SeasonEndRankerRewards = [];
}
