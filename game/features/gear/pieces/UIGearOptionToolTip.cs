namespace Game.Features.Gear.Pieces;

/// <summary>A mark beside an option that tells what it does, while one points at it. Hidden where there is nothing to tell.</summary>
public sealed class UIGearOptionToolTip : SceneComponent
{
    const float Fade = 0.1f;

    string _toolTipTitle = "", _toolTipDesc = "";

    public UICommonToolTipHelper _toolTipButton = null!;

    /// <param name="hideSameDesc">Not where the same already stands beside it.</param>
    public void SetGearOption(GearOption? option, int level, bool hideSameDesc = false)
    {
        sceneObject.active = option is { toolTip_string.Length: > 0 } && (!hideSameDesc || option.toolTip_string != option.StringID);
        if (option == null)
            return;

        _toolTipTitle = $"{GearOptionTexts.GetOptionName(option)} {GearOptionTexts.GetOptionValueString(option, option.GetOptionValue(level))}";
        _toolTipDesc = GearOptionTexts.GetToolTipDesc(option, level);
        (_toolTipButton.onOpen, _toolTipButton.onClose) = (OnPress_ToolTip, OnRelease_ToolTip);
    }

    void OnPress_ToolTip() => UICommonToolTip.OnTooltipStart(sceneObject, _toolTipTitle, _toolTipDesc, Fade);

    static void OnRelease_ToolTip() => UICommonToolTip.OnToolTipEnd();
}
