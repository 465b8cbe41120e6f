using static Rules.Fight.Skills.SkillAbilityType;

namespace Game.Fight.Skills;

/// <summary>
/// A buff or debuff on a boxer. It enters, runs on the round's clock and leaves: by its time, its uses, a hit or a round's end.
/// </summary>
/// <remarks>
/// BaseBuff.cs           what it is, and its way from entering to leaving
/// BaseBuff.Time.cs      how long it lasts
/// BaseBuff.Endings.cs   what ends it early
/// </remarks>
public partial class BaseBuff : BuffObject
{
    /// <summary>A duration in the tables that never runs out.</summary>
    public const int ENDLESS_DURATION = 999999;

    public const float NO_VALUE = 0;

    /// <summary>In the table a third side means both.</summary>
    protected const SideType AnySide = SideType.Back;

    /// <summary>For buffs that last until something ends them.</summary>
    protected const float Forever = int.MaxValue;

    protected readonly Character _target;
    protected readonly BuffItemData _buffItemData;
    protected readonly List<SkillAbilityItemData> _abilitys;

    readonly Action<BaseBuff> _onExit;
    readonly InGameEars _ears = new();

    public BaseBuff(BuffArgs args)
    {
        (_target, _buffItemData, _abilitys, _onExit, IsChargeBuff) = args;
        Cooltime = GetAbilityValue(BUFFSUB_SET_COOLDOWN);
        if (!IsChargeBuff && IsCountBuff)
            RemainCount = GetInt(BUFFSUB_COUNT);

        _rageGaugeOwner = _target;
        SetRageOnBuff();
        _removeFlags = CalcRemoveFlags();
    }

    public override BuffItemData buffItemData => _buffItemData;

    public override Character target => _target;

    /// <summary>Who cast a debuff, and whom the holder's punches meet.</summary>
    public Character? Opponent => GameManager.GetOpponent(_target);

    public bool IsPlayer => GameManager.IsPlayer(_target);

    public int BuffId => _buffItemData.BuffID;

    public int GroupId => _buffItemData.GroupID;

    public SkillAbilityType MainAbilityType => _buffItemData.MainAbilityType;

    /// <summary>It only collects charges; when full it becomes the real buff.</summary>
    public bool IsChargeBuff { get; }

    /// <summary>It counts its stacks by itself.</summary>
    public virtual bool IsCustomStackBuff => false;

    public bool IsCountBuff => HasAbility(BUFFSUB_COUNT);

    public override bool IsStackCountBuff => HasAbility(BUFFSUB_STACKCOUNT);

    public override bool IsActiveAddStackBuff => HasAbility(BUFFSUB_BUFF_ACTIVE_ADD_STACK);

    /// <summary>False in the frame in which it entered.</summary>
    public bool IsStarted => Clock.time > _enterTime;

    /// <summary>It has ended, and nothing brings it back.</summary>
    public bool HasLeft { get; private set; }

    /// <summary>Paused buffs neither run nor react.</summary>
    public bool Paused { get; set; }

    public bool PlayEffectStatus
    {
        get => _playEffectStatus;
        set
        {
            _playEffectStatus = value;
            _target.PlayEffectStatus(BuffId, value);
        }
    }

    bool _playEffectStatus = true;
    float _enterTime = float.MaxValue;
    bool _isMaxStack;
    (int, bool)? _recorded;

    /// <summary>The effect on the boxer while it runs.</summary>
    public virtual string EffectName => IsPlayer ? _buffItemData.EffectNamePC : _buffItemData.EffectNameNPC;

    public bool HasAbility(SkillAbilityType type) => _abilitys.Exists(ability => ability.AbilityType == type);

    /// <summary>The first value of that type, 0 without one.</summary>
    public float GetAbilityValue(SkillAbilityType type)
    {
        var value = _abilitys.Find(ability => ability.AbilityType == type)?.AbilityValue ?? NO_VALUE;
        return type switch
        {
            BUFFSUB_DEBUFF_DMG => CalcDebuffDamage(value),
            BUFFSUB_STACK_MAX_HOLDING_VALUE when _target.IsGearOptionBuff(GearOptionType.CHANGE_MAX_STACK_VALUE, BuffId) =>
                (int)_target.Option(GearOptionType.CHANGE_MAX_STACK_VALUE, BuffId),
            _ => value,
        };
    }

    /// <summary>Whether punches from that side are meant. The opponent asks with his own side, which is the mirrored one.</summary>
    public virtual bool IsEqualAttackSideType(SideType side, bool isBuffPossessed) => false;

    public virtual bool IsEqualAttackType(AttackType attackType) => false;

    /// <summary>The next stack would be one too many, and ends it.</summary>
    public bool IsStackCountMaxOver() => _isMaxStack && HasAbility(BUFFSUB_OFF_CONDITION_STACKCOUNT_MAX_OVER);

    public void SetMaxStack(bool isMax) => _isMaxStack |= isMax;

    /// <summary>Begins to work on the boxer.</summary>
    public void OnEnter()
    {
        _enterTime = Clock.time;
        ListenForEndings();
        ShowOnPanel();
        BuffStage.PlaySequence(this);
        CalcDuration();
        _target.ApplyStatus(BuffId, _buffItemData.AnimName, EffectName);
        BuffStage.ResumeScreens();
        BuffRecords.Start(this);
        SetCustomStack();
        Enter();
    }

