using static Rules.Fight.Skills.eSkillTriggerType;

namespace Game.Fight.Skills;

/// <summary>
/// Conditions of a match that several features share. It hears what happens in the ring, and tells each boxer which of them hold for
/// him by it.
/// </summary>
public sealed class PublicSkillTriggerManager : NormalSingleton<PublicSkillTriggerManager>
{
    /// <summary>Whether what happened to a boxer fulfils a row.</summary>
    delegate bool CheckProgressFunction(PublicSkillTriggerData data, Character boxer, int value);

    /// <summary>A body type, a punch or a round: any of them.</summary>
    const int Any = 4;

    static readonly Dictionary<eSkillTriggerType, CheckProgressFunction> _checkFunctionDictionary = new()
    {
        [TARGET_BODY_TYPE] = Check_TARGET_BODY_TYPE, [ON_DEBUFF] = Check_ON_DEBUFF, [ON_GROGGY] = Check_ON_GROGGY, [OVER_STAMINA] = Check_OVER_STAMINA,
        [ON_RAGE] = Check_ON_RAGE, [ON_GUARD_SUCCEED] = Check_ON_GUARD_SUCCEED, [ROUND_START] = Check_ROUND_START, [AFTER_DOWN] = Check_AFTER_DOWN,
        [HP_UNDER] = Check_UNDER_HP, [HP_OVER] = Check_OVER_HP, [OFF_RAGE] = Check_OFF_RAGE, [OFF_DEBUFF] = Check_OFF_DEBUFF,
    };

    readonly MultiSortedDictionary<eSkillTriggerType, PublicSkillTriggerData> _triggerMap = new();

    /// <summary>What holds for the boxer who is looked at.</summary>
    readonly SortedSet<int> _triggerIdList = [];
    readonly InGameEars _ears = new();

    public void Init(Intent it)
    {
        OnReset();
        foreach (var row in PublicSkillTriggerTable.Instance.PublicSkillTriggerDataList)
            _triggerMap.Add(row.SkillTriggerType, row);
    }

    public void OnReset() => _triggerMap.Clear();

    public void AttachIngameEvents()
    {
        // Some matches need no login.
        if (_triggerMap.Count == 0)
            Init(new());
        _ears.Clear();
        _ears.On<eInGameEvent.OnBuffChange>(e => ProgressTrigger(e.Boxer, e.IsAdded ? ON_DEBUFF : OFF_DEBUFF, e.Buff.BuffID));
        _ears.On<eInGameEvent.OnGroggyStateChange>(OnEventGroggyStateChange);
        _ears.On<eInGameEvent.OnStaminaChange>(OnEventStaminaChange);
        _ears.On<eInGameEvent.OnSkillTriggerRage>(e => ProgressTrigger(e.Boxer, ON_RAGE));
        _ears.On<eInGameEvent.OnAttackResult>(OnEventAttackResult);
        _ears.On<eInGameEvent.OnLateRoundStart>(OnEventLateRoundStart);
        _ears.On<eInGameEvent.OnDownReocveryFinish>(OnEventDownReocveryFinish);
        _ears.On<eInGameEvent.OnRageEnd>(e => ProgressTrigger(e.Boxer, OFF_RAGE));
        _ears.On<eInGameEvent.OnChangeHP>(OnEventChangeHP);
    }

    public void DetachIngameEvents() => _ears.Clear();

    /// <summary>Whoever relieves another boxer was not there at the bell, and hears now what holds since: he may come back with little health. The other one meets another body.</summary>
    public void OnTagCharacter(Character newcomer)
    {
        ProgressTrigger(newcomer, null, ROUND_START, GameManager.currentRoundCount);
        TellLowHealth(newcomer);
        if (_triggerMap.ContainsKey(TARGET_BODY_TYPE) && GameManager.GetOpponent(newcomer) is { MasterySystem: { } masteries } other)
            masteries.OnOpponentChanged(
                [.. _triggerMap[TARGET_BODY_TYPE].Select(row => row.SkillTriggerID)],
                [.. CheckProgress(other, null, ROUND_START, GameManager.currentRoundCount), .. CheckProgress(other, newcomer, TARGET_BODY_TYPE, -1)]);
    }

    /// <summary>Such a condition ends what others began.</summary>
    public static bool IsOffTrigger(eSkillTriggerType type) => type is HP_OVER or OFF_RAGE or OFF_DEBUFF;

    /// <summary>Whoever has little health hears of it without a new loss.</summary>
    void TellLowHealth(Character boxer) => ProgressTrigger(boxer, HP_UNDER, Share(boxer.normalizeHP));

    /// <summary>Tells each boxer what holds for him since this happened to one of them; a new round happens to both.</summary>
    void ProgressTrigger(Character? eventTarget, eSkillTriggerType type, int value = -1)
    {
        foreach (var triggerTarget in GameManager.Boxers())
            ProgressTrigger(triggerTarget, eventTarget, type, value);
    }

