namespace Game.App;

/// <summary>
/// What boxers, timelines and fight modes tell the match. Each call becomes events, replay entries, sounds and hints; who counts
/// for missions listens to the events.
/// </summary>
public sealed partial class GameManager
{
    static readonly (string Guide, string Name)[] _punchTexts =
    [
        ("InGameRound_FeedbackGuide_Jab", "Common_Jab_Name"), ("InGameRound_FeedbackGuide_Hook", "Common_Hook_Name"),
        ("InGameRound_FeedbackGuide_Uppercut", "Common_Uppercut_Name"),
    ];

    /// <summary>Whoever touches the controls fights himself again.</summary>
    public static void OnPlayerInput()
    {
        if (autoMode)
            SetAutoMode(false);
    }

    public static void OnPlayerCommand(Character target, CommandID command)
    {
        if (!IsPlayer(target) || isMegaPunchHit)
            return;

        if (command is CommandID.Evade_L or CommandID.Evade_R && target.lowStamina && !practiceMode)
            BoxerHud.WriteSystemMessage(StringTable.Instance.GetItem("InGameRound_FeedbackGuide_LowStamina_Weaving"), 1, 1);

        if (SequenceManager.available)
            SequenceManager.instance.OnPlayerCommand(command);
    }

    public static void OnAttackBegin(Character hitter)
    {
        KeepGuard(hitter);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnAttackBegin(hitter));
        ShowAttack(hitter, hitter.curAttack);
        if (IsPlayer(hitter))
            WriteFightModeSystemMessage(hitter);
    }

    /// <summary>What eye and ear get of a fist on its way, in a match and in its record.</summary>
    public static void ShowAttack(Character hitter, AttackAttribute? attack)
    {
        SoundManager.OnAttackBegin(attack);
        if (Options.hitEffect)
            BoxerEffects.Spawn("PunchTrail", hitter.transform);
    }

    /// <summary>The window in which a punch can hit is over.</summary>
    public static void OnAttackEnd(Character hitter)
    {
        KeepGuard(hitter);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnAttackEnd(hitter));
    }

    /// <summary>What the player has pressed until now is past, and a finger that is down still strikes nothing.</summary>
    public static void ForgetInput()
    {
        player.OrNull()?.ClearQueuedCommands();
        InputManager.instance.ResetTouchPositions();
    }

    public static void OnHitDown()
    {
        if (downPlayer is not { } fallen)
            return;

        lastDownPlayer = fallen;
        isCleanKO = fallen.curHP == 0;
        foreach (var boxer in Boxers())
            boxer.ClearQueuedCommands();

        foreach (var boxer in Boxers())
            boxer.OnHitDown(fallen);

        roundSystem?.DownEvent(true);
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnDown(fallen));
        SoundManager.OnDown(fallen);
        if (match is { hasCount: false })
            EffectObject.DespawnOnDown();

        fightMode?.DownEvent(fallen);
        OnIncreaseDownCount(fallen);

        // The next round step gives the controls back.
        if (InputManager.available)
            InputManager.instance.IsCharControlInputActivation = false;
    }

    public static void OnRage(Character? sender)
    {
        if (sender == null)
            return;

        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnRageStart(sender));
        BoxerRecords.Add(NewReplayEventType.OnRageStart, sender);
    }

    public static void OnRageEnd(Character? sender)
    {
        if (sender == null)
            return;

        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnRageEnd(sender));
        BoxerRecords.Add(NewReplayEventType.OnRageEnd, sender);
    }

    static void KeepGuard(Character hitter)
    {
        if (GetOpponent(hitter) is { curState: BoxerState.Block } guard)
            guard.Block(CommandID.Block);
    }

    /// <summary>Names the punch, or the skill that it is.</summary>
    static void WriteFightModeSystemMessage(Character hitter)
    {
        string? text = null;
        if (hitter.SkillExecuteItemData is { } skill)
        {
            if (skill.Skill_Type != SkillType.MEGAPUNCH)
                text = StringTable.Instance.Format(
                    "InGameRound_FeedbackGuide_BlowTypeSkill", StringTable.Instance.GetSkillTypeName(skill.Skill_Type),
                    StringTable.Instance.GetItem(skill.Name));
        }
        else if (hitter is { IsSuperComboSkillAttackPlaying: true, SuperComboSystem.CurrentEquippedSuperComboSkillData: { } combo })
        {
            text = StringTable.Instance.Format(
                "InGameRound_FeedbackGuide_BioSuperCombo", StringTable.Instance.GetItem("Common_SkillType_SuperCombo"),
                StringTable.Instance.GetItem(combo.SuperComboSkillName));
        }
        else if (hitter.curAttack is { type: not AttackType.Invalid and var punch })
        {
            var (guide, name) = _punchTexts[punch - AttackType.Jab];
            text = StringTable.Instance.Format(guide, StringTable.Instance.GetItem(name));
        }

        BoxerHud.AdviseText(text, hitter, "InGameRound_FeedbackGuide_LowStamina_Attack", isRemark: true);
    }
}