    /// <summary>Ends, once. What a buff does about it goes into <see cref="Leaving"/> and <see cref="Left"/>.</summary>
    public void OnExit()
    {
        if (HasLeft)
            return;

        HasLeft = true;
        Leaving();
        BuffStage.RemoveIcon(this);
        OnApplySkillCooltime();
        _target.ResetStatus(BuffId);
        if (GameManager.rounding && !IsChargeBuff)
        {
            _target.ApplyEndTimeEffect(BuffId, _buffItemData.EndTime_EffectName_PC);
            Opponent?.ApplyEndTimeEffect(BuffId, _buffItemData.EndTime_EffectName_NPC);
        }

        _onExit(this);
        _ears.Clear();
        BuffRecords.End(this);
        Left();
    }

    /// <summary>Each frame while the boxer's systems run.</summary>
    public virtual void OnUpdate()
    {
        if (Paused)
            return;

        Run(GameTime.deltaRoundTime);
        if (IsOver)
            OnExit();
        else
            RecordNumber();
    }

    /// <summary>May change an attack of either boxer before it hurts.</summary>
    public virtual void OnCalcAttackResult(ref AttackResult result)
    {
    }

    /// <summary>A command of the holder.</summary>
    public virtual void OnCommand(CommandID commandId)
    {
    }

    /// <summary>What this kind of buff does when it begins.</summary>
    protected virtual void Enter()
    {
    }

    /// <summary>What it does while the boxer still has it.</summary>
    protected virtual void Leaving()
    {
    }

    /// <summary>What it does when the boxer has it no more.</summary>
    protected virtual void Left()
    {
    }

    /// <summary>Whenever it changes. Charges are records of their own.</summary>
    void RecordNumber()
    {
        if (IsChargeBuff || Number is not var (number, isPercent) || _recorded == (number, isPercent))
            return;

        _recorded = (number, isPercent);
        BuffRecords.Number(this, number, isPercent);
    }

    protected int GetInt(SkillAbilityType type) => (int)GetAbilityValue(type);

    /// <summary>All values of a type, in the order of the table.</summary>
    protected List<int> GetInts(SkillAbilityType type) =>
        [.. _abilitys.Where(ability => ability.AbilityType == type).Select(ability => (int)ability.AbilityValue)];

    /// <summary>Whether a punch is meant by a number of the table: 1 to 3 for one kind, 4 for all.</summary>
    protected static bool IsFor(int meant, AttackType type) =>
        type != AttackType.Invalid && (meant == (int)type || meant == (int)SkillAttackType.All);

    /// <summary>As the other boxer sees it.</summary>
    protected static SideType Mirror(SideType side) => side switch
    {
        SideType.Left => SideType.Right,
        SideType.Right => SideType.Left,
        _ => side,
    };

    /// <summary>The player's buttons show what he can do now.</summary>
    protected void RefreshButtons()
    {
        if (IsPlayer)
            InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnRefreshActionButtonStates());
    }

    /// <summary>Hears an event from entering to leaving. An event under way may still arrive after it left.</summary>
    protected void Listen<T>(Action<T> react) where T : struct, IInGameEvent => _ears.On<T>(e =>
    {
        if (!HasLeft)
            react(e);
    });

    protected virtual void ShowOnPanel() => BuffStage.AddIcon(this);

    /// <summary>Damage over time grows with the caster's gear and mastery and shrinks with the holder's.</summary>
    float CalcDebuffDamage(float value)
    {
        if (Opponent is { } caster)
            value += caster.OptionByBuffs(GearOptionType.INCREASE_DEBUFF_DMG, _target);

        value *= 1 - Math.Max(_target.Mastery(eMasteryAbilityType.MASTERY_DEBUFF_DMG_DOWN_PCT_VALUE), 0);
        return value * (1 + Math.Max(Opponent?.Mastery(eMasteryAbilityType.MASTERY_DEBUFF_DMG_UP_PCT_VALUE) ?? 0, 0));
    }

    /// <summary>The stacks that it begins with.</summary>
    void SetCustomStack()
    {
        if (!IsStackCountBuff)
            return;

        if (GetInt(BUFFSUB_START_STACK) is > 0 and var start)
            Stack = start;
        if (_target.IsCancelOpponentMegapunch)
            Stack += Math.Max((int)_target.Option(GearOptionType.INCREASE_BUFFSTACK_BY_MEGAPUNCH_CANCEL, BuffId), 0);
        if (GameManager.match?.StartsAtMaxStack(_target, _buffItemData.BuffType) == true)
        {
            Stack = GetInt(BUFFSUB_STACKCOUNT);
            SetMaxStack(true);
        }
    }

    /// <summary>After such a buff the boxer is safe from the next for a while.</summary>
    void OnApplySkillCooltime()
    {
        if (MainAbilityType == BUFF_SHOCK)
            _target.ApplySkillCooltime(SkillPrioritiesType.Shock);
        else if (MainAbilityType is MEGAPUNCH_WEAVING_BLOCK or HOOK_BLOCK or RAGE_RECOVERY_BLOCK or ATTACK_SPEED_DOWN or BUFF_WEAVINGSTUCK)
            _target.ApplySkillCooltime(SkillPrioritiesType.MotionBuff);
    }
}
