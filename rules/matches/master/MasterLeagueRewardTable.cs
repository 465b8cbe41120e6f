namespace Rules.Matches.Master;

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

/// <summary>What attacks pay, and what a season's best get.</summary>
public sealed class MasterLeagueRewardTable : BaseTable<int, MasterLeagueGameTargetAttackRewardData, MasterLeagueRewardContainer, MasterLeagueRewardTable>
{
    /// <summary>Each row goes on where the one before ends.</summary>
    public List<MasterLeagueSeasonEndRankerRewardData> MasterLeagueSeasonEndRankerRewardDataList { get; private set; } = [];

    /// <summary>None for places that get nothing.</summary>
    public MasterLeagueSeasonEndRankerRewardData? GetRankerReward(int rank) => MasterLeagueSeasonEndRankerRewardDataList.Find(row => rank <= row.RankRange);

    public override void Release()
    {
        base.Release();
        MasterLeagueSeasonEndRankerRewardDataList = [];
    }

    protected override bool Build(StringBuilder message, MasterLeagueRewardContainer container, bool checkValidity)
    {
        MasterLeagueSeasonEndRankerRewardDataList = container.SeasonEndRankerRewards;
        return AddRows(message, container.TargetAttackRewards, row => row.TargetAttackRewardID);
    }
}
