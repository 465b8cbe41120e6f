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
}

/// <summary>What the whole world of players achieves together.</summary>
public sealed class GlobalAchievementContainer : TableContainer
{
    [Rows("GlobalAchievement")] public List<GlobalAchievementData> items = [];
    [Rows("GlobalAchievementRecoad")] public List<GlobalAchievementDataRecord> items2 = [];
}

/// <summary>The records of the whole world by their numbers.</summary>
public sealed class GlobalAchievementTable : BaseTable<int, GlobalAchievementDataRecord, GlobalAchievementContainer, GlobalAchievementTable>
{
    /// <summary>The kinds of glory.</summary>
    public List<GlobalAchievementData> GlobalAchievement { get; } = [];

    public override void Release()
    {
        base.Release();
        GlobalAchievement.Clear();
    }

    protected override bool Build(StringBuilder message, GlobalAchievementContainer container, bool checkValidity)
    {
        GlobalAchievement.AddRange(container.items.DistinctBy(row => row.GroupID));
        return AddRows(message, container.items2, row => row.ID);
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
