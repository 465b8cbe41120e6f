namespace Game.Features.Missions.Targets;

/// <summary>A group of players whom the game leads: whoever fulfils one of its conditions at one of its moments.</summary>
public sealed class PublicTargetViewModel(PublicTargetDataInfo row, List<PublicTargetConditionData> conditions, List<PublicTargetCheckTimingData> moments)
{
    public int PublicTargetID => row.PublicTargetID;

    public List<PublicTargetConditionData> ConditionList => conditions;

    public List<PublicTargetCheckTimingData> CheckTiminglist => moments;

    /// <summary>The player belonged to it at the last look.</summary>
    public bool IS_TARGETTED { get; private set; }

    public bool CheckCondition() => IS_TARGETTED = ConditionList.Exists(condition => condition.CheckCondition());
}

/// <summary>A moment at which the game looks whether somebody belongs to a group.</summary>
public sealed class PublicTargetCheckTimingData(CheckTimingDataInfo row)
{
    /// <param name="type">What happens.</param>
    /// <param name="about">The screen that opens, or the menu that was pressed.</param>
    public bool IsNow(CheckTimingDataInfo.eCheckTimingType type, object about) => row.CheckTimingType == type && type switch
    {
        CheckTimingDataInfo.eCheckTimingType.ENTER_MODE => row.CheckTimingTypeParamText.Length == 0 || row.CheckTimingTypeParamText == $"{about}",
        CheckTimingDataInfo.eCheckTimingType.BUTTON_DECISIONMENU => row.CheckTimingTypeParamValue == -1 || row.CheckTimingTypeParamValue.Equals(about),
        _ => true,
    };
}
