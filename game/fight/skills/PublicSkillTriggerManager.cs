using static Rules.Fight.Skills.eSkillTriggerType;

namespace Game.Fight.Skills;

/// <summary>
/// Conditions of a match that several features share. It hears what happens in the ring, and tells each boxer which of them hold for
/// him by it.
/// </summary>
public sealed class PublicSkillTriggerManager : NormalSingleton<PublicSkillTriggerManager>
{
    /// <summary>A body type, a punch or a round: any of them.</summary>
    const int Any = 4;

    readonly SortedDictionary<eSkillTriggerType, List<PublicSkillTriggerData>> _triggerMap = [];
    readonly (eInGameEvent, InGameEventBusManager.EventFunc)[] _reactions;

    public PublicSkillTriggerManager() => _reactions =
    [
        (eInGameEvent.OnBuffChange, prms => ProgressTrigger((Character)prms[0], (bool)prms[2] ? ON_DEBUFF : OFF_DEBUFF, ((BuffItemData)prms[1]).BuffID)),
        (eInGameEvent.OnGroggyStateChange, prms =>
        {
            if ((GroggyState)prms[1] == GroggyState.Dangerous)
                ProgressTrigger((Character)prms[0], ON_GROGGY);
        }
        ),
        (eInGameEvent.OnStaminaChange, prms => ProgressTrigger((Character)prms[0], OVER_STAMINA, Share((float)prms[1]))),
        (eInGameEvent.OnSkillTriggerRage, prms => ProgressTrigger((Character)prms[0], ON_RAGE)),
        (eInGameEvent.OnAttackResult, prms =>
        {
            if ((AttackResult)prms[0] is { isBlock: true } result)
                ProgressTrigger(result.target, ON_GUARD_SUCCEED, (int)result.hitter.Punch());
        }
        ),
        (eInGameEvent.OnLateRoundStart, prms => ProgressTrigger(null, ROUND_START, (int)prms[0])),
        (eInGameEvent.OnDownReocveryFinish, prms =>
        {
            if ((bool)prms[1])
                ProgressTrigger((Character)prms[0], AFTER_DOWN);
        }
        ),
        (eInGameEvent.OnRageEnd, prms => ProgressTrigger((Character)prms[0], OFF_RAGE)),
        (eInGameEvent.OnChangeHP, prms => OnEventChangeHP((Character)prms[0], (float)prms[1], (float)prms[2])),
    ];

    public void Init(Intent it)
    {
        OnReset();
        foreach (var kind in PublicSkillTriggerTable.Instance.PublicSkillTriggerDataList.GroupBy(row => row.SkillTriggerType))
            _triggerMap[kind.Key] = [.. kind];
    }

    public void OnReset() => _triggerMap.Clear();

    public void AttachIngameEvents()
    {
        // Some matches need no login.
        if (_triggerMap.Count == 0)
            Init(new());
        Array.ForEach(_reactions, static reaction => InGameEventBusManager.Instance.AddEventSubscribe(reaction.Item1, reaction.Item2));
    }

    public void DetachIngameEvents() => Array.ForEach(_reactions, static reaction => InGameEventBusManager.Instance.RemoveEventSubscribe(reaction.Item1, reaction.Item2));

    /// <summary>Such a condition ends what others began.</summary>
    public static bool IsOffTrigger(eSkillTriggerType type) => type is HP_OVER or OFF_RAGE or OFF_DEBUFF;

    /// <summary>Tells each boxer what holds for him since this happened to one of them; a new round happens to both.</summary>
    void ProgressTrigger(Character? eventTarget, eSkillTriggerType type, int value = -1)
    {
        if (!_triggerMap.ContainsKey(type))
            return;

        foreach (var owner in GameManager.Boxers())
        {
            var ids = new SortedSet<int>(CheckProgress(owner, eventTarget, type, value));
            if (ids.Count == 0)
                continue;

            // Some work only against a body of one kind.
            if (!IsOffTrigger(type) && GameManager.GetOpponent(owner) is { } opponent)
                ids.UnionWith(CheckProgress(owner, opponent, TARGET_BODY_TYPE, -1));
            InGameEventBusManager.Instance.FireEvent(eInGameEvent.OnPublicSkillTrigger, owner, type, ids.ToList());
        }
    }

    IEnumerable<int> CheckProgress(Character owner, Character? eventTarget, eSkillTriggerType type, int value) =>
        from row in _triggerMap.GetValueOrDefault(type) ?? []
        let boxer = GetTriggerTarget(row, owner)
        where boxer != null && (boxer == eventTarget || type == ROUND_START) && Holds(row, boxer, value)
        select row.SkillTriggerID;

    /// <summary>Whose state a row watches.</summary>
    static Character? GetTriggerTarget(PublicSkillTriggerData row, Character eventOwner) =>
        row.SkillTriggerTarget == eSkillTriggerTarget.Opponent ? GameManager.GetOpponent(eventOwner) : eventOwner;

    static bool Holds(PublicSkillTriggerData row, Character boxer, int value) => row.SkillTriggerType switch
    {
        TARGET_BODY_TYPE => boxer.characterData != null && (row.SkillTriggerParam == Any || row.SkillTriggerParam == (int?)CharacterTable.Instance.GetBodyData(boxer.CharId)?.BodyType),
        ON_DEBUFF or OFF_DEBUFF => row.SkillTriggerValueList.Contains(value),
        ON_GROGGY => boxer.isGroggy,
        OVER_STAMINA => row.SkillTriggerValueList is [var least, ..] && value >= least,
        ON_RAGE => boxer.isRage,
        OFF_RAGE => !boxer.isRage,
        ON_GUARD_SUCCEED => row.SkillTriggerParam == Any || row.SkillTriggerParam == value && value is >= (int)AttackType.Jab and <= (int)AttackType.Uppercut,
        ROUND_START => row.SkillTriggerParam == Any || row.SkillTriggerParam == value,
        AFTER_DOWN => true,
        HP_UNDER => row.SkillTriggerValueList is [var most, ..] && most >= value,
        HP_OVER => row.SkillTriggerValueList is [var below, ..] && below < value,
        _ => false,
    };

    /// <summary>Health that is given back counts at any time, a loss only while they fight.</summary>
    void OnEventChangeHP(Character boxer, float previous, float current)
    {
        if (previous <= 0 || current == previous || current < previous && !GameManager.rounding)
            return;

        ProgressTrigger(boxer, current > previous ? HP_OVER : HP_UNDER, Share(boxer.normalizeHP));
    }

    /// <summary>In hundredths of a percent, as the table has it.</summary>
    static int Share(float part) => (int)(part * 10000);
}
