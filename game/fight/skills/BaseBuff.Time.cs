using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

public partial class BaseBuff                        // BaseBuff.Time.cs: how long it lasts
{
    /// <summary>Where buffs keep their length when they don't keep it in <see cref="BUFFSUB_DURATION"/>.</summary>
    static readonly Dictionary<SkillAbilityType, SkillAbilityType> DurationAbilities = new()
    {
        [MEGAPUNCH_WEAVING_BLOCK] = BUFFSUB_TIME_WEAVINGBLOCK,
        [BUFF_WEAVINGSTUCK] = BUFFSUB_TIME_WEAVINGSTUCK,
        [DEBUFF_INFECTION] = BUFFSUB_TIME_INFECTION,
        [STAMINA_RECOVERY_BLOCK] = STAMINA_RECOVERY_DELAY,
    };

    static readonly GearOptionType[] SetTimeOptions =
        [GearOptionType.BUFF_ABILITY_SET_TIME, GearOptionType.BUFF_ABILITY_SET_TIME_2, GearOptionType.BUFF_ABILITY_SET_TIME_3];

    float _duration;
    float _runningTime;
    bool _isRageOnBuff;

    /// <summary>Whose rage times a buff that lasts as long as a rage.</summary>
    protected Character _rageGaugeOwner;

    /// <summary>Seconds of round time. A rage buff lasts as long as the rage, however long that becomes.</summary>
    public override float Duration
    {
        get
        {
            if (FollowsRage)
                return _rageGaugeOwner.rageDuration;
            if (_duration == 0)
                _duration = SetTime(TableDuration());
            return _duration;
        }
        set
        {
            if (_duration != 0)
                BuffRecords.ChangeDuration(this, value);
            _duration = value;
        }
    }

    public override float RemainTime => _isRageOnBuff
        ? Math.Max(0, _rageGaugeOwner.rageDuration * _rageGaugeOwner.rageGauge)
        : Math.Clamp(Duration - RunningTime, 0, Math.Max(0, Duration));

    public override float RemainTimeNorm => Duration > 0 ? Math.Clamp(RunningTime / Duration, 0, 1) : 1;

    public virtual string GetRemainTimeString() => ((int)Math.Ceiling(RemainTime)).ToString(CultureInfo.InvariantCulture);

    /// <summary>From its start on, the same buff can't come again for so many seconds.</summary>
    public float Cooltime { get; protected set; }

    public bool HasRemainCooltime => RunningTime < Cooltime;

    public float RunningTime
    {
        get => _runningTime;
        set => _runningTime = Math.Clamp(value, 0, Math.Max(0, Math.Max(Duration, Cooltime)));
    }

    public void AddDuration(float add) => Duration += add;

    /// <summary>It lasts until a rage ends.</summary>
    protected bool IsRageOnBuff => _isRageOnBuff;

    protected bool IsOver => FollowsRage ? !_rageGaugeOwner.isRage : RunningTime >= Duration;

    /// <summary>Whoever washes a buff off sets its length below 0, and that counts more than a rage.</summary>
    bool FollowsRage => _isRageOnBuff && _duration >= 0;

    /// <summary>Lets time pass. A rage buff is as old as its rage.</summary>
    protected void Run(float seconds) =>
        RunningTime = _isRageOnBuff ? Duration * (1 - Math.Clamp(_rageGaugeOwner.rageGauge, 0, 1)) : RunningTime + seconds;

    /// <summary>Where a kind of buff changes its own length as it begins.</summary>
    protected virtual void CalcDuration()
    {
    }

    void SetRageOnBuff()
    {
        if (_target.IsGearOptionBuff(GearOptionType.APPLY_BUFF_ON_RAGE, BuffId))
            _isRageOnBuff = !GameManager.rounding || _target.isRage;

        if (_target.IsGearOptionBuff(GearOptionType.APPLY_BUFF_ON_ENEMY_RAGE, BuffId) && Opponent is { } enraged)
        {
            _isRageOnBuff = !GameManager.rounding || enraged.isRage;
            _rageGaugeOwner = enraged;
        }

        if (!HasAbility(BUFFSUB_RAGE_DURATION))
            return;

        _isRageOnBuff = true;
        _rageGaugeOwner = _buffItemData.BuffTarget == BuffTarget.OPPONENT ? Opponent ?? _target : _target;
    }

    float TableDuration()
    {
        var special = DurationAbilities.TryGetValue(MainAbilityType, out var type) ? GetAbilityValue(type) : 0;
        return special != 0 ? special : GetAbilityValue(BUFFSUB_DURATION);
    }

    /// <summary>Gear can set another length. Nothing shortens what never ends.</summary>
    float SetTime(float duration)
    {
        var owner = _buffItemData.BuffTarget == BuffTarget.OPPONENT ? Opponent : _target;
        if (duration is 0 or ENDLESS_DURATION || owner == null)
            return duration;

        var longest = SetTimeOptions.Max(option => owner.Option(option, BuffId));
        return longest > 0 ? longest : duration;
    }
}
