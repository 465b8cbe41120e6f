/*
 * Turns the result of a punch into what the boxers do and what the player sees and hears.
 * ProcAttackResultType picks the reaction by result type and, during a round, goes on to the match
 * record. Callers apply the damage first and pass the defence lost as deltaDP, or 0 where none is
 * dealt. ResetAttackResult also closes a clinch, hit or miss.
 */
using static Game.App.GameManager;

namespace Game.Fight.Rules;

/// <summary>What each outcome of a punch sets going.</summary>
public static partial class Punches
{
    public static void ProcAttackResultType(AttackResult result, int deltaDP)
    {
        switch (result.type)
        {
            case AttackResultType.Miss:
                ProcAttackEvade(result);
                break;
            case AttackResultType.Hit or AttackResultType.Damaged:
                ProcAttackHit(result, deltaDP);
                break;
            case AttackResultType.Block or AttackResultType.PerfectBlock:
                ProcAttackBlock(result);
                break;
            case AttackResultType.BlockBreak:
                ProcGuardBreak(result);
                break;
            case AttackResultType.MegaPunch:
                ProcMegaPunchHit(result);
                break;
            // Super armor without a counter stance matches no case: it gets no reaction here, but
            // still reaches the record below.
            case AttackResultType.SuperArmor when result.target.curState is BoxerState.Counter or BoxerState.CounterExceptMegapunch:
                // Whoever hits a counter stance wakes the mega punch behind it.
                LandMegaPunch(result.target);
                break;
            case AttackResultType.MegaArmor:
                // Only the claim is set: unlike LandMegaPunch, this fires no event and leaves the
                // damage totals alone.
                megapunchHitter = result.target;
                break;
        }

        // Outside a round the reaction has played, but first hit, groggy scores and punch counts
        // stay as they are.
        if (!rounding)
            return;

        ProcFirstHit(result);
        ApplyGameResultGroggy(result);
        ApplyGameResultAttack(result);
    }

    static void ProcAttackEvade(AttackResult result)
    {
        PlaySequence(result);
        if (rounding)
        {
            result.target.OnEvadeSuccess(false);
            if (IsPlayer(result.target))
                BoxerHud.AdviseToStrikeBack(result.target);
        }

        SoundManager.OnEvade(result.target);
    }

    static void ProcAttackBlock(AttackResult result)
    {
        PlaySequence(result);
        result.target.Blocking(result);
        if (rounding)
            GameLogicFunc.CalcProcBlockResult(ref result);

        // The blocking boxer's own combo starts over, inside a round or not.
        result.target.gameResultAttribute.curComboCount = 0;
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnBlockSuccess(result.target));
    }

    static void ProcGuardBreak(AttackResult result)
    {
        result.target.BlockBroken();
        result.hitter.OnBreakBlocking();
        PlaySequence(result);
        BoxerHud.ShowPanelEffect(IsPlayer(result.target) ? eEffectName.BlockBreak_PC : eEffectName.BlockBreak_NPC);
    }

    static void ProcAttackHit(AttackResult result, int deltaDP)
    {
        var (hitter, target) = (result.hitter, result.target);
        SpawnSkillEffect(hitter);
        PlaySequence(result);
        if (result.isHitOrMegaPunch)
            target.GetHit(hitter, true);
        else
            target.GetDamage(hitter);

        if (!rounding)
            return;

        GameLogicFunc.CalcProcAttackHitResult(ref result, deltaDP);
        var combo = hitter.gameResultAttribute.curComboCount;
        // The combo shows from its second hit on: a count of 1 shows nothing, 2 does.
        if (combo > 1 && IsPlayer(hitter) && !practiceMode && !IsTrainingStage)
        {
            BoxerRecords.Add(NewReplayEventType.SetComboCount, combo);
            BoxerHud.ShowPanelEffect(eEffectName.ComboHit);
        }

        // The hint is for a player hit straight after an evade, when CheckEvadeSide rejects the
        // side of the evade for this punch.
        if (IsPlayer(target) && target.CheckPrevState(BoxerState.Evade) && hitter.curAttack is { } attack
            && !GameLogicFunc.CheckEvadeSide(attack.side, target.curSide))
            BoxerHud.Advise("InGameRound_FeedbackGuide_WeavingFail", target);
    }

    static void ProcMegaPunchHit(AttackResult result)
    {
        PlaySequence(result);
        // Sets the hitter before any blow counts. ProcDamage takes nothing for a result of this
        // type; the damage comes blow by blow through ProcMegaPunchDamage.
        LandMegaPunch(result.hitter);
    }

    static void PlaySequence(AttackResult result)
    {
        if (SequenceManager.available)
            SequenceManager.instance.Play(result);
    }

    /// <summary>Ends the skills of both, but for a mega punch, which has its own end.</summary>
    public static void ResetAttackResult(Character hitter, Character target)
    {
        foreach (var boxer in new[] { hitter, target })
        {
            // A boxer with no skill running fails the pattern too and is left alone.
            if (boxer.SkillExecuteItemData is { Skill_Type: not SkillType.MEGAPUNCH })
                boxer.ResetSkillExecute();
        }
    }

    public static void SpawnSkillEffect(Character hitter)
    {
        if (Options.hitEffect && hitter.curAttack != null)
            hitter.skillSystem?.SpawnSkillEffect();
    }
}
