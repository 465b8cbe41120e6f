namespace Game.Features.Missions.Targets;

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
