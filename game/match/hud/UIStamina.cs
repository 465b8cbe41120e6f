namespace Game.Match.Hud;

/// <summary>The breath of one boxer.</summary>
public sealed class UIStamina : SceneComponent
{
    /// <summary>Seconds in which the warning fades once he has breath again.</summary>
    const float HideSeconds = 0.6f;

    ShownNumber _percent;
    bool _startHide;

    /// <summary>What is left, as a bar and in percent. Both take the colour of his state.</summary>
    public ProgressBar _gauge = null!;
    public UILabel labelGauge = null!;
    public Color _color, _lowColor, _endlessColor;

    /// <summary>Blinks while he is out of breath; the player can switch it off.</summary>
    public Widget? _warningLow;

    [Runtime] public Character? Target { get; private set; }

    public void SetTarget(Character? target)
    {
        ResetTarget();
        Target = target;
        OnFinishHide();
        var bus = InGameEventBusManager.Instance;
        bus.AddEventSubscribe<eInGameEvent.OnStaminaChange>(OnChange);
        bus.AddEventSubscribe<eInGameEvent.OnGroggyStateChange>(OnGroggyChange);
        bus.AddEventSubscribe<eInGameEvent.OnBuffChange>(OnBuffChange);
        Refresh();
    }

    public void ResetTarget()
    {
        var bus = InGameEventBusManager.Instance;
        bus.RemoveEventSubscribe<eInGameEvent.OnStaminaChange>(OnChange);
        bus.RemoveEventSubscribe<eInGameEvent.OnGroggyStateChange>(OnGroggyChange);
        bus.RemoveEventSubscribe<eInGameEvent.OnBuffChange>(OnBuffChange);
        Target = null;
    }

    public void Refresh()
    {
        var (gauge, isInfinite) = (Target?.staminaGauge ?? 1, Target?.staminaInfinite ?? false);
        var isLow = gauge < StaminaSystem.LowStaminaGauge && !isInfinite;
        SetStaminaLow(isLow);
        _gauge.foreground!.color = labelGauge.color = isInfinite ? _endlessColor : isLow ? _lowColor : _color;
        _gauge.value = isInfinite ? 1 : gauge;
        if (isInfinite)
        {
            labelGauge.SetTextWithId("Common_Symbol_Infinite");
            _percent.Forget();
        }
        else
            _percent.Show(labelGauge, (int)MathF.Round(gauge * 100), "0'%'");
    }

    public void SetStaminaLow(bool active)
    {
        if (_warningLow.OrNull() is not { } warning)
            return;

        if (active && CommonUtil.GetInt("Options/LowStamina", 1) != 0)
        {
            Tweens.KillAll(warning);
            (warning.alpha, warning.sceneObject.active, _startHide) = (1, true, false);
        }
        else if (warning.sceneObject.active && !_startHide)
        {
            _startHide = true;
            Tweens.Fade(warning, 0, HideSeconds).onComplete = OnFinishHide;
        }
    }

    void OnFinishHide()
    {
        _startHide = false;
        _warningLow.OrNull()?.sceneObject.active = false;
    }

    protected override void Enabled() => Refresh();

    protected override void Destroyed() => ResetTarget();

    void OnChange(eInGameEvent.OnStaminaChange e)
    {
        if (ReferenceEquals(e.Boxer, Target))
            Refresh();
    }

    void OnGroggyChange(eInGameEvent.OnGroggyStateChange e) => Refresh();

    void OnBuffChange(eInGameEvent.OnBuffChange e)
    {
        if (ReferenceEquals(e.Boxer, Target) && e.Buff.MainAbilityType == SkillAbilityType.BUFF_MAX_STAMINA)
            Refresh();
    }
}
