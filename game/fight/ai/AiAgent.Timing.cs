namespace Game.Fight.Ai;

public sealed partial class AiAgent
{
    /// <summary>Seconds that he needs to see what to do.</summary>
    public float GetDelayTime(BoxerState state, BoxerCommandType command) => commandDelay.GetDelayTime(state, command, 0);

    // For graphs, whose calls take no enumerations of two kinds.
    public float GetAttackDelay() => GetDelayTime(GetBoxerState(), BoxerCommandType.Attack);

    /// <summary>A fist that has made up for time is as old as it looks.</summary>
    public float GetWeavingDelay() => Math.Max(0, GetDelayTime(GetBoxerState(), BoxerCommandType.Weaving) - (opponent?.headStart ?? 0));

    /// <summary>Seconds until the last moment at which the punch under way can be taken back.</summary>
    public float GetCancelTime()
    {
        if (!target.CheckAttackState(AttackState.Begin))
            return float.MaxValue;
        var last = target.hitBeginTime - commandDelay.GetDelayTime(DelayType.Cancel, 0) - AiManager.instance.CancelTimeOffset;
        return Clock.time < last ? last - Clock.time : float.MaxValue;
    }

    /// <summary>The other falls for a punch that has only begun: he covers himself, or leans away.</summary>
    public bool CanCancelAttack() => target.CheckAttackState(AttackState.Begin) && opponent is { curState: BoxerState.Block or BoxerState.Evade };

    public float GetCancelChance()
    {
        var chance = cancelChances.Get(target.curAttack);
        if (opponent is not { curState: BoxerState.Evade } other || GameLogicFunc.CheckEvade(target, other))
            return chance;
        var isBot = GameManager.matchType != MatchType.ARCADE && target == GameManager.enemy && CommonLogicFunc.IsPromotoBotData(GameManager.searchedPlayerData?.MemberIDX ?? 0);
        return GetSmartCancelChance(chance, isBot, target.curAttack);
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
