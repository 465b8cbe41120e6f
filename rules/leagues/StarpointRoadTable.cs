namespace Rules.Leagues;

/// <summary>A spot of the road. An id of 0 stands for nothing. During an event the server sends its own.</summary>
public sealed class StarpointSpotData
{
    [JsonAttrib(Name = "STARPOINT_SPOT_ID")] [Column("StarpointSpotID")] public int SpotID;
    [JsonAttrib(Name = "SPOT_STARPOINT")] public int SpotStarpoint;

    /// <summary>Width of the road behind the spot.</summary>
    [JsonAttrib(Name = "VISUAL_GAGE_SIZE")] [Column("VisualGageSize")] public int VisaulGageSize;
    [JsonAttrib(Name = "LEAGUE_INFO_ID")] [Column("LeagueInfoID")] public int leagueInfoID;
    [JsonAttrib(Name = "REWARD_INFO_ID_LIST")] [Column("RewardInfoID")] public List<int> RewardInfoIDList = [];
    [JsonAttrib(Name = "CONTENT_UNLOCK_INFO_ID")] [Column("ContentUnlockInfoID")] public int ContentUnlockInofID;
}

/// <summary>The tier that begins at a spot.</summary>
public sealed class LeagueInfoData
{
    public int LeagueInfoID;
    [Column("SpotItemImg")] public string SpotItemImage = "";
    [Column("SpotItemSubImg")] public string SpotItemSubImage = "";
    public string SpotItemName = "";
    public string TooltipString = "";
}

/// <summary>What a spot opens.</summary>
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

/// <summary>One of the things that a spot opens.</summary>
public sealed record UnlockContentsData(string UnlockContentsImage, string UnlockContentsName, string UnlockContentsDesc);

/// <summary>A gift at a spot.</summary>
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

/// <summary>Which things of a spot come first.</summary>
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

/// <summary>The road along the star points: where its spots stand, and what waits there.</summary>
public sealed class StarpointRoadTable : BaseTable<int, StarpointSpotData, StarpointRoadContainer, StarpointRoadTable>
{
    /// <summary>The spots by their ids, in the order of the road.</summary>
    public Dictionary<int, StarpointSpotData> StarPointRoadSpotData => Items;

    public Dictionary<int, RewardInfoData> RewardInfoData { get; } = [];

    /// <summary>The tiers that begin on the way.</summary>
    public Dictionary<int, LeagueInfoData> LeagueInfoData { get; } = [];

    public Dictionary<int, ContentUnlockInfoData> ContentUnlockInfoData { get; } = [];

    public Dictionary<int, SpotItemOrderData> SpotItemOrderData { get; } = [];

    public StarpointSpotData? GetSpotData(int spot_id) => Get(spot_id);

    /// <summary>The last spot that so many star points reach; the first one for whoever has reached none.</summary>
    public StarpointSpotData? GetCurrentMyStarpointRoadSpotData(long myStarPoint) =>
        Items.Values.LastOrDefault(spot => spot.SpotStarpoint <= myStarPoint) ?? Items.Values.FirstOrDefault();

    /// <summary>The tier that begins at so many star points.</summary>
    public LeagueInfoData? GetLeagueInfoData(int starpointSpot) => LeagueInfoData.GetValueOrDefault(GetStarpointRoadSpotData(starpointSpot)?.leagueInfoID ?? 0);

    /// <summary>What opens there.</summary>
    public ContentUnlockInfoData? GetContentUnlockInfoData(int starpointSpot) =>
        ContentUnlockInfoData.GetValueOrDefault(GetStarpointRoadSpotData(starpointSpot)?.ContentUnlockInofID ?? 0);

    StarpointSpotData? GetStarpointRoadSpotData(int starpointSpot) => Items.Values.FirstOrDefault(spot => spot.SpotStarpoint == starpointSpot);

    public RewardInfoData? GetRewardInfoData(int reward_info_id) => RewardInfoData.GetValueOrDefault(reward_info_id);

    /// <summary>All that the row opens.</summary>
    public List<UnlockContentsData> GetUnlockContentsDataList(int contentUnlockInfoID) =>
        ContentUnlockInfoData.GetValueOrDefault(contentUnlockInfoID) is { } row
            ? [.. row.UnlockContImg.Select((image, i) => new UnlockContentsData(image, row.UnlockContName[i], row.UnlockContDesc[i]))]
            : [];

    /// <summary>0 for a kind that has no place of its own.</summary>
    public int GetSpotItemOrder(int spotItemType) => SpotItemOrderData.GetValueOrDefault(spotItemType)?.Order ?? 0;

    public override void Release()
    {
        base.Release();
        RewardInfoData.Clear();
        LeagueInfoData.Clear();
        ContentUnlockInfoData.Clear();
        SpotItemOrderData.Clear();
    }

    protected override bool Build(StringBuilder message, StarpointRoadContainer container, bool checkValidity) =>
        AddAll(message, LeagueInfoData, container.LeagueInfoDataList, row => row.LeagueInfoID)
        && AddAll(message, ContentUnlockInfoData, container.ContentUnlockInfoDataList, row => row.ContentUnlockInfoID)
        && AddAll(message, RewardInfoData, container.RewardInfoDataList, row => row.RewardInfoID)
        && AddAll(message, SpotItemOrderData, container.SpotItemOrderDataList, row => row.SpotItemType)
        && AddRows(message, container.StarPointSpotDataList.OrderBy(spot => spot.SpotStarpoint), row => row.SpotID);

    bool AddAll<T>(StringBuilder message, Dictionary<int, T> rows, List<T> read, Func<T, int> id)
    {
        foreach (var row in read)
            if (!rows.TryAdd(id(row), row))
                return Fail(message, $"ID : {id(row)} is Conflicts!");
        return true;
    }
}
