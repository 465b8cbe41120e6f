namespace Game.Fight.Skills;

/// <summary>How the icon of a buff is drawn.</summary>
public enum UIShaderEffectType
{
    None, Grayscale, Overlay, Screen, Additive,
}

/// <summary>What shows as an icon beside a boxer: a buff, a groggy warning, the help of a sponsor.</summary>
public abstract class BuffObject
{
    protected int _stack = 1;

    /// <summary>Seconds.</summary>
    public virtual float RemainTime { get; set; }

    /// <summary>The share of the time that is over.</summary>
    public virtual float RemainTimeNorm { get; set; }

    public virtual float Duration { get; set; }

    /// <summary>Uses left; none for what is not counted.</summary>
    public virtual int? RemainCount { get; set; }

    /// <summary>Percent; none for what is not charged.</summary>
    public virtual int? ChargeGage { get; set; }

    public virtual UIShaderEffectType iconEffectType { get; set; }

    public virtual bool isInvertFill { get; set; }

    public virtual BuffItemData? buffItemData { get; set; }

    /// <summary>The boxer who carries it.</summary>
    public virtual Character? target { get; set; }

    public virtual bool IsStackCountBuff => false;

    public virtual bool IsActiveAddStackBuff => false;

    /// <summary>What its icon says. Uses left count most, then the charge, then how often it lies on the boxer.</summary>
    public virtual (int number, bool isPercent)? Number => this switch
    {
        { RemainCount: > 0 and var count } => (count, false),
        { ChargeGage: >= 0 and var charge } => (charge, true),
        { IsStackCountBuff: true } and IPersentExpressionBuff percent => ((int)MathF.Round(percent.GetEffectValue()), true),
        { IsStackCountBuff: true } => (Stack, false),
        _ => null,
    };

    public int Stack
    {
        get => _stack;
        set
        {
            if (value == _stack || AcceptStack(value) is not { } accepted)
                return;

            var old = _stack;
            _stack = accepted;
            OnChangeStack();
            if (target is { } boxer && buffItemData is { } row)
                InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnChangeBuffStack(boxer, row, old, value));
        }
    }

    public virtual void OnChangeStack()
    {
    }

    /// <summary>What the stack becomes when somebody sets it; none to leave it.</summary>
    protected virtual int? AcceptStack(int value) => value;
}
