namespace Game.Match.Hud;

/// <summary>The icon of one buff: what it is, how long it lasts, and how often it still works.</summary>
public sealed class UIBuffItem : SceneComponent
{
    public UISprite buffIcon = null!;
    public ProgressBar sliderRemainStatus = null!;
    public SceneObject redDebuff = null!, blueBuff = null!, _chip = null!;
    public UILabel _buffparamLabel = null!;

    [Runtime] public BuffObject? baseBuff { get; private set; }

    public void Initialization(BuffObject buff)
    {
        baseBuff = buff;
        var isDebuff = buff.buffItemData?.BuffType == BuffType.Debuff;
        (redDebuff.active, blueBuff.active) = (isDebuff, !isDebuff);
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
        var number = NumberOf(baseBuff);
        _chip.active = number != null;
        _buffparamLabel.text = number ?? "";
    }

    public void TurnOffEffects() => (redDebuff.active, blueBuff.active) = (false, false);

    /// <summary>What counts most: uses left, then the charge, then how often it lies on the boxer.</summary>
    static string? NumberOf(BuffObject? buff) => buff switch
    {
        { RemainCount: > 0 and var count } => $"{count}",
        { ChargeGage: >= 0 and var charge } => $"{charge}%",
        { IsStackCountBuff: true } => $"{buff.Stack}",
        _ => null,
    };

    protected override void EachFrame()
    {
        if (baseBuff == null)
            return;

        RefreshLabels();
        ShowTime();
    }

    void ShowTime()
    {
        if (baseBuff is { } buff)
            sliderRemainStatus.value = buff.Duration >= BaseBuff.ENDLESS_DURATION ? 0 : buff.isInvertFill ? buff.RemainTimeNorm : 1 - buff.RemainTimeNorm;
    }
}
