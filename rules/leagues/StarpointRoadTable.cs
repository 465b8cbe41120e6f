namespace Rules.Leagues;

/// <summary>A station of the road. An id of 0 stands for nothing.</summary>
public sealed class StarpointSpotData
{
    [Column("StarpointSpotID")] public int SpotID;
    public int SpotStarpoint;
    [Column("VisualGageSize")] public int VisaulGageSize;
    [Column("LeagueInfoID")] public int leagueInfoID;
    [Column("RewardInfoID")] public List<int> RewardInfoIDList = [];
    [Column("ContentUnlockInfoID")] public int ContentUnlockInofID;
}

/// <summary>A badge beside the road.</summary>
public sealed class LeagueInfoData
{
    public int LeagueInfoID;
    [Column("SpotItemImg")] public string SpotItemImage = "";
    [Column("SpotItemSubImg")] public string SpotItemSubImage = "";
    public string SpotItemName = "";
    public string TooltipString = "";
}

/// <summary>What a station opens.</summary>
public sealed class ContentUnlockInfoData
{
    public int ContentUnlockInfoID;
    [Column("SpotItemImg")] public string SpotItemImage = "";
    [Column("SpotItemSubImg")] public string SpotItemSubImage = "";
    public string SpotItemName = "";
    public List<string> UnlockContImg = [];
    public List<string> UnlockContName = [];
    public List<string> UnlockContDesc = [];
}

/// <summary>A gift at a station.</summary>
public sealed class RewardInfoData
{
    public int RewardInfoID;
    [Column("SpotItemType")] public int Rewardkind;
    public string SpotItemImg = "";
    public string SpotItemSubImg = "";
    public string SpotItemName = "";
    public int RewardPackageID;
    public string RewardGuideNPC = "";
}

/// <summary>Which gifts of a station come first.</summary>
public sealed class SpotItemOrderData
{
    public int SpotItemType;
    public int Order;
}

/// <summary>The stations of the star-point road and their gifts.</summary>
public sealed class StarpointRoadContainer : TableContainer
{
    [Rows("StarpointSpotData")] public List<StarpointSpotData> StarPointSpotDataList = [];
    [Rows("LeagueInfoData")] public List<LeagueInfoData> LeagueInfoDataList = [];
    [Rows("ContentUnlockInfoData")] public List<ContentUnlockInfoData> ContentUnlockInfoDataList = [];
    [Rows("RewardInfoData")] public List<RewardInfoData> RewardInfoDataList = [];
    [Rows("SpotItemOrderData")] public List<SpotItemOrderData> SpotItemOrderDataList = [];
}

/// <summary>The road along the star points: where its stations stand, and what waits there.</summary>
public sealed class StarpointRoadTable : BaseTable<int, StarpointSpotData, StarpointRoadContainer, StarpointRoadTable>
{
    /// <summary>The stations by their ids, in the order of the road.</summary>
    public Dictionary<int, StarpointSpotData> StarPointRoadSpotData => Items;

    public Dictionary<int, RewardInfoData> RewardInfoData { get; } = [];

    /// <summary>The tiers that begin on the way.</summary>
    public Dictionary<int, LeagueInfoData> LeagueInfoData { get; } = [];

    public StarpointSpotData? GetSpotData(int spot_id) => Get(spot_id);

    public RewardInfoData? GetRewardInfoData(int reward_info_id) => RewardInfoData.GetValueOrDefault(reward_info_id);

    public override void Release()
    {
        base.Release();
        RewardInfoData.Clear();
        LeagueInfoData.Clear();
    }

    protected override bool Build(StringBuilder message, StarpointRoadContainer container, bool checkValidity)
    {
        foreach (var row in container.RewardInfoDataList)
        {
            if (!RewardInfoData.TryAdd(row.RewardInfoID, row))
                return Fail(message, $"ID : {row.RewardInfoID} is Conflicts!");
        }

        foreach (var row in container.LeagueInfoDataList)
            LeagueInfoData[row.LeagueInfoID] = row;
        return AddRows(message, container.StarPointSpotDataList.OrderBy(spot => spot.SpotStarpoint), row => row.SpotID);
    }
}
