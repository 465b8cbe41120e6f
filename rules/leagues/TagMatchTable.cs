namespace Rules.Leagues;

/// <summary>The opponents for the scores of a range. The lower end does not belong to it.</summary>
public sealed class TagMatchData
{
    public int ModeID;
    public int MinScore;
    public int MaxScore;
    public int Order;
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

/// <summary>The gifts of tag matches, by mode.</summary>
public sealed class TagMatchTable : BaseTable<int, List<TagMatchRewardData>, TagMatchContainer, TagMatchTable>
{
    /// <summary>What playing brings whose best score is so high. The upper end belongs to the next gift.</summary>
    public TagMatchRewardData? GetPlayReward(int modeId, int score) => Get(modeId)?.Find(row => row.RewardType == "Play" && row.Min <= score && score < row.Max);

    protected override bool Build(StringBuilder message, TagMatchContainer container, bool checkValidity)
    {
        foreach (var mode in container.TagMatchRewardDatas.GroupBy(row => row.ModeID))
            Items[mode.Key] = [.. mode];
        return Succeed(message, Items.Count);
    }
}
