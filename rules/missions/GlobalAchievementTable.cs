namespace Rules.Missions;

/// <summary>What a record counts.</summary>
public enum eGlobalAchievementType
{
    LeagueChampion_Count,
    KOChampion_Count,
}

/// <summary>A kind of glory.</summary>
public sealed class GlobalAchievementData
{
    public int GroupID;
    public string Title = "";
    public string Desc = "";
    public string Image = "";
}

/// <summary>A record that one player of all can be the first to reach.</summary>
public sealed class GlobalAchievementDataRecord
{
    public int GroupID;
    public int ID;
    public eGlobalAchievementType Type;
    public string Desc = "";
    public int Value;
    public int PackageID;

    /// <summary>None for a record that brings only glory.</summary>
    public List<RewardItem>? Rewards => PackageID == 0 ? null : RewardTable.Instance.GetPackageItem(PackageID);
}

/// <summary>What the whole world of players achieves together.</summary>
public sealed class GlobalAchievementContainer : TableContainer
{
    [Rows("GlobalAchievement")] public List<GlobalAchievementData> items = [];
    [Rows("GlobalAchievementRecoad")] public List<GlobalAchievementDataRecord> items2 = [];
}

/// <summary>The records of the whole world, by the kind of glory that they bring.</summary>
public sealed class GlobalAchievementTable : BaseTable<int, GlobalAchievementData, GlobalAchievementContainer, GlobalAchievementTable>
{
    readonly List<GlobalAchievementData> sortedGlobalAchievementTable = [];
    readonly Dictionary<int, List<GlobalAchievementDataRecord>> GlobalAchievementRecoadTable = [];

    /// <summary>The kinds of glory, in the order of the file.</summary>
    public IReadOnlyList<GlobalAchievementData> GlobalAchievement => sortedGlobalAchievementTable;

    /// <summary>The records of one kind; none for a kind without records.</summary>
    public List<GlobalAchievementDataRecord>? GetBoxItems(int GroupID) => GlobalAchievementRecoadTable.GetValueOrDefault(GroupID);

    public GlobalAchievementDataRecord? GetGlobalAchievementReward(int GroupID, int ID) => GetBoxItems(GroupID)?.Find(row => row.ID == ID);

    public override void Release()
    {
        base.Release();
        sortedGlobalAchievementTable.Clear();
        GlobalAchievementRecoadTable.Clear();
    }

    protected override bool Build(StringBuilder message, GlobalAchievementContainer container, bool checkValidity)
    {
        foreach (var row in container.items2)
            GlobalAchievementRecoadTable.GetOrAdd(row.GroupID).Add(row);
        sortedGlobalAchievementTable.AddRange(container.items.DistinctBy(row => row.GroupID));
        return true;
    }
}

/// <summary>A record that somebody has reached, and who was the first.</summary>
public sealed class GlobalAchievementInfo
{
    [JsonAttrib] public int ID { get; set; }
    [JsonAttrib] public long member_idx { get; set; }
    [JsonAttrib] public string NAME { get; set; } = "";
    [JsonAttrib] public string NATION_ID { get; set; } = "";
    [JsonAttrib] public string THUMBNAIL_URL { get; set; } = "";
    [JsonAttrib] public int Frame_ID { get; set; }
    [JsonAttrib] public int Nick_ID { get; set; }
}

/// <summary>A record whose reward the player took.</summary>
public sealed class GlobalAchievementRewardInfo
{
    [JsonAttrib] public int ID { get; set; }
    [JsonAttrib] public DateTime submitdate { get; set; }
}
