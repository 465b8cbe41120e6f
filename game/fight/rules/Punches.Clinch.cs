/*
 * Carries a clinch from its try to its end. OnClinchBegin announces the try, OnClinchHit lets the
 * rules decide it, and OnClinchEnd closes it. ProcClinchResult branches to StartClinch or
 * ProcClinchMiss, then tells both boxers and ends their skills. StartClinch may block the target's
 * stamina recovery and OnClinchEnd lifts that block, so a clinch that started has to reach its
 * end.
 */
using static Game.App.GameManager;

namespace Game.Fight.Rules;

/// <summary>A clinch: the try, the grab or the miss, and the end. The boxers time it and call here.</summary>
public static partial class Punches
{
    public static void OnClinchBegin(Character performer)
    {
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnClinchBegin(performer));
        performer.OnClinchBegin();
        OnReplayListener(performer, ACTION_TYPE.CLINCH, "try");
    }

    public static void OnClinchHit(Character performer) => ProcClinchResult(performer, GetOpponent(performer)!);

    /// <param name="isComplete">A clinch came about and ended inside the round.</param>
    public static void OnClinchEnd(Character performer, bool isComplete)
    {
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnClinchEnd(performer, isComplete));
        performer.OnClinchEnd();
        // The performer's opponent is the one StartClinch may have blocked. The pattern skips a
        // missing opponent, a missing stamina system and one that is not blocked.
        if (GetOpponent(performer)?.staminaSystem is { IsBlockRecovery: true } stamina)
            stamina.IsBlockRecovery = false;

        OnReplayListener(performer, ACTION_TYPE.CLINCH, "end");
    }

    static void ProcClinchResult(Character hitter, Character opponent)
    {
        var result = GameLogicFunc.CalcClinchResult(hitter, opponent);
        if (result.isClinch)
        {
            // A punch the opponent had only begun is lost to the grab and counts as a failure of
            // its type. This is checked before StartClinch calls into the opponent.
            if (opponent.CheckAttackState(AttackState.Begin) && opponent.curAttack is { type: var stopped })
                CountFailure(opponent.gameResultAttribute, stopped);

            StartClinch(hitter, opponent);
            hitter.gameResultAttribute.ClinchCount++;
            hitter.SuperComboSystem?.RefreshComboQueue(false);
        }
        else
        {
            ProcClinchMiss(result, hitter);
        }

        OnReplayListener(hitter, ACTION_TYPE.CLINCH, result.isClinch ? "hit" : "miss");
        hitter.OnAttackResult(result);
        opponent.OnAttackResult(result);
        // Comes last, so both boxers hear the result before their skills are reset.
        ResetAttackResult(hitter, opponent);
    }

    static void ProcClinchMiss(AttackResult result, Character performer)
    {
        if (SequenceManager.available)
            SequenceManager.instance.PlayToClinchMiss(result);

        var evader = result.target;
        if (rounding)
        {
            evader.isSuccessEvade = true;
            evader.gameResultAttribute.clinchEvade.evade_success++;
            if (IsPlayer(evader))
                BoxerHud.AdviseToStrikeBack(evader);
        }

        performer.ClinchMiss();
        SoundManager.OnEvade(evader);
    }

    static void StartClinch(Character performer, Character target)
    {
        performer.Clinching(true);
        target.Clinching(false);
        target.gameResultAttribute.clinchEvade.evade_fail++;

        // The value is a percentage: 25 consumes 0.25. At zero or less there is neither a drain
        // nor a block on recovery.
        if (performer.GetPassiveSkillExecuteAbility(SkillAbilityType.PASSIVE_DECREASE_STAMINA_ON_CLINCH) is > 0 and var drain
            && target.staminaSystem is { } stamina)
        {
            stamina.StaminaConsume(drain * 0.01f, true);
            stamina.IsBlockRecovery = true;
        }

        if (performer.Option(GearOptionType.NPC_RAGE_DOWN_ON_CLINCH) is > 0 and var calmed)
            target.RageSystem?.ReduceRageGauge(calmed * 0.01f);

        // A chance in percent: 30 cures when the roll is at most 30. Without the ability no random
        // number is drawn.
        if (performer.GetPassiveSkillExecuteAbility(SkillAbilityType.PASSIVE_STATUS_CURE) is > 0 and var cure
            && cure >= RandomSource.main.Range(0f, 100f))
            BoxerHud.Tell(hud => hud.RemoveDebuffByGear(performer));

        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnClinchSuccess(performer));
    }
}
