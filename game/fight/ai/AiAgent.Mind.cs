namespace Game.Fight.Ai;

public sealed partial class AiAgent
{
    /// <summary>So much behind counts as far behind.</summary>
    const float FarBehind = 0.35f;

    readonly SortedList<int, AiFreezeData> freezeList = [];
    readonly float[] fuzzyValues = new float[(int)AiFuzzyType.Count];
    AiFuzzyTable? fuzzyTable;
    AiFuzzyCase fuzzyCase = new();
    string fuzzyString = "";
    AiModuleType fuzzyModule;
    float fuzzyModuleUpdated, fuzzyDamageUpdated, fuzzyEvadeUpdated;
    float defensiveLeftTime, defensiveCoolTime;

    /// <summary>How long the opponent has kept blocking, 0 to 1.</summary>
    [Runtime] public float defensiveMeter { get; private set; }

    public bool isDefensive => defensiveLeftTime > 0 && currentModule == AiModuleType.SmartNanta;

    /// <summary>Nothing overrules his mind.</summary>
    public bool fuzzyActive => freezeList.Count == 0;

    public AiFreezeData? freezeCurrent => freezeList.Count > 0 ? freezeList.Values[0] : null;

    AiManager manager => AiManager.instance;
    AiFuzzyData? fuzzyData => newData?.fuzzyData;

    /// <summary>Switches to another module; the same one begins anew only when it is told to.</summary>
    public bool Select(AiModuleType type, bool forceReset)
    {
        var module = CheckAlternates(type);
        if (module == currentModule && !forceReset && (module != AiModuleType.PatternPlay || isPlayingPatterns))
            return false;
        if (modules.TryGetValue(currentModule, out var old))
            old.enabled = false;
        currentModule = module;
        if (modules.TryGetValue(module, out var next))
            next.enabled = activeAgent;
        return true;
    }

    public AiModuleType CheckAlternates(AiModuleType type)
    {
        if (type is >= AiModuleType.PatternList01 and <= AiModuleType.PatternList10)
            (_selectedPatternListIndex, _selectedDefaultPatternIndex) = (ePatternListIndex.PatternList01 + (type - AiModuleType.PatternList01), null);
        else if (type is >= AiModuleType.PatternPlay01 and <= AiModuleType.PatternPlay10)
            (_selectedPatternListIndex, _selectedDefaultPatternIndex) = (ePatternListIndex.DefaultPattern, type - AiModuleType.PatternPlay01);
        else if (type != AiModuleType.PatternPlay)
            return AiTable.Instance.GetAlternativeModule(type, GameManager.matchType);
        return hasPatterns ? AiTable.Instance.GetAlternativeModule(AiModuleType.PatternPlay, GameManager.matchType) : AiModuleType.SmartNanta;
    }

    public void ApplyFuzzyModule(bool forceReset)
    {
        if (fuzzyTable == null)
            return;
        fuzzyCase.Situation = CalcSituation();
        (fuzzyCase.Rage, fuzzyCase.RageOpponent) = (IsRaging(target), IsRaging(opponent));
        var text = fuzzyCase.ToString();
        if (text != fuzzyString)
            (fuzzyString, fuzzyModule) = (text, fuzzyTable.GetModule(text));
        Select(fuzzyModule, forceReset);
    }

    public void Freeze(AiFreezeType type, Character? sender) => Freeze($"{type}", sender);

