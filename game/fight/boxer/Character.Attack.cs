namespace Game.Fight.Boxer;

/// <summary>How a boxer strikes: a punch begins, may hit for a moment, and leaves him open until it ends.</summary>
public partial class Character
{
    Action? _onNextAction;
    Stance? _stance;

    /// <summary>The punch under way; none between punches.</summary>
    public AttackAttribute? curAttack { get; private set; }

    public AttackAttribute? prevAttack { get; private set; }

    /// <summary>His own copy of the last punch, since both boxers share the rows of the table.</summary>
    public AttackAttribute? attackAttribute;

    public AttackState attackState { get; private set; }

    // Moments in engine time; not a number when there is none.
    public float hitBeginTime { get; set; } = float.NaN;

    public float hitEndTime { get; set; } = float.NaN;

    public float attackEndTime { get; set; } = float.NaN;

    /// <summary>Seconds from the start of the punch to its hit.</summary>
    public float hitBeginDelay { get; private set; }

    /// <summary>Seconds of its way that his punch had behind it when it began to show.</summary>
    public float headStart { get; private set; }

    public float lastAttackEndDuration { get; private set; }

    /// <summary>Speed of the clip.</summary>
    public float attackSpeed { get; private set; } = 1;

    public float lastAttackCritChance { get; set; }

    /// <summary>The last result in which he was the one who struck.</summary>
    public AttackResult? _lastAttackResult { get; set; }

    /// <summary>Hits in a row.</summary>
    public int comboCount { get => gameResultAttribute.curComboCount; set => gameResultAttribute.curComboCount = value; }

    /// <summary>What a punch does once it lands. The mode of the match sets it.</summary>
    public Action<Character>? onAttackResult { get; set; }

    public Action<Character>? onAttackHitEnd { get; set; }

    /// <summary>Begins a punch.</summary>
    /// <param name="resetAnimSpeed">False keeps the speed of the row, whatever his levels and breath.</param>
    /// <param name="onNextAction">Runs once he could strike again, in place of the command that waits.</param>
    public void Attack(AttackAttribute? attack, bool resetAnimSpeed, Action? onNextAction)
    {
        if (attack == null)
            return;

        var evaded = curState == BoxerState.Evade && isSuccessEvade;
        TakeAttack(attack, resetAnimSpeed, evaded);
        _onNextAction = onNextAction;
        SetAttackTimes();
        attackState = AttackState.Begin;
        Enter(BoxerState.Attack, eFsmEvent.attack, attack.animName, speed: attackSpeed);
        MakeUpForLateness();
        GameManager.OnAttackBegin(this);
    }

    /// <summary>Waits in a stance until the other strikes or it is too late. Some mega punches do.</summary>
    /// <param name="onNext">He was hit: strike back.</param>
    /// <param name="onSkip">Nobody struck.</param>
    public void CounterAttack(AttackAttribute? attack, bool resetAnimSpeed, Action<bool> onNext, Action onSkip, eFsmEvent e)
    {
        if (attack == null)
            return;

        TakeAttack(attack, resetAnimSpeed, false);
        var state = e == eFsmEvent.counter ? BoxerState.Counter : BoxerState.CounterExceptMegapunch;
        Enter(state, e, attack.animName, speed: attackSpeed);
        _stance = new(attack.duration, onNext, onSkip);
    }

    /// <summary>Takes back a fist that is on its way and strikes anew, with either hand: who stops the match learns nothing from how it stands still.</summary>
    public void StrikeAnew()
    {
        if (!CheckAttackState(AttackState.Begin) || curAttack is not { } attack || AttackAttributeTable.OfOtherHand(attack) is not { } other)
            return;

        SetAttack(Chance(50) ? other : attack);
        SetAttackTimes();
        Enter(BoxerState.Attack, eFsmEvent.attack, curAttack.animName, speed: attackSpeed);
        GameManager.OnAttackBegin(this);
    }

    /// <summary>A running punch becomes the previous one.</summary>
    public void ResetAttackState()
    {
        if (curAttack != null)
            (prevAttack, curAttack) = (curAttack, null);
        attackState = AttackState.Invalid;
        hitBeginTime = hitEndTime = attackEndTime = float.NaN;
        headStart = 0;
        (_onNextAction, _stance) = (null, null);
    }

