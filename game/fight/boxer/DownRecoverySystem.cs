namespace Game.Fight.Boxer;

/// <summary>How a boxer gets up before the count is out. A knock-down costs health, and the less is left the harder it is.</summary>
public abstract class DownRecoverySystem(Character boxer) : CharacterComponent(boxer)
{
    /// <summary>Seconds in which the bars run to their new values.</summary>
    const float RollSeconds = 1.5f;

    static readonly DownRecoveryData _usual = new() { CountMin = 1, CountMax = 2, TimeMin = 2.45f, TimeMax = 3.95f, TimePenalty = 0.75f, ReduceHp = 10 };

    /// <summary>How often he still gets up while a computer drives him. Drawn at his first fall, when it is known how he fights.</summary>
    int? _strength;

    float _fallTo, _fallRate;
    float _rollRate;

    /// <summary>While the bars roll: he gets up, and they go up with him.</summary>
    bool _rises;
    bool _falling, _rolling;

    /// <summary>The count at which a computer gets up; none for a player, and for whoever has no more strength.</summary>
    public int? recoveryTime { get; set; }

    /// <summary>How often he got up at once in this match.</summary>
    public int currentImmediatelyCount { get; protected set; }

    /// <summary>Percent of his health that a knock-down costs.</summary>
    public float HpReducePercent { get; protected set; }

    /// <summary>The cut-scene of getting up.</summary>
    public string recoveryEffect { get; set; } = Constants.instance.recoveryPrefabName;

    /// <summary>Points that come back in the time of one roll-up.</summary>
    public float rollUpValue { get; private set; }

    /// <summary>The count runs, and he may still get up.</summary>
    public bool isRecovering { get; private set; }

    /// <summary>How far he is up already when he gets up, 0 to 1.</summary>
    public virtual float lifted => 0;

