namespace Game.Match.Hud;

/// <summary>The icon of one buff: what it is, how long it lasts, and how often it still works.</summary>
public sealed class UIBuffItem : SceneComponent
{
    public UISprite buffIcon = null!;
    public ProgressBar sliderRemainStatus = null!;
    public SceneObject redDebuff = null!, blueBuff = null!, _chip = null!;
    public UILabel _buffparamLabel = null!;

    ShownNumber _number;

    [Runtime] public BuffObject? baseBuff { get; private set; }

    public void Initialization(BuffObject buff)
    {
        baseBuff = buff;
        ShowKind();
        if (buff.buffItemData is { hasIcon: true } row)
            SetBuffIcon(row.IconName);
        buffIcon.shaderEffect = (Engine.UIShaderEffectType)buff.iconEffectType;
        RefreshLabels();
        ShowTime();
    }

    public void SetBuffIcon(string name) => buffIcon.spriteName = name;

    public void Reset() => baseBuff = null;

    public void RefreshLabels()
    {
        var shown = baseBuff?.Number;
        _chip.active = shown != null;
        if (shown is var (number, isPercent))
            _number.Show(_buffparamLabel, number, isPercent ? "0'%'" : "0");
    }

    public void TurnOffEffects() => (redDebuff.active, blueBuff.active) = (false, false);

    protected override void EachFrame()
    {
        if (baseBuff == null)
            return;

        // Behind the window of a pause the frames are off; it may also have been refused.
        if (!GameManager.paused)
            ShowKind();
        RefreshLabels();
        ShowTime();
    }

    void ShowKind()
    {
        var isDebuff = baseBuff?.buffItemData?.BuffType == BuffType.Debuff;
        redDebuff.active = isDebuff;
        blueBuff.active = !isDebuff;
    }

    void ShowTime()
    {
        if (baseBuff is { } buff)
            sliderRemainStatus.value = buff.Duration >= BaseBuff.ENDLESS_DURATION ? 0 : buff.isInvertFill ? buff.RemainTimeNorm : 1 - buff.RemainTimeNorm;
    }
}
