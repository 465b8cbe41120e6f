namespace Game.Fight.Boxer;

/// <summary>Health, the defence points that a knock-down empties, and a shield before both. All fractions divide by the health of a rested boxer.</summary>
public partial class Character
{
    /// <summary>Less than this is left of several shields only because they were added up.</summary>
    const float Crumb = 0.01f;

    float _curHP, _curDP, _curShield;
    bool _rollUp;
    float _targetHP, _targetDP;

    /// <summary>What the record of the match says of him now.</summary>
    (float hp, float dp) _recorded;

    public float maxHP { get; private set; }

    /// <summary>What a blow is measured against.</summary>
    public float inverseMaxHP => characterData?.Owner is BossAIPlayerData { RequiredPhaseHP: > 0 and var phase } ? 1f / phase
        : statSystem != null && maxHP > 0 ? 1 / maxHP : 0;

    public float curHP
    {
        get => _curHP;
        set
        {
            var old = _curHP;
            value = Math.Clamp(value, 0, maxHP);
            if (value == old)
                return;

            _curHP = value;
            if (_curDP > value)
                curDP = value;
            Fire(new eInGameEvent.OnChangeHP(this, old, value));
            if (_curDP > 0)
                TellHpChanged();
        }
    }

    /// <summary>What counts when the match is judged: whoever was counted out has nothing left.</summary>
    public float finalHP => gameResultAttribute.isKoDown ? 0 : curHP;

    /// <summary>Never above his health.</summary>
    public float curDP
    {
        get => _curDP;
        set
        {
            value = Math.Clamp(value, 0, _curHP);
            if (value == _curDP)
                return;

            _curDP = value;
            Fire(new eInGameEvent.OnChangeDP(this));
        }
    }

    public float curShield
    {
        get => _curShield;
        set
        {
            var old = _curShield;
            _curShield = value < Crumb ? 0 : value;
            if ((int)old == (int)_curShield && (old > 0) == (_curShield > 0))
                return;

            BoxerRecords.Shield(this);
            if (old <= 0)
                Fire(new eInGameEvent.OnEnableShield(this));
            else if (_curShield <= 0)
                Fire(new eInGameEvent.OnDisableShield(this));
        }
    }

    public float normalizeHP => maxHP > 0 ? _curHP / maxHP : 0;

    public float normalizeDP => maxHP > 0 ? _curDP / maxHP : 0;

    public float normalizeShield => maxHP > 0 ? Math.Clamp(_curShield / maxHP, 0, 1) : 0;

    public int displayDP => (int)MathF.Ceiling(_curDP);

    public bool isDown => _curDP <= 0;

    public bool lowHP => normalizeDP < Constants.instance.lowHpValue;

    /// <summary>The blow that is being dealt out knocks him down.</summary>
    public bool isDownAfterProcDamage { get; set; }

    /// <summary>Takes both amounts. Whether he falls is decided once the blow is dealt out whole.</summary>
    public void ProcDamage(float hp, float dp)
    {
        Fire(new eInGameEvent.BeforeProcDamage(this));

        // Less health alone would pull the other bar down with it, and a full bar would pay twice.
        var (oldHP, oldDP) = (_curHP, _curDP);
        curHP = oldHP - hp;
        curDP = oldDP - dp;
        BoxerRecords.Health(this);
    }

    /// <summary>Buffs hurt him beside the punches. While practising, a last point stays.</summary>
    public void ProcBuffDamage(float dp) => ProcDamage(0, GameManager.practiceMode ? Math.Min(dp, Math.Max(0, curDP - 1)) : dp);

    public void ProcRecovery(float hp, float dp)
    {
        if (hp != 0)
            curHP += hp;
        if (dp == 0)
            return;

        curDP += dp;
        if (dp <= 0)
            return;

        SoundManager.OnRecovery(this);
        BoxerHud.Tell(hud => hud.OnBoxerRecovery(this));
    }

    /// <summary>At a rate that the record knows.</summary>
    internal void ProcRecordedRecovery(float dp)
    {
        var before = _curDP;
        ProcRecovery(0, dp);
        _recorded.dp += _curDP - before;
    }

    internal void OnHealthRecorded() => _recorded = (_curHP, _curDP);

    /// <summary>Practice gives back all that it took, little by little.</summary>
    public void FullUpHealthRecovery()
    {
        if (GameManager.practiceMode)
            (_targetHP, _targetDP, _rollUp) = (maxHP, maxHP, true);
        GameManager.OnStatListener(this, [curHP, curDP, rageGauge]);
    }

    /// <summary>The health with which a recorded match began. A stranger's client may tell that it was less than none.</summary>
    public void SetReplayMaxHP(int hp)
    {
        statSystem?.SetMaxHP(CharId, Math.Max(0, hp));
        maxHP = ReadMaxHP();
    }

    /// <summary>Whatever moves his bars in a round, the record is never a whole point off.</summary>
    void KeepRecordTrue()
    {
        if (NewReplayManager.isWriting && GameManager.rounding && Math.Abs(_curHP - _recorded.hp) + Math.Abs(_curDP - _recorded.dp) >= 1)
            BoxerRecords.Health(this);
    }

    float ReadMaxHP() =>
        characterData?.Owner is AIPlayerData { HealthCustom: { } health } ? health : statSystem?.GetMaxHP(CharId) ?? 0;

    void FillBars()
    {
        curHP = maxHP;
        curDP = maxHP;
        curShield = 0;
        _rollUp = false;
    }

    void UpdateRollupData()
    {
        if (!_rollUp)
            return;

        var step = maxHP * Clock.delta / Constants.instance.RecoveryActiveTime;
        curHP = Math.Min(_targetHP, curHP + step);
        curDP = Math.Min(_targetDP, curDP + step);
        if (curHP < _targetHP || curDP < _targetDP)
            return;

        _rollUp = false;
        BoxerRecords.Health(this);
    }
}
