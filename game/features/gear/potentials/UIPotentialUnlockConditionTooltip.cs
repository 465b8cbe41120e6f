namespace Game.Features.Gear.Potentials;

/// <summary>What a potential is, and how far gear must be for it, while one points at its icon. There is one, which fades in and out.</summary>
public sealed class UIPotentialUnlockConditionTooltip : SceneComponent
{
    static readonly SingleTooltip<UIPotentialUnlockConditionTooltip> _one = new("Prefabs/UI/UIItems/UIPotentialUnlockConditionTooltip");
    static float _duration = 1;

    public UILabelHelper labelTitle = null!, labelSubtitle = null!, labelDesc = null!;
    public TooltipBox _pivot = null!;

    /// <param name="subtitle">The grade and level that open it.</param>
    public static void OnTooltipStart(SceneObject target, string title, string subtitle, string desc, bool isUnlock, float duration)
    {
        if (_one.Open() is not { } tooltip)
            return;

        _duration = duration;
        tooltip.labelTitle.Text = title;
        tooltip.labelSubtitle.SetTextWithId(isUnlock ? "GearUpgradePanel_Tooltip_UnlockLevel_Active" : "GearUpgradePanel_Tooltip_UnlockLevel_Inactive", [subtitle]);
        tooltip.labelDesc.Text = desc;
        tooltip._pivot.Place(target.transform.position, above: 48);
        tooltip._pivot.box.alpha = 0;
        Tweens.Fade(tooltip._pivot.box, 1, duration);
    }

    public static void OnToolTipEnd()
    {
        if (_one.shown is { } tooltip)
            Tweens.Fade(tooltip._pivot.box, 0, _duration);
    }
}
