namespace Game.Features.Events;

/// <summary>What an event is about, and how long it still runs, above the thing that stands for it. There is one at a time.</summary>
public sealed class UIEventToolTip : SceneComponent
{
    static readonly SingleTooltip<UIEventToolTip> _one = new("Prefabs/UI/UIItems/UIEventToolTip");

    /// <summary>Its text has places for both.</summary>
    public UILabelHelper tooltip = null!;
    public TooltipBox box = null!;

    public static void OnTooltipStart(SceneObject target, string desc, TimeSpan remain)
    {
        if (_one.Open() is not { } shown)
            return;

        shown.tooltip.DoRefresh([desc, StringTable.Instance.GetDoubleRemainTimeString(remain)]);
        shown.box.Place(target.transform.position, above: 24);
    }

    public static void OnTooltipEnd() => _one.Close();
}
