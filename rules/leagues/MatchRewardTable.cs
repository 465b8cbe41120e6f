namespace Rules.Leagues;

/// <summary>From a level or number of star points on: the groups that a gift is drawn from, and how likely each is.</summary>
public sealed class MatchRewardGroup
{
    [Column("LV_ID")] public int RewardID;
    [Column("GROUP_ID_1")] public int RewardGroupID_1;
    [Column("GROUP_RATE_1")] public int RewardGroupRate_1;
    [Column("GROUP_ID_2")] public int RewardGroupID_2;
    [Column("GROUP_RATE_2")] public int RewardGroupRate_2;
    [Column("GROUP_ID_3")] public int RewardGroupID_3;
    [Column("GROUP_RATE_3")] public int RewardGroupRate_3;

    /// <summary>The groups of things, and how likely each is.</summary>
    public IEnumerable<(int ID, int Rate)> RewardGroups =>
        new[] { (RewardGroupID_1, RewardGroupRate_1), (RewardGroupID_2, RewardGroupRate_2), (RewardGroupID_3, RewardGroupRate_3) }.Where(group => group.Item1 > 0);
}

/// <summary>A gift of a group, and what a player gets who can't take it.</summary>
public sealed class MatchRewardItemGroup
{
    [Column("GROUP_ID")] public int GroupID;
    [Column("ITEM_KIND")] public string RewardType = "";
    [Column("ITEM_ID")] public int RewardID;
    [Column("ITME_VALUE")] public int RewardValue;
    [Column("ITEM_RATE")] public int RewardRate;
    public string AlternateItemKind = "";
    public int AlternateID;
    public int AlternateValue;

    public RewardItem ToRewardItem() => new(RewardType, RewardID, RewardValue);

    /// <summary>For whoever has the gift already.</summary>
    public RewardItem? ToAlternate() => AlternateItemKind.Length > 0 ? new(AlternateItemKind, AlternateID, AlternateValue) : null;
}

/// <summary>What a match pays.</summary>
public sealed class MatchRewardContainer : TableContainer
{
    public List<MatchRewardGroup> RewardGroup = [];
    public List<MatchRewardItemGroup> RewardItemGroup = [];
}

/// <summary>What the boxes of a match's first victory may hold, by how hard it is.</summary>
public sealed class MatchRewardTable : BaseTable<int, MatchRewardGroup, MatchRewardContainer, MatchRewardTable>
{
    /// <summary>The gifts by their groups.</summary>
    public Dictionary<int, List<MatchRewardItemGroup>> RewardItemGroup { get; } = [];

    /// <summary>The greatest key that a match reaches; 0 below all.</summary>
    public int GetRewardIndex(int trophy) => Items.Keys.Where(from => from <= trophy).DefaultIfEmpty().Max();

    /// <summary>The best that can be in there, the rarest first; none without a row.</summary>
    public List<MatchRewardItemGroup>? GetAcquireReward(int id) =>
        Get(id) is { } row && RewardItemGroup.TryGetValue(row.RewardGroups.OrderBy(group => group.Rate).FirstOrDefault().ID, out var gifts) ? [.. gifts.OrderBy(gift => gift.RewardRate)] : null;

    public override void Release()
    {
        base.Release();
        RewardItemGroup.Clear();
    }

    protected override bool Build(StringBuilder message, MatchRewardContainer container, bool checkValidity)
    {
        foreach (var gifts in container.RewardItemGroup.GroupBy(gift => gift.GroupID))
            RewardItemGroup[gifts.Key] = [.. gifts];
        return AddRows(message, container.RewardGroup, row => row.RewardID);
    }
}