    /// <summary>Something overrules his mind until it is lifted. What ranks lower waits its turn.</summary>
    public void Freeze(string freezeName, Character? sender)
    {
        if (FreezeOf(freezeName, sender) is not { } row || freezeList.ContainsValue(row))
            return;
        var current = freezeCurrent;
        if (current == null || row.priority < current.priority)
            Select(row.module, forceReset: isPlayingPatterns || current == null);
        freezeList[row.priority] = row;
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnAiFreeze(sender, row.priority));
    }

    public void ResetFreeze(AiFreezeType type, Character? sender) => ResetFreeze($"{type}", sender);

    public void ResetFreeze(string freezeName, Character? sender)
    {
        if (FreezeOf(freezeName, sender) is not { } row || !freezeList.ContainsValue(row))
        {
            if (sender?.isBossCharacter ?? false)
                ResetFreeze(true);
            return;
        }

        var wasCurrent = freezeCurrent == row;
        freezeList.Remove(row.priority);
        if (wasCurrent)
        {
            while (freezeCurrent is { runOnRestore: false })
                freezeList.RemoveAt(0);
            if (freezeCurrent is { } next)
                Select(next.module, false);
            else
                ApplyFuzzyModule(false);
        }
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnAiFreeze(sender, row.priority));
    }

    public void ResetFreeze(bool forceReset)
    {
        freezeList.Clear();
        if (activeAgent)
            ApplyFuzzyModule(forceReset);
    }

    public void ForceResetFreeze() => ResetFreeze(true);

    public void ResetFreezeEnableClinch() => ResetFreeze(AiFreezeType.EnableClinch, target);

    void LoadFuzzyTable()
    {
        if (fuzzyData is { } data && AiTable.Instance.GetFuzzyTable(data.fuzzyId) is { } table)
            (fuzzyTable, fuzzyString) = (table, "");
    }

    void ResetMind()
    {
        fuzzyCase = new();
        fuzzyString = "";
        fuzzyModule = AiModuleType.Invalid;
        fuzzyModuleUpdated = 0;
        Array.Clear(fuzzyValues);
        (defensiveLeftTime, defensiveCoolTime, defensiveMeter) = (0, 0, 0);
        ResetFreeze(false);
    }

    void UpdateFuzzy()
    {
        var (hold, now) = (fuzzyData?.valueTime ?? manager.FuzzyValueTime, Clock.time);
        if (now - fuzzyDamageUpdated >= hold)
            UpdateFuzzyDamage(-Math.Max(0, (fuzzyData?.damageReduce ?? manager.FuzzyDamageReduce) * Clock.delta));
        if (now - fuzzyEvadeUpdated >= hold)
            UpdateFuzzyEvade(-Math.Max(0, (fuzzyData?.evadeReduce ?? manager.FuzzyEvadeReduce) * Clock.delta));
        if (!fuzzyActive || now - fuzzyModuleUpdated < (fuzzyData?.moduleTime ?? manager.FuzzyModuleTime))
            return;
        if (!isPlayingPatterns)
        {
            ApplyFuzzyModule(false);
            fuzzyModuleUpdated = now;
        }
        else if (patternIndex < 0)
            PlayNextPattern();
    }

    void RaiseDamage(in AttackResult result)
    {
        if (!IsTarget(result.target))
            return;
        UpdateFuzzyDamage(GameLogicFunc.CalcFuzzyDamageValue(result, target, fuzzyData?.damageAdd ?? manager.FuzzyDamageAdd));
        fuzzyDamageUpdated = Clock.time;
    }

    void RaiseEvade()
    {
        UpdateFuzzyEvade(fuzzyData?.evadeAdd ?? manager.FuzzyEvadeAdd);
        fuzzyEvadeUpdated = Clock.time;
    }

    void UpdateFuzzyDamage(float delta) =>
        fuzzyCase.Damage = StepOf(Change(AiFuzzyType.Damage, delta), manager.FuzzyDamageStepLow, manager.FuzzyDamageStepHigh);

    void UpdateFuzzyEvade(float delta) =>
        fuzzyCase.Evade = StepOf(Change(AiFuzzyType.Evade, delta), manager.FuzzyEvadeStepLow, manager.FuzzyEvadeStepHigh);

    float Change(AiFuzzyType type, float delta) => fuzzyValues[(int)type] = Math.Clamp(fuzzyValues[(int)type] + delta, 0, 1);

    static AiFuzzyValueStep3 StepOf(float value, float low, float high) =>
        value < low ? AiFuzzyValueStep3.Low : value < high ? AiFuzzyValueStep3.Mid : AiFuzzyValueStep3.High;

    AiFuzzySituation CalcSituation()
    {
        var behind = (opponent?.normalizeDP ?? 0) - target.normalizeDP;
        return behind <= 0 ? AiFuzzySituation.Win : behind >= FarBehind ? AiFuzzySituation.BigLose : AiFuzzySituation.Lose;
    }

    static AiFuzzyValueBool IsRaging(Character? boxer) => boxer is { isRage: true } ? AiFuzzyValueBool.True : AiFuzzyValueBool.False;

    AiFreezeData? FreezeOf(string name, Character? sender)
    {
        var side = sender == target ? BuffTarget.SELF : BuffTarget.OPPONENT;
        return target.isBossCharacter ? AiTable.Instance.GetBossFreezeData(name, side) : AiTable.Instance.GetFreezeData(name, side);
    }

    /// <summary>Who only blocks is rushed for a while.</summary>
    void UpdateDefensive()
    {
        var delta = GameTime.deltaTime;
        if (defensiveCoolTime > Clock.time || delta == 0)
            return;
        if (defensiveLeftTime > 0)
        {
            defensiveLeftTime = Math.Max(0, defensiveLeftTime - delta);
            if (defensiveLeftTime == 0)
                OnDefensiveEnd();
            return;
        }

        var rate = opponent?.curState == BoxerState.Block ? newData?.smartNanta?.blockMeterAdd ?? 0 : -(newData?.smartNanta?.blockMeterReduce ?? 0);
        var before = defensiveMeter;
        defensiveMeter = Math.Clamp(before + delta * rate, 0, 1);
        if (defensiveMeter == 1 && before < 1)
            OnDefensive();
        else if (defensiveMeter == 0 && before > 0)
            OnDefensiveEnd();
    }

    void OnDefensive()
    {
        if (defensiveLeftTime > 0)
            return;
        Freeze(AiFreezeType.Defensive, opponent);
        defensiveLeftTime = newData?.smartNanta?.moduleTime ?? 3;
    }

    void OnDefensiveEnd()
    {
        (defensiveLeftTime, defensiveMeter, defensiveCoolTime) = (0, 0, Clock.time + (newData?.smartNanta?.coolTime ?? 3));
        ResetFreeze(AiFreezeType.Defensive, opponent);
    }
}
