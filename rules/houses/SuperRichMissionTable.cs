namespace Rules.Houses;

/// <summary>What a servant asks of a match.</summary>
public enum eSuperRichMissionKind
{
    WIN_CHOCOBAR_WITHIN,
    WIN_BEDOWN_WITHIN,
    KOWIN_ROUND_WITHIN,
    WIN_USE_MEGA,
    KOWIN_ROUND,
    WIN_HP_RATE,
    KOWIN_ATTACKTYPE,
    WIN_BEATEN_WITHIN,
    WIN_WEAVEING_WITHIN,
}

/// <summary>A servant who offers missions, and whom he asks.</summary>
public sealed class SuperRichMissionData
{
    [Column("ID")] public int Id;
    public int Condition_SuperRichID;
    public int Condition_LimitStarPoint_Min;

    /// <summary>0 for no limit.</summary>
    public int Condition_LimitStarPoint_Max;
    public int Condition_ChanceWeight;
    public int StorytellingID;

    public bool IsFor(long starPoints) => starPoints >= Condition_LimitStarPoint_Min && (Condition_LimitStarPoint_Max == 0 || starPoints <= Condition_LimitStarPoint_Max);
}

/// <summary>A mission of his, its pay and its stake.</summary>
public sealed class SuperRichMission
{
    [Column("ID")] public int Id;
    public int ParentID;
    public int Order;
    public eSuperRichMissionKind MissionKind;
    public int MissionValue;
    public string MissionName = "";
    public string RewardType = "";
    public int Reward;
    public string BetType = "";
    public int BetValue;
}

/// <summary>The missions of rich boxers.</summary>
public sealed class SuperRichMissionContainer : TableContainer
{
    [Rows("SuperRichStaffList")] public List<SuperRichMissionData> items = [];
    [Rows("SuperRichMissionList")] public List<SuperRichMission> mitems = [];
}

/// <summary>On what the household bets before matches of the league.</summary>
public sealed class SuperRichMissionTable : BaseTable<int, SuperRichMissionData, SuperRichMissionContainer, SuperRichMissionTable>
{
    List<SuperRichMission> _missions = [];

    public SuperRichMissionData? GetSuperRichStaffData(int id) => Get(id);

    public SuperRichMission? GetSuperRichMissionData(int id) => _missions.Find(mission => mission.Id == id);

    public List<SuperRichMission> GetSuperRichMissionList(int parentId) => [.. _missions.Where(mission => mission.ParentID == parentId).OrderBy(mission => mission.Order)];

    public override void Release()
    {
        base.Release();
        _missions = [];
    }

    protected override bool Build(StringBuilder message, SuperRichMissionContainer container, bool checkValidity)
    {
        _missions = container.mitems;
        return AddRows(message, container.items, row => row.Id);
    }
}
