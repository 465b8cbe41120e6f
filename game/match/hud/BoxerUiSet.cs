namespace Game.Match.Hud;

/// <summary>What the panel of the round shows of one boxer: portrait, health, shield, rage and breath.</summary>
public sealed class BoxerUiSet : SceneComponent
{
    const float RecoverySeconds = 0.5f;
    const string ArmorBreak = "UiFx_SuperArmorBreak_00";

    readonly DamageTrail _trail = new(), _shieldTrail = new();
    float _recovery;
    int _guardSeconds;
    double _guardStart;
    bool _feedsOnRage;
    ShownNumber _health, _shield, _armor, _armorSeconds;

    /// <summary>While somebody is down, the number tells something else, so its name stands before it.</summary>
    string _healthLeft = "";

    public SceneObject _Info = null!;
    public UILabel _Name = null!;
    public UISprite _Flag = null!, _portrait = null!;
    public UIProfileIcon _profileIcon = null!;

    // The boxer goes down when his DP is used up; behind it shows the HP up to which it can recover.
    public ProgressBar _SliderHP = null!, _SliderDP = null!, _SliderDamage = null!;
    public UILabel _HpLabel = null!;

    public ProgressBar _SilderShield = null!, _SliderShieldDamage = null!;
    public SceneObject _ShieldObject = null!;
    public UILabel _ShieldLabel = null!;

    public SceneObject _SuperArmor = null!, _shieldCountObject = null!;
    public ProgressBar _SliderSP = null!;
    public UILabel _SpLabel = null!, _shieldCountLabel = null!;

    // The second pair is for a boxer whose mega punch feeds on rage.
    public ProgressBar _SliderRage = null!, _SliderRageBuff = null!;
    public SceneObject _SliderRage_Effect = null!, _SliderRage_EffectBuff = null!;

    public SceneObject _WarningGlowEffect = null!, _recoveryFX = null!, _staminaSignal = null!;
    public UIStamina stamina = null!;
    public UIGrid _BuffGrid = null!;

    /// <summary>The low health that shows; none before the first look.</summary>
    [Runtime] public bool? WarnFlag { get; private set; }

    /// <summary>The super armour as it was when the panel came; only what ends later breaks with an effect.</summary>
    [Runtime] public bool? SuperArmorFlag { get; private set; }

    public void Enter(Character? boxer)
    {
        SuperArmorFlag = null;
        _healthLeft = $"'{StringTable.Instance.GetItem("InGameRound_HealthLeft")} '0'%'";
        stamina.SetTarget(boxer);
        InitRageGauge(boxer);
        SetActiveSuperArmor(boxer is { isRage: false, isSuperArmor: true });
        SetActiveRageEffect(boxer is { isRage: true });
        ResetTrails(boxer);
        ShowWarning(boxer is { lowHP: true });
    }

    public void Exit() => stamina.ResetTarget();

    public void SetProfile(BasePlayerData? owner)
    {
        _Name.text = owner?.Name ?? "";
        _portrait.SetPortrait(owner);
        _Flag.SetFlagImage(owner?.Country);
        _profileIcon.Set(owner?.Thumnail_URL, owner?.MemberIDX ?? -1, owner?.ProfileFrameIDX ?? 0);
    }

    public void InitRageGauge(Character? boxer) => SetMegaPunchRageBuff(boxer?.skillSystem?.CheckHaveBuffSkill(SkillAbilityType.MEGAPUNCH_RAGEPOWER) == true);

    public void SetMegaPunchRageBuff(bool isBuff)
    {
        _feedsOnRage = isBuff;
        _SliderRage.sceneObject.active = !isBuff;
        _SliderRageBuff.sceneObject.active = isBuff;
    }

    public void ResetTrails(Character? boxer)
    {
        _trail.Reset(boxer?.normalizeDP ?? 0);
        _shieldTrail.Reset(boxer?.normalizeShield ?? 0);
    }

    /// <summary>The recovery shows for at least half a second more.</summary>
    public void OnRecovery() => _recovery = Math.Max(_recovery, RecoverySeconds);

