namespace Rules.Guides;

/// <summary>A group of players: one of the conditions must hold at one of the moments.</summary>
public sealed class PublicTargetDataInfo
{
    public int PublicTargetID;
    [Column("Set_OR_ConditionID")] public List<int> Set_OR_ConditionIDList = [];
    [Column("Set_OR_CheckTimingDataID")] public List<int> Set_OR_CheckTimingDataIDList = [];
}

/// <summary>Something that holds for some players.</summary>
public sealed class ConditionDataInfo
{
    public int ConditionID;
    public eConditionType ConditionType;
    [Column("ConditionTypeValue")] public List<int> ConditionTypeValueList = [];

    public enum eConditionType
    {
        StarpointRange,
        PlayerLevelRange,
        AND_TargetTutorialEnd,
        AND_TargetAchvCompleted,
        AND_ConditionID,
        ComebackUser,
        DecisionMenuUsed,
        AlarmSequenceAchvMatch,
    }
}

/// <summary>A moment at which players are looked at.</summary>
public sealed class CheckTimingDataInfo
{
    public int CheckTimingDataID;
    public eCheckTimingType CheckTimingType;
    public int CheckTimingTypeParamValue;
    public string CheckTimingTypeParamText = "";

    public enum eCheckTimingType
    {
        NONE,
        ENTER_MODE,
        BUTTON_LEAGUE,
        BUTTON_DECISIONMENU,
    }
}

/// <summary>The goals that everybody sees.</summary>
public sealed class PublicTargetContainer : TableContainer
{
    [Rows("PublicTargetListData")] public List<PublicTargetDataInfo> PublicTarget_List = [];
    [Rows("ConditionListData")] public List<ConditionDataInfo> Condition_List = [];
    [Rows("CheckTimingData")] public List<CheckTimingDataInfo> CheckTiming = [];
}

/// <summary>For whom there are targets, and when to look. The base holds the targets by their numbers.</summary>
public sealed class PublicTargetTable : BaseTable<int, PublicTargetDataInfo, PublicTargetContainer, PublicTargetTable>
{
    readonly Dictionary<int, ConditionDataInfo> _conditions = [];
    readonly Dictionary<int, CheckTimingDataInfo> _timings = [];

    public IReadOnlyDictionary<int, ConditionDataInfo> ConditionData => _conditions;

    public IReadOnlyDictionary<int, CheckTimingDataInfo> CheckTimingData => _timings;

    public override void Release()
    {
        base.Release();
        _conditions.Clear();
        _timings.Clear();
    }

    protected override bool Build(StringBuilder message, PublicTargetContainer container, bool checkValidity)
    {
        foreach (var row in container.Condition_List)
            if (!_conditions.TryAdd(row.ConditionID, row))
                return Fail(message, $"ID: {row.ConditionID} is Conflicts!");
        foreach (var row in container.CheckTiming)
            if (!_timings.TryAdd(row.CheckTimingDataID, row))
                return Fail(message, $"ID: {row.CheckTimingDataID} is Conflicts!");
        return AddRows(message, container.PublicTarget_List, row => row.PublicTargetID);
    }
}
