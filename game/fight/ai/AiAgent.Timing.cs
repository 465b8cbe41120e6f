namespace Game.Fight.Ai;

public sealed partial class AiAgent
{
    readonly Queue<(string name, float time)> _methodQueue = new();
    (string name, float time)? reserved;

    public void SetCommandDelay(MatchType matchType, int delayId) => commandDelay.Set(matchType, delayId);

    /// <summary>Seconds that he needs to see what to do.</summary>
    public float GetDelayTime(BoxerState state, BoxerCommandType command) => commandDelay.GetDelayTime(state, command, 0);

    // For graphs, whose calls take no enumerations of two kinds.
    public float GetAttackDelay() => GetDelayTime(GetBoxerState(), BoxerCommandType.Attack);
    public float GetGuardDelay() => GetDelayTime(GetBoxerState(), BoxerCommandType.GuardOn);
    public float GetWeavingDelay() => GetDelayTime(GetBoxerState(), BoxerCommandType.Weaving);

    /// <summary>Seconds until the last moment at which the punch under way can be taken back.</summary>
    public float GetCancelTime()
    {
        if (!target.CheckAttackState(AttackState.Begin))
            return float.MaxValue;
        var last = target.hitBeginTime - commandDelay.GetDelayTime(DelayType.Cancel, 0) - AiManager.instance.CancelTimeOffset;
        return Clock.time < last ? last - Clock.time : float.MaxValue;
    }

    public bool CanCancelAttack() => target.CheckAttackState(AttackState.Begin) && opponent?.curState is BoxerState.Block or BoxerState.Evade;

    public float GetCancelChance()
    {
        var chance = cancelChances.Get(target.curAttack);
        if (opponent is not { curState: BoxerState.Evade } other || GameLogicFunc.CheckEvade(target, other))
            return chance;
        var isBot = GameManager.matchType != MatchType.ARCADE && target == GameManager.enemy && CommonLogicFunc.IsPromotoBotData(GameManager.searchedPlayerData?.MemberIDX ?? 0);
        return GetSmartCancelChance(chance, isBot, target.curAttack);
    }

    /// <summary>The call takes the place of one that waits.</summary>
    public void ReserveMethod(string methodName, float delayTime) => reserved = (methodName, Clock.time + delayTime);

    public void CancelMethod(string methodName)
    {
        if (reserved?.name == methodName)
            reserved = null;
    }

    public void ResetMethod() => reserved = null;

    /// <summary>Calls wait for each other; one runs in each frame.</summary>
    /// <param name="delayTime">Seconds from now.</param>
    public void ReserveEnqueueMethod(string methodName, float delayTime) => _methodQueue.Enqueue((methodName, Clock.time + delayTime));

    public void ClearMethodQueue() => _methodQueue.Clear();

    void RunReservedMethods()
    {
        if (reserved is { } call && Clock.time >= call.time)
        {
            reserved = null;
            Send(call.name);
        }
        if (_methodQueue.TryPeek(out var head) && head.time <= Clock.time)
        {
            _methodQueue.Dequeue();
            Send(head.name);
        }
    }

    static float GetSmartCancelChance(float chance, bool isBot, AttackAttribute? attack)
    {
        if (attack is not { type: not AttackType.Invalid })
            return 0;
        float Of(string name) => AiTable.Instance.GetSmartCancelHandlerValue($"AI_SmartCancel_{name}_{(isBot ? "Bot" : "User")}_{attack.type}");

        var height = Of("GradeHeight");
        if (1 - chance + height < chance)
        {
            var top = Of("GradeTop");
            chance = height + (1 - top - (chance - top) * Of("GradeHandler"));
        }
        return Math.Max(chance, Of("Min"));
    }
}