    /// <summary>His speed changed within a punch. The way that the fist has gone counts.</summary>
    public void ResetAttackSpeed()
    {
        if (curAttack is not { } attack || curState != BoxerState.Attack)
            return;

        var gone = attackState == AttackState.Begin ? 1 - Math.Clamp((hitBeginTime - Clock.time) / hitBeginDelay, 0, 1) : 1;
        attackSpeed = CalcAttackSpeed(attack, true, false);
        if (attackState == AttackState.Begin)
        {
            SetAttackTimes();
            var skipped = gone * hitBeginDelay;
            (hitBeginTime, hitEndTime, attackEndTime) = (hitBeginTime - skipped, hitEndTime - skipped, attackEndTime - skipped);
        }
        SetAnimSpeed(attack.animName, attackSpeed);
    }

    /// <summary>The guard of the other is open, so he may follow up at once.</summary>
    public void OnBreakBlocking()
    {
        if (attackState == AttackState.Hit)
            hitEndTime = Clock.time;
    }

    /// <summary>His mega punch knocked the other down: what he shows plays to its end, and nothing more hits.</summary>
    public void OnMegaPunchHitDown()
    {
        hitBeginTime = hitEndTime = float.NaN;
        attackEndTime = Clock.time + PlayClipOn();
        attackState = AttackState.End;
        BoxerRecords.Add(NewReplayEventType.OnMegapunchHitDown, this);
    }

    public void OnAttackResult(AttackResult result)
    {
        if (result.hitter == this)
            _lastAttackResult = result;
        Each(result, static (component, it) => component.OnAttackResult(it));
    }

    /// <summary>Reaches for the other, at his own pace whatever his levels are.</summary>
    internal void BeginClinchTry(ClinchAttribute row)
    {
        ResetAttackState();
        var now = Clock.time;
        (hitBeginTime, hitEndTime, attackEndTime) = (now + row.hitBeginTime, now + row.hitEndTime, now + row.duration);
        attackState = AttackState.Begin;
        Enter(BoxerState.ClinchTry, eFsmEvent.clinchTry, row.animName);
    }

    /// <summary>The only way out of a clinch.</summary>
    internal void LeaveClinch(string clip)
    {
        Rest(clip.Length > 0 ? clip : IdleClip, force: true);
    }

    void TakeAttack(AttackAttribute attack, bool resetAnimSpeed, bool evaded)
    {
        ResetAttackState();
        SetAttack(attack);
        isHitBeforeMyHitBegin = false;

        gameResultAttribute.AddAction(ActionType.JAB - 1 + (int)attack.type);
        if (evaded)
            CountAnswer(attack.type);

        staminaGauge_thenAttack = staminaGauge;
        staminaSystem?.PayPunch(attack.type);
        attackSpeed = CalcAttackSpeed(attack, resetAnimSpeed, evaded);
    }

    [MemberNotNull(nameof(curAttack))]
    void SetAttack(AttackAttribute attack)
    {
        curAttack = attack;
        attack.IsSkillAttack = SkillExecuteItem != null;
        attack.skillData = SkillExecuteItemData;
        attackAttribute = attack.Copy();
        curSide = attack.side;
    }

    float CalcAttackSpeed(AttackAttribute attack, bool whole, bool evaded)
    {
        if (!whole || IsExecutingSuperComboSkill || opponent is not { } other)
            return GameLogicFunc.CalcAttackSpeed(attack);

        // In spite of its name it makes him faster: the reward of a dodge.
        var speedDown = evaded && other.lastPunch is { } punch and not AttackType.Invalid
            ? GameLogicFunc.CalcAttackeSpeedDown(Option(GearOptionType.SPEED_UP_ON_EVADE_JAB + (int)punch - 1), this)
            : 0;
        var body = costumeOptionSystem?.GetEquipCostumeOptionValue(CostumeItemOption.INCREASE_SPEED) ?? 1;
        return GameLogicFunc.CalcAttackSpeed(attack, this, staminaGauge_thenAttack, speedDown, body, other);
    }

    void SetAttackTimes()
    {
        var now = Clock.time;
        hitBeginDelay = GameLogicFunc.CalcHitBeginTime(curAttack!, attackSpeed);
        hitBeginTime = now + hitBeginDelay;
        hitEndTime = GameLogicFunc.CalcHitEndTime(curAttack!, this, hitBeginTime, false, opponent ?? this);
        attackEndTime = now + GameLogicFunc.CalcAttackDuration(curAttack!, hitBeginDelay);
        lastAttackEndDuration = attackEndTime - hitBeginTime;
    }

