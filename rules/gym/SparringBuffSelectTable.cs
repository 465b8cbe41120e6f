namespace Rules.Gym;

/// <summary>The side that a form is for.</summary>
public enum SparringBuffType
{
    None,
    Attack,
    Defense,
}

/// <summary>Matches that a form counts in.</summary>
public enum SparringBuffMode
{
    None, All, Challenge, Revenge, Social, MainStory, SubStory, KO, Clan, Rival,
    Master = 10, TagMatch, Event, StoryBoss, ClanBoss, RePlay,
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

/// <summary>The forms that sparring brings. Of rows with the same id the first counts.</summary>
public sealed class SparringBuffSelectTable : BaseTable<int, SPRBuffGroupSelect, SparringBuffSelectContainer, SparringBuffSelectTable>
{
    readonly List<SPRBuffGroupSelect> _selections = [];
    readonly List<SPRBuffGroup> _forms = [];
    readonly List<SPRBuffGuideGroup> _guide = [];
    readonly List<SPRBuffGuideList> _guideLines = [];

    /// <param name="lv">All that the boxer has trained in the health club.</param>
    public SPRBuffGroupSelect? GetSPRBuffGroupSelect(int target, int lv) =>
        _selections.Find(row => row.Target == target && lv >= row.GymStatsRangeMin && lv <= row.GymStatsRangeMax);

    public SPRBuffGroupSelect? GetSPRBuffGroupSelectByGroupID(int groupID) => _selections.Find(row => row.Set_SPRBuffGroupID == groupID);

    public SPRBuffGroup? GetSPRBuffGroup(int id) => _forms.Find(row => row.SPRBuffID == id);

    public List<SPRBuffGroup> GetSPRBuffGroupList() => _forms;

    public List<SPRBuffGuideGroup> GetSPRBuffGuideGroupTarget(SparringBuffType target) => _guide.FindAll(row => row.Target == (int)target);

    public List<SPRBuffGuideList> GetSPRBuffGuideList(int guideGroupID) => _guideLines.FindAll(row => row.GuideGroupID == guideGroupID);

    public override void Release()
    {
        base.Release();
        _selections.Clear();
        _forms.Clear();
        _guide.Clear();
        _guideLines.Clear();
    }

    protected override bool Build(StringBuilder message, SparringBuffSelectContainer container, bool checkValidity)
    {
        _selections.AddRange(container.SPRBuffGroupSelectList);
        _forms.AddRange(container.SPRBuffGroupList.DistinctBy(row => row.SPRBuffID));
        _guide.AddRange(container.SPRBuffGuideGroupList);
        _guideLines.AddRange(container.SPRBuffGuideList);
        foreach (var row in _selections)
            Items.TryAdd(row.ListID, row);
        return true;
    }
}