    public void ResetRecoveryFXTime() => _recovery = 0;

    public void SetActiveRageEffect(bool active)
    {
        _SliderRage_Effect.active = active && !_feedsOnRage;
        _SliderRage_EffectBuff.active = active && _feedsOnRage;
    }

    public void SetActiveSuperArmor(bool active)
    {
        _SuperArmor.active = active;
        _shieldCountObject.active = active;
        _SliderDP.sceneObject.active = !active;
        if (SuperArmorFlag == null)
            SuperArmorFlag = active;
        else if (!active && UIPanelManager.available)
            UIPanelManager.instance.ShowEffect(ArmorBreak, RoundSystem.UIPanelName)?.transform.position = _SuperArmor.transform.position;
    }

    public void SignalStamina()
    {
        _staminaSignal.active = false;
        _staminaSignal.active = true;
    }

    public void Refresh(Character boxer, float seconds)
    {
        _SliderRage.value = _SliderRageBuff.value = boxer.rageGauge;
        ShowHealth(boxer, seconds);
        ShowWarning(boxer.lowHP);
        ShowSuperArmor(boxer);
        CountGuard(boxer);
        ShowRecovery(seconds);
    }

    void ShowHealth(Character boxer, float seconds)
    {
        (_SliderDP.value, _SliderHP.value, _SilderShield.value) = (boxer.normalizeDP, boxer.normalizeHP, boxer.normalizeShield);
        _SliderDamage.value = _trail.Follow(boxer.normalizeDP, seconds);
        _SliderShieldDamage.value = _shieldTrail.Follow(boxer.normalizeShield, seconds);

        var (hasShield, hasNumber) = (boxer.normalizeShield > 0, !boxer.IsBuffTypeMegaPunch && !_SuperArmor.active);
        _ShieldObject.active = hasShield && hasNumber;
        _HpLabel.enabled = !hasShield && hasNumber;
        if (hasShield)
            _shield.Show(_ShieldLabel, Whole(boxer.curShield));
        else if (!GameManager.isSomeoneDown)
            _health.Show(_HpLabel, (int)boxer.displayDP);
        else
            _health.Show(_HpLabel, Whole((IsKnockout ? boxer.normalizeDP : boxer.normalizeHP) * 100), _healthLeft);
    }

    /// <summary>Blow after blow only the standing health counts there.</summary>
    static bool IsKnockout => GameManager.matchType == MatchType.KNOCKOUT && GameManager.enemy.OrNull() is not { curShield: > 0 };

    void ShowWarning(bool isLow)
    {
        if (WarnFlag == isLow)
            return;

        WarnFlag = isLow;
        _WarningGlowEffect.active = isLow;
    }

    void ShowSuperArmor(Character boxer)
    {
        if (boxer is not { isSuperArmor: true, superArmorTime: > 0, shieldValue: > 0 })
            return;

        _SliderSP.value = boxer.shieldLeftValue / boxer.shieldValue;
        _armor.Show(_SpLabel, Whole(boxer.shieldLeftValue));
        _armorSeconds.Show(_shieldCountLabel, Whole(boxer.superArmorLeftTime));
    }

    /// <summary>Whoever hides behind his guard is told so once a second.</summary>
    void CountGuard(Character boxer)
    {
        if (boxer.curState != BoxerState.Block)
        {
            (_guardStart, _guardSeconds) = (GameTime.totalRoundTime, 0);
            return;
        }

        if (GameTime.totalRoundTime - _guardStart < _guardSeconds + 1)
            return;
        _guardSeconds++;
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnGuardPosition(boxer));
    }

    void ShowRecovery(float seconds)
    {
        _recoveryFX.active = _recovery > 0;
        if (_recovery > 0)
            _recovery = Math.Abs(_SliderHP.value - _SliderDP.value) > 0.005f ? _recovery - seconds : 0;
    }

    static int Whole(float value) => (int)MathF.Ceiling(value);
}
