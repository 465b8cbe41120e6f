namespace Game.Features.Gear.Potentials;

/// <summary>What a potential is, and how far gear must be for it, while one points at its icon. There is one, which fades in and out.</summary>
public sealed class UIPotentialUnlockConditionTooltip : SceneComponent
{
    const string Template = "Prefabs/UI/UIItems/UIPotentialUnlockConditionTooltip";

    static UIPotentialUnlockConditionTooltip? _instance;
    static float _duration = 1;

    public UILabelHelper labelTitle = null!, labelSubtitle = null!, labelDesc = null!;
    public TooltipBox _pivot = null!;

    /// <param name="subtitle">The grade and level that open it.</param>
    public static void OnTooltipStart(SceneObject target, string title, string subtitle, string desc, bool isUnlock, float duration)
    {
        if (_instance == null)
            _instance = UITooltipDepthPanel.Attach<UIPotentialUnlockConditionTooltip>(Template);
        if (_instance == null)
            return;

        _duration = duration;
        _instance.labelTitle.Text = title;
        _instance.labelSubtitle.SetTextWithId(isUnlock ? "GearUpgradePanel_Tooltip_UnlockLevel_Active" : "GearUpgradePanel_Tooltip_UnlockLevel_Inactive", [subtitle]);
        _instance.labelDesc.Text = desc;
        _instance._pivot.Place(target.transform.position, above: 48);
        _instance._pivot.box.alpha = 0;
        Tweens.Fade(_instance._pivot.box, 1, duration);
    }

    public static void OnToolTipEnd()
    {
        if (_instance != null)
            Tweens.Fade(_instance._pivot.box, 0, _duration);
    }

    protected override void Disabled() => sceneObject.Destroy();

    protected override void Destroyed() => _instance = _instance == this ? null : _instance;
}
