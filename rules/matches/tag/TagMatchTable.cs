namespace Rules.Matches.Tag;

/// <summary>With whom a run begins whose best score lies in a range. The lower end does not belong to it.</summary>
public sealed class TagMatchData
{
    public int ModeID;
    public int MinScore;
    public int MaxScore;
    public int Order;

    /// <summary>For those whom he need not fight any more.</summary>
    public int AddScore;
}

/// <summary>A gift and the results that earn it.</summary>
public sealed class TagMatchRewardData
{
    public int ModeID;
    public string RewardType = "";
    public string RewardRank = "";
    public string RewardGuide = "";
    public int PackageID;
    public int Min;
    public int Max;

    public List<RewardItem> Rewards => RewardTable.Instance.GetPackageItem(PackageID) ?? [];
}

/// <summary>Where a mode is fought.</summary>
public sealed class TagMatchRingData
{
    public int ModeID;
    public string Ring = "";
}

/// <summary>The rules, opponents and gifts of tag matches.</summary>
public sealed class TagMatchContainer : TableContainer
{
    [Rows("MatchData")] public List<TagMatchData> TagMatchDatas = [];
    [Rows("RewardData")] public List<TagMatchRewardData> TagMatchRewardDatas = [];
    [Rows("RingData")] public List<TagMatchRingData> TagMatchRingDatas = [];
}

/// <summary>Tag matches by mode: where a run begins, what it brings, and where it is fought.</summary>
public sealed class TagMatchTable : BaseTable<int, TagMatchData, TagMatchContainer, TagMatchTable>
{
    public enum eRewardType
    {
        /// <summary>For a share of all players.</summary>
        Rank,
        TopRank,
        Play,
        Count,
    }

    public Dictionary<int, List<TagMatchData>> MatchDatas { get; private set; } = [];

    public Dictionary<int, List<TagMatchRewardData>> RewardDatas { get; private set; } = [];

    public Dictionary<int, TagMatchRingData> RingDatas { get; private set; } = [];

    public int GetBotOrder(int modeid, int score) => BandOf(modeid, score)?.Order ?? 1;

    public int GetBotAddScore(int modeid, int score) => BandOf(modeid, score)?.AddScore ?? 0;

    public List<TagMatchRewardData>? GetRewardSeason(int modeid) => RewardDatas.GetValueOrDefault(modeid);

    public IEnumerable<TagMatchRewardData> GetRewards(int modeid, eRewardType type) => (GetRewardSeason(modeid) ?? []).Where(row => row.RewardType == type.ToString());

    /// <summary>What a run with this score brings. The upper end belongs to the next gift.</summary>
    public TagMatchRewardData? GetPlayReward(int modeId, int score) => GetRewards(modeId, eRewardType.Play).FirstOrDefault(row => row.Min <= score && score < row.Max);

    /// <summary>What a rank brings at the end: first the best, then shares of all players.</summary>
    public TagMatchRewardData? GetRankReward(int modeid, int rank, int total)
    {
        var percent = total > 0 ? (float)rank / total * 100 : 0;
        return GetRewards(modeid, eRewardType.TopRank).FirstOrDefault(row => row.Min < rank && rank <= row.Max)
            ?? GetRewards(modeid, eRewardType.Rank).FirstOrDefault(row => row.Min < percent && percent <= row.Max);
    }

    protected override bool Build(StringBuilder message, TagMatchContainer container, bool checkValidity)
    {
        MatchDatas = container.TagMatchDatas.GroupBy(row => row.ModeID).ToDictionary(mode => mode.Key, mode => mode.ToList());
        RewardDatas = container.TagMatchRewardDatas.GroupBy(row => row.ModeID).ToDictionary(mode => mode.Key, mode => mode.ToList());
        RingDatas = container.TagMatchRingDatas.GroupBy(row => row.ModeID).ToDictionary(mode => mode.Key, mode => mode.Last());
        return Succeed(message, container.TagMatchRewardDatas.Count);
    }

    TagMatchData? BandOf(int modeid, int score) => MatchDatas.GetValueOrDefault(modeid)?.Find(row => row.MinScore < score && score <= row.MaxScore);
}
