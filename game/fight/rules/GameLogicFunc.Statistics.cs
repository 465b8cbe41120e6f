namespace Game.Fight.Rules;

public static partial class GameLogicFunc
{
    public static void CalcProcBlockResult(ref AttackResult result) => CountDamage(ref result, result.hitter.gameResultAttribute);

    public static void CalcProcAttackHitResult(ref AttackResult result, int deltaDP)
    {
        var (hitter, target) = (result.hitter.gameResultAttribute, result.target.gameResultAttribute);
        hitter.successfulAttacksCount++;
        hitter.curComboCount++;
        hitter.maxComboCount = Math.Max(hitter.maxComboCount, hitter.curComboCount);
        target.curComboCount = 0;

        if (hitter.curComboCount > 1)
            hitter.comboAttackDamage += result.damageHP;

        if (result.isCritical)
            hitter.successfulCriticalCount++;
        else
            hitter.failureCriticalCount++;

        if (result.isCounterHit)
            hitter.counterAttackDamage += result.damageHP;

        CountDamage(ref result, hitter);
        if (FailedToEvade(result.target))
            target.evadeFail.Count(result.hitter.Punch());
    }

    /// <summary>How well the player did. Everybody wins a match for photos.</summary>
    public static MatchResultGrade GetMatchResultGrade() => GameManager.player.OrNull()?.gameResultAttribute is { } record
        ? CommonLogicFunc.GetMatchResultGrade(
            GameManager.currentRoundCount, GameManager.isPlayerWin || GameManager.matchType == MatchType.PHOTO, record.isKoDown)
        : MatchResultGrade.D;

    /// <summary>How much of what was at stake the player got. Whoever loses can only take a part of it.</summary>
    public static eResultWeight GetResultWeight(bool isPlayerWin, long lootedGold, long lootableGold)
    {
        var share = lootableGold > 0 ? lootedGold * 100f / lootableGold : 0;
        if (isPlayerWin)
            return share >= Constant(ConstantsType.PerfectWinDisplayConditionValue) ? eResultWeight.PERFECT_WIN
                : share >= Constant(ConstantsType.NormalWinDisplayConditionValue) ? eResultWeight.NORMAL_WIN : eResultWeight.SMALL_WIN;

        share /= Math.Max(Constant(ConstantsType.StealRateHandler_ForLoser), 0.01f);
        return share >= Constant(ConstantsType.SadLoseDisplayConditionValue) ? eResultWeight.SMALL_LOSE
            : share >= Constant(ConstantsType.NormalLoseDisplayConditionValue) ? eResultWeight.NORMAL_LOSE : eResultWeight.PERFECT_LOSE;
    }

    /// <summary>The share of his health that a punch took from a boxer, for the mood of the AI.</summary>
    public static float CalcFuzzyDamageValue(AttackResult result, Character boxer, float handler) =>
        boxer == result.target && boxer.curHP > 0 ? Math.Clamp(result.damageDP / boxer.curHP, 0, 1) * handler : 0;

    static bool FailedToEvade(Character target) =>
        target.isHitBeforeMyHitBegin
        || !target.isGroggy && (target.lastCommand is CommandID.Evade_L or CommandID.Evade_R || target.lastCommand == CommandID.Idle && target.canEvade);

    static void CountDamage(ref AttackResult result, GameResultAttribute hitter)
    {
        hitter.totalAttackDamage += result.damageHP;
        hitter.totalAttackDamageDP += result.damageDP;
        switch (result.hitter.Punch())
        {
            case AttackType.Jab:
                hitter.jabAttackDamage += result.damageDP;
                break;
            case AttackType.Hook:
                hitter.hookAttackDamage += result.damageDP;
                break;
            case AttackType.Uppercut:
                hitter.uppercutAttackDamage += result.damageDP;
                break;
        }
    }
}

/// <summary>How much of the gold changed hands that was at stake in a match of the league.</summary>
public enum eResultWeight
{
    PERFECT_WIN, NORMAL_WIN, SMALL_WIN, SMALL_LOSE, NORMAL_LOSE, PERFECT_LOSE,
}
