namespace Rules.Training;

/// <summary>The side that a form is for.</summary>
public enum SparringBuffType
{
    None,
    Attack,
    Defense,
}

/// <summary>The forms that a boxer of some level may come into.</summary>
public sealed class SPRBuffGroupSelect
{
    public int ListID;
    public int Target;
    public int GymStatsRangeMin;
    public int GymStatsRangeMax;
    public int Set_SPRBuffGroupID;
    public int Total_Rate;
}

/// <summary>A form, and the skill that it gives.</summary>
public sealed class SPRBuffGroup
{
    public int SPRBuffID;
    public int SPRBuffGroupID;
    public int BuffSkillID;
    public int Rate;
    public int WeightRate;
    public string ImgIcon = "";
    [Column("ApplyMode")] public List<int> ApplyModeList = [];
    public string StringTitle = "";
    [Column("FactorTitle")] public List<string> FactorTitleList = [];
    public string StringDesc = "";
    [Column("FactorDesc")] public List<string> FactorDescList = [];
}

/// <summary>A heading of the guide to the forms.</summary>
public sealed class SPRBuffGuideGroup
{
    public int GuideGroupID;
    public int Target;
    public string ImgIcon = "";
    public string StringName = "";
    public string StringDesc = "";
    public string StringDisplayValue = "";
    [Column("FactorName")] public List<string> FactorNameList = [];
    [Column("FactorDesc")] public List<string> FactorDescList = [];
    [Column("FactorDisplayValue")] public List<string> FactorDisplayValueList = [];
}

/// <summary>A line below a heading.</summary>
public sealed class SPRBuffGuideList
{
    public int GuideGroupID;
    public string StringGymStatsRange = "";
    [Column("FactorGymStatsRange")] public List<string> FactorGymStatsRangeList = [];
    public string String_DisplayValue = "";
    [Column("Factor_DisplayValue")] public List<string> Factor_DisplayValueList = [];
}

/// <summary>The buffs to choose from before a sparring.</summary>
public sealed class SparringBuffSelectContainer : TableContainer
{
    public List<SPRBuffGroupSelect> SPRBuffGroupSelectList = [];
    public List<SPRBuffGroup> SPRBuffGroupList = [];
    public List<SPRBuffGuideGroup> SPRBuffGuideGroupList = [];
    public List<SPRBuffGuideList> SPRBuffGuideList = [];
}
