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
