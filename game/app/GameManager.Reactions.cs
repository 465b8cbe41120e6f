namespace Game.App;

/// <summary>What each outcome of a punch sets going.</summary>
public sealed partial class GameManager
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
            case AttackResultType.SuperArmor when result.target.curState is BoxerState.Counter or BoxerState.CounterExceptMegapunch:
                // Whoever hits a counter stance wakes the mega punch behind it.
                LandMegaPunch(result.target);
                break;
            case AttackResultType.MegaArmor:
                megapunchHitter = result.target;
                break;
        }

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
                Advise("InGameRound_FeedbackGuide_Atknow", result.target);
        }

        SoundManager.OnEvade(result.target);
    }

    static void ProcAttackBlock(AttackResult result)
    {
        PlaySequence(result);
        result.target.Blocking(result);
        if (rounding)
            GameLogicFunc.CalcProcBlockResult(ref result);

        result.target.gameResultAttribute.curComboCount = 0;
        InGameEventBusManager.Instance.FireEvent(eInGameEvent.OnBlockSuccess, [result.target]);
    }

    static void ProcGuardBreak(AttackResult result)
    {
        result.target.BlockBroken();
        result.hitter.OnBreakBlocking();
        PlaySequence(result);
        ShowPanelEffect(IsPlayer(result.target) ? eEffectName.BlockBreak_PC : eEffectName.BlockBreak_NPC);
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
        if (combo > 1 && IsPlayer(hitter) && !practiceMode && !IsTrainingStage)
        {
            BoxerRecords.Add(NewReplayEventType.SetComboCount, combo);
            ShowPanelEffect(eEffectName.ComboHit);
        }

        if (IsPlayer(target) && target.CheckPrevState(BoxerState.Evade) && hitter.curAttack is { } attack
            && !GameLogicFunc.CheckEvadeSide(attack.side, target.curSide))
            Advise("InGameRound_FeedbackGuide_WeavingFail", target);
    }

    static void ProcMegaPunchHit(AttackResult result)
    {
        PlaySequence(result);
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
            if (boxer.SkillExecuteItemData is { Skill_Type: not SkillType.MEGAPUNCH })
                boxer.ResetSkillExecute();
        }
    }

    public static void SpawnSkillEffect(Character hitter)
    {
        if (Options.hitEffect && hitter.curAttack != null)
            hitter.skillSystem?.SpawnSkillEffect();
    }

    /// <summary>A line that the player reads at a glance.</summary>
    /// <param name="lifeTime">Seconds.</param>
    public static void WriteSystemMessage(string msg, float lifeTime, float scale) =>
        BoxerHud.Tell(hud => hud.WriteSystemMessage(new SystemMessage(msg, lifeTime, scale)));

    /// <summary>Letters that fly over the round panel.</summary>
    internal static void ShowPanelEffect(eEffectName effect)
    {
        if (UIPanelManager.available)
            UIPanelManager.instance.ShowEffect(effect, RoundSystem.UIPanelName);
    }

    /// <summary>A short hint for the player, with another one when he is out of breath.</summary>
    static void Advise(string textId, Character tired, string tiredId = "InGameRound_FeedbackGuide_LowStamina_Weaving") =>
        AdviseText(StringTable.Instance.GetItem(textId), tired, tiredId);

    static void AdviseText(string? text, Character tired, string tiredId)
    {
        if (!string.IsNullOrEmpty(text) && !practiceMode)
            WriteSystemMessage(tired.lowStamina ? $"{text}\n{StringTable.Instance.GetItem(tiredId)}" : text, 1, 1);
    }
}
