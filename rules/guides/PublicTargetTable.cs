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
