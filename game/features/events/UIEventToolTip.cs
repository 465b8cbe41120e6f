namespace Game.Features.Events;

/// <summary>What an event is about, and how long it still runs, above the thing that stands for it. There is one at a time.</summary>
public sealed class UIEventToolTip : SceneComponent
{
    const string Template = "Prefabs/UI/UIItems/UIEventToolTip";

    static UIEventToolTip? _instance;

    /// <summary>Its text has places for both.</summary>
    public UILabelHelper tooltip = null!;
    public TooltipBox box = null!;

    public static void OnTooltipStart(SceneObject target, string desc, TimeSpan remain)
    {
        if (_instance == null)
            _instance = UITooltipDepthPanel.Attach<UIEventToolTip>(Template);
        if (_instance == null)
            return;
        SetTooltipLabel(desc, remain);
        _instance.sceneObject.active = true;
        _instance.box.Place(target.transform.position, above: 24);
    }

    public static void OnTooltipEnd() => _instance.OrNull()?.sceneObject.active = false;

    static void SetTooltipLabel(string desc, TimeSpan remain) => _instance?.tooltip.DoRefresh([desc, StringTable.Instance.GetDoubleRemainTimeString(remain)]);

    protected override void Disabled() => sceneObject.Destroy();

    protected override void Destroyed() => _instance = _instance == this ? null : _instance;
}