    /// <summary>He has come to lie.</summary>
    public void Start()
    {
        // The tape of a match knows who got up.
        if (!GameManager.isReplayMatch && CheckKo())
        {
            (GameManager.curGameMode as FightMode)?.KOEvent();
            return;
        }

        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnDownReocveryStart(target));
        Prepare();
        var loss = GameLogicFunc.CalcHealthDeducationAmount(target, target.curHP, HpReducePercent);
        var seconds = Constants.instance.HpDeducationActiveTime / Math.Max(Constants.DownRecovery.RecoveryTimeScale, 0.1f);
        (_fallTo, _fallRate, _falling) = (target.curHP - loss, loss / seconds, true);
        BoxerRecords.Deduction(target, loss);
        BoxerRecords.Add(NewReplayEventType.WaitForSeconds, seconds);
    }

    /// <summary>He will not get up.</summary>
    public bool CheckKo() => target.curHP <= 0 || target.opponent?.CheckVIPOptionActivated(VIPOptionSystem.abilityType.hitDown) == true
        || 1 - target.normalizeHP >= Constants.DownRecovery.DownRecoveryImpossiblePercentage || IsExhausted;

    /// <summary>He got up in time.</summary>
    public virtual void RecoveryCompleted(bool vipExecute) => Rise(vipExecute, false);

    /// <summary>The count calls it when a computer's boxer gets up.</summary>
    public void OnRecoveryComplete(bool immediately) => RecoveryCompleted(immediately);

    /// <summary>The count is out.</summary>
    public virtual void KOEventHandler()
    {
        (isRecovering, _falling) = (false, false);
        Roll(rises: false);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnDownReocveryFinish(target, false));
    }

    /// <summary>The match is over while he lies there: nobody counts him any more, and he stays down.</summary>
    public void CallOff()
    {
        if (!_falling && !isRecovering)
            return;

        (isRecovering, _falling) = (false, false);
        Finish();
        Record(0);
    }

    /// <summary>Up at once, with more health than the count would leave him.</summary>
    public void ForceRecovery(bool isFullRecovery, bool notCount)
    {
        target.curHP = isFullRecovery ? target.maxHP : GameLogicFunc.CalcImmediatelyDownRecoveryHp(target.curHP, target);
        target.RageSystem?.ImmediateDownRecovery = false;
        if (!notCount)
            currentImmediatelyCount++;
        Rise(false, true);
    }

    /// <summary>He stands: what still runs jumps to its end.</summary>
    public void FinishRollup()
    {
        if (_rolling && _rises)
            target.curDP = target.curHP;
        CheckRollupState();
    }

    public void CheckRollupState()
    {
        if (_rolling)
        {
            Record(0);
            BoxerRecords.Health(target);
        }
        (_rolling, rollUpValue) = (false, 0);
    }

    public override void Update()
    {
        if (_falling)
            FallHealth();
        else if (isRecovering)
            Count();
        if (_rolling)
            RollBars();
    }

    public override void Reset()
    {
        CheckRollupState();
        isRecovering = false;
        _falling = false;
        currentImmediatelyCount = 0;
        _strength = null;
    }

    /// <summary>Draws what this knock-down costs a boxer whom a computer drives, and when he gets up.</summary>
    protected void PrepareAsComputer()
    {
        var row = Row;
        var time = RandomSource.main.Range(row.TimeMin, row.TimeMax) + (row.TimePenalty * Math.Max(0, target.GetDownCount() - 1));
        time *= GameLogicFunc.CalcDownRecoveryBurden(target);
        (HpReducePercent, recoveryTime) = (row.ReduceHp, HasStrength ? Math.Clamp((int)MathF.Round(time), 0, 10) : null);
        _strength--;
    }

    protected bool HasStrength => (_strength ??= RandomSource.main.Range(Row.CountMin, Row.CountMax + 1)) > 0;

    /// <summary>How a computer gets up that fights like him.</summary>
    DownRecoveryData Row
    {
        get
        {
            var own = AiManager.available ? AiManager.instance.FindAgent(target)?.newData?.downRecoveryId ?? 0 : 0;
            return AiTable.GetDownRecoveryData(own) ?? AiTable.GetDownRecoveryData(AiTable.Instance.GetHandlerValue<int>("DefaultDownRecoveryId")) ?? _usual;
        }
    }

    /// <summary>He has no more strength to get up.</summary>
    protected virtual bool IsExhausted => false;

    /// <summary>Draws what this knock-down costs and takes.</summary>
    protected abstract void Prepare();

    /// <summary>The count begins.</summary>
    protected virtual void Begin() { }

    /// <summary>Each frame of the count.</summary>
    protected virtual void Count() { }

    protected virtual void Finish() { }

    void Rise(bool vipExecute, bool immediately)
    {
        (isRecovering, _falling) = (false, false);
        Finish();
        GameManager.CountDownStop();
        Record(0);
        vipExecute = vipExecute || target.ExecuteVipCondition();
        GameManager.OnWakeUpListener(target, immediately, vipExecute);
        Roll(rises: true);
        target.StandUp(vipExecute);
        PlaySequence();
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnDownReocveryFinish(target, true));
    }

    void FallHealth()
    {
        target.curHP = Math.Max(_fallTo, target.curHP - (_fallRate * Clock.delta));
        if (target.curHP > _fallTo)
            return;

        (_falling, isRecovering) = (false, true);
        Record(0);
        BoxerRecords.Health(target);
        GameManager.CountDownStart();
        if (GameManager.isReplayMatch)
            ReplayManager.instance.OnSyncDownEvent();
        Begin();
    }

    /// <summary>Up to his health when he gets up; health itself goes to nothing when he does not.</summary>
    void Roll(bool rises)
    {
        _rises = rises;
        var way = rises ? target.curHP - target.curDP : -target.curHP;
        _rollRate = way / RollSeconds;
        _rolling = true;
        rollUpValue = Math.Abs(way);
        BoxerRecords.Health(target);
        Record(way);
    }

    void RollBars()
    {
        var step = _rollRate * Clock.delta;
        if (_rises)
            target.curDP = Math.Min(target.curHP, target.curDP + step);
        else
            target.curHP += step;
        if (_rises ? target.curDP >= target.curHP : target.curHP <= 0)
            CheckRollupState();
    }

    void PlaySequence()
    {
        if (recoveryEffect.Length == 0)
            return;

        if (!BoxerStage.Play(recoveryEffect, target))
            return;
        NewReplayManager.ChangeLastSequenceResume(true);
        BoxerRecords.Add(NewReplayEventType.SyncTime);
        BoxerRecords.Add(NewReplayEventType.Pause);
    }

    void Record(float rate) => BoxerRecords.Gauge(NewReplayEventType.UpdateDownRecoveryState, target, rate);
}