    /// <summary>A punch that was asked for earlier arrives in time all the same; but half of its way is always to be seen.</summary>
    void MakeUpForLateness()
    {
        headStart = Math.Clamp(_late, 0, hitBeginDelay / 2);
        if (headStart == 0)
            return;

        (hitBeginTime, hitEndTime, attackEndTime) = (hitBeginTime - headStart, hitEndTime - headStart, attackEndTime - headStart);
        animationHelper?.animTime = headStart * attackSpeed;
        BoxerRecords.Add(NewReplayEventType.SyncAnimation, this, headStart * attackSpeed);
    }

    void OnHitBegin()
    {
        if (curState == BoxerState.ClinchTry)
        {
            clinchSystem?.OnClinchTryHit();
            return;
        }

        var attack = curAttack;
        attackState = AttackState.Hit;
        _lastAttackResult = null;
        onAttackResult?.Invoke(this);

        // The hit may have ended the punch, or opened the other's guard, which ends the wait.
        if (curAttack != attack || attack == null || attackState != AttackState.Hit || hitEndTime <= Clock.time)
            return;

        var fail = _lastAttackResult is { } result && (result.IsAttackFail || result.isMiss);
        float? cancel = Constants.instance.EnableHitCancel && opponent is { isGroggy: true }
            ? GameLogicFunc.CalcGroggyHitDelayRatio(attack.type)
            : null;
        hitEndTime = GameLogicFunc.CalcHitEndTime(attack, this, hitBeginTime, fail, opponent ?? this, cancel);
    }

    void OnHitEnd()
    {
        if (curState == BoxerState.ClinchTry)
        {
            attackState = AttackState.End;
            return;
        }

        var attack = curAttack;
        attackState = AttackState.End;
        Each(0, static (component, _) => component.OnAttackHitEnd());
        onAttackHitEnd?.Invoke(this);
        GameManager.OnAttackEnd(this);
        if (curAttack != attack)
            return;

        if (_onNextAction is { } next)
        {
            _onNextAction = null;
            next();
        }
        else
        {
            RunWaitingCommand();
        }
    }

    void OnAttackOver()
    {
        if (curState == BoxerState.ClinchTry)
        {
            clinchSystem?.OnClinchTryEnd();
            return;
        }

        Each(0, static (component, _) => component.OnAttackEnd());
        if (attackState == AttackState.End)
            Done();
    }

    /// <summary>What he did right after he evaded a punch of the other.</summary>
    void CountAnswer(AttackType answer)
    {
        if (opponent is { lastPunch: var punch and not AttackType.Invalid })
            gameResultAttribute.evadeAttackCounts[(int)punch - 1].Count(answer);
    }

    internal AttackType lastPunch => (curAttack ?? prevAttack)?.type ?? AttackType.Invalid;

    /// <summary>Strikes back a moment after he was struck, or gives up when nobody came.</summary>
    void RunStance()
    {
        if (_stance is not { } stance || opponent?.skillSystem?.MegaPunchHandler is { IsPlayingSkippableSequence: true })
            return;

        stance.left -= Clock.delta;
        if (isHitOnCounter && !stance.struck)
        {
            stance.struck = true;
            stance.isTooStrong = curState == BoxerState.CounterExceptMegapunch
                && opponent is { IsPlayingMegaPunch: true, skillSystem.isBuffTypeMegaPunch: false };
            stance.left = BoxerConstants.Get(ConstantsType.Megapunch_CounterType_Reactiontime);
        }
        if (stance.left > 0)
            return;

        _stance = null;
        if (stance.struck && !stance.isTooStrong)
            stance.onNext(true);
        else
            stance.onSkip();
    }

    /// <summary>The wait of a counter stance. It stands still while the other's cut-scene plays.</summary>
    sealed class Stance(float seconds, Action<bool> onNext, Action onSkip)
    {
        public float left = seconds;

        /// <summary>The blow has come; and it was one that this stance can't answer.</summary>
        public bool struck, isTooStrong;

        public readonly Action<bool> onNext = onNext;
        public readonly Action onSkip = onSkip;
    }
}