    void ProgressTrigger(Character triggerTarget, Character? eventTarget, eSkillTriggerType type, int value)
    {
        if (!_triggerMap.ContainsKey(type))
            return;

        _triggerIdList.Clear();
        _triggerIdList.UnionWith(CheckProgress(triggerTarget, eventTarget, type, value));
        if (_triggerIdList.Count == 0)
            return;

        // Some work only against a body of one kind.
        if (!IsOffTrigger(type) && GameManager.GetOpponent(triggerTarget) is { } opponent)
            _triggerIdList.UnionWith(CheckProgress(triggerTarget, opponent, TARGET_BODY_TYPE, -1));
        InGameEventFire(triggerTarget, type);
    }

    void InGameEventFire(Character sendTarget, eSkillTriggerType type) =>
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnPublicSkillTrigger(sendTarget, type, _triggerIdList.ToList()));

    IEnumerable<int> CheckProgress(Character triggerTarget, Character? eventTarget, eSkillTriggerType type, int value) =>
        from row in _triggerMap[type]
        let boxer = GetTriggerTarget(row, triggerTarget)
        where boxer != null && (boxer == eventTarget || type == ROUND_START) && _checkFunctionDictionary[type](row, boxer, value)
        select row.SkillTriggerID;

    /// <summary>Whose state a row watches.</summary>
    static Character? GetTriggerTarget(PublicSkillTriggerData row, Character eventOwner) =>
        row.SkillTriggerTarget == eSkillTriggerTarget.Opponent ? GameManager.GetOpponent(eventOwner) : eventOwner;

    // ---- what happens in the ring ----

    void OnEventGroggyStateChange(eInGameEvent.OnGroggyStateChange e)
    {
        if (e.Now == GroggyState.Dangerous)
            ProgressTrigger(e.Boxer, ON_GROGGY);
    }

    void OnEventStaminaChange(eInGameEvent.OnStaminaChange e) => ProgressTrigger(e.Boxer, OVER_STAMINA, Share(e.Gauge));

    /// <summary>Some bring the wounds of an earlier match, and may not be hit for long.</summary>
    void OnEventLateRoundStart(eInGameEvent.OnLateRoundStart e)
    {
        ProgressTrigger(null, ROUND_START, e.Round);
        foreach (var boxer in GameManager.Boxers())
            TellLowHealth(boxer);
    }

    void OnEventAttackResult(eInGameEvent.OnAttackResult e)
    {
        if (e.Result.isBlock)
            ProgressTrigger(e.Result.target, ON_GUARD_SUCCEED, (int)e.Result.hitter.Punch());
    }

    /// <summary>The count has cost him health, too.</summary>
    void OnEventDownReocveryFinish(eInGameEvent.OnDownReocveryFinish e)
    {
        if (!e.IsUp)
            return;

        ProgressTrigger(e.Boxer, AFTER_DOWN);
        TellLowHealth(e.Boxer);
    }

    /// <summary>Health that is given back counts at any time, a loss only while they fight.</summary>
    void OnEventChangeHP(eInGameEvent.OnChangeHP e)
    {
        if (e.Before <= 0 || e.Now == e.Before || e.Now < e.Before && !GameManager.rounding)
            return;

        ProgressTrigger(e.Boxer, e.Now > e.Before ? HP_OVER : HP_UNDER, Share(e.Boxer.normalizeHP));
    }

    /// <summary>In hundredths of a percent, as the table has it.</summary>
    static int Share(float part) => (int)(part * 10000);

    // ---- what the rows ask ----

    static bool Check_TARGET_BODY_TYPE(PublicSkillTriggerData data, Character boxer, int value) =>
        boxer.characterData != null && (data.SkillTriggerParam == Any || data.SkillTriggerParam == (int?)CharacterTable.Instance.GetBodyData(boxer.CharId)?.BodyType);

    static bool Check_ON_DEBUFF(PublicSkillTriggerData data, Character boxer, int value) => data.SkillTriggerValueList.Contains(value);

    static bool Check_OFF_DEBUFF(PublicSkillTriggerData data, Character boxer, int value) => data.SkillTriggerValueList.Contains(value);

    static bool Check_ON_GROGGY(PublicSkillTriggerData data, Character boxer, int value) => boxer.isGroggy;

    static bool Check_OVER_STAMINA(PublicSkillTriggerData data, Character boxer, int value) => data.SkillTriggerValueList is [var least, ..] && value >= least;

    static bool Check_ON_RAGE(PublicSkillTriggerData data, Character boxer, int value) => boxer.isRage;

    static bool Check_OFF_RAGE(PublicSkillTriggerData data, Character boxer, int value) => !boxer.isRage;

    static bool Check_ON_GUARD_SUCCEED(PublicSkillTriggerData data, Character boxer, int value) =>
        data.SkillTriggerParam == Any || data.SkillTriggerParam == value && value is >= (int)AttackType.Jab and <= (int)AttackType.Uppercut;

    static bool Check_ROUND_START(PublicSkillTriggerData data, Character boxer, int value) => data.SkillTriggerParam == Any || data.SkillTriggerParam == value;

    static bool Check_AFTER_DOWN(PublicSkillTriggerData data, Character boxer, int value) => true;

    static bool Check_UNDER_HP(PublicSkillTriggerData data, Character boxer, int value) => data.SkillTriggerValueList is [var most, ..] && most >= value;

    static bool Check_OVER_HP(PublicSkillTriggerData data, Character boxer, int value) => data.SkillTriggerValueList is [var below, ..] && below < value;
}
