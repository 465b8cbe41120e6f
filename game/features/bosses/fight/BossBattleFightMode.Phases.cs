using Game.Features.Bosses.Fight.Hud;

namespace Game.Features.Bosses.Fight;

public partial class BossBattleFightMode
{
    /// <summary>Boxers of the player who went down, and phases that were won.</summary>
    protected int _playerDownCount, _bossDownCount;

    public override bool isStill => isChanging || base.isStill;

    public override void DownEvent(Character fallen)
    {
        base.DownEvent(fallen);
        fallen.ClearQueuedCommands();
        if (GameManager.IsPlayer(fallen))
            _playerDownCount++;
        else
            _bossDownCount++;
        BoxerHud.Tell<IBossHud>(hud => hud.OnCharacterDown(fallen));
    }

    /// <summary>The player's next boxer comes at once. The boss changes in a scene.</summary>
    public override void OnDownAnimEndEvent(Character? sender)
    {
        if (sender == null || isChanging || isPlayingPreGameResult || sender.gameResultAttribute.isSurrender)
            return;

        if (!GameManager.IsPlayer(sender))
            DownAnimAndEvent();
        else if (SetNextCharacter(isPlayer: true))
        {
            ApplyCharacterData(isPlayer: true);
            StartRoutine(UseMegaPunch(isPlayer: true));
        }
        else
            ProcRoundEnd(() => Decide(isWon: false));
    }

    /// <summary>Time is up: it was his hall all along.</summary>
    public override void OnRoundEnd()
    {
        if (GameManager.roundSystem is not { } rounds || rounds.CheckState(RoundState.RoundEnd))
            return;

        // He fell for good before the bell: his fall decides.
        if (LeftBossCount == 1 && GameManager.enemy is { isDown: true })
            return;

        rounds.OnEndGame();
        GameManager.SetTouchControl(false);
        SoundManager.OnRoundEnd();
        BoxerHud.Tell(hud => hud.OnRoundEnd());
        if (EventDelegateManager.available)
            EventDelegateManager.instance.Execute<RoundEventHandler>(EventExecuteID.RoundEnd, static handler => handler.OnRoundEnd());
        AiManager.OnRoundEnd();
        if (!GameManager.Surrending)
            ProcRoundEnd(GameManager.GameResult);
    }

    protected override bool SetNextCharacter(bool isPlayer) => isPlayer ? DequeuePlayerCharacterData() : DequeueBossCharacterData();

    /// <summary>What he did to the player goes with him. What the player has for the whole round stays: no bell would bring it back.</summary>
    protected override void ApplyCharacterData(bool isPlayer)
    {
        if (!isPlayer && GameManager.player.OrNull() is { } player)
        {
            foreach (var buff in player.GetActivatedBuffList())
            {
                if (buff.buffItemData is { BuffType: BuffType.Debuff, BuffTarget: BuffTarget.OPPONENT } && buff.CheckRemoveFlag(BaseBuff.RemoveFlag.OnDown))
                    buff.OnExit();
            }
        }

        base.ApplyCharacterData(isPlayer);
        Equip();
    }

    /// <summary>He falls, and a prompt decides how he comes back. After the last fall he doesn't.</summary>
    void DownAnimAndEvent()
    {
        isChanging = true;
        LeftBossCount--;
        var qteData = QteOf(stage?.GetDownQteId(LeftBossCount) ?? 0);
        var isGameOver = !SetNextCharacter(isPlayer: false);
        if (isGameOver)
            OnPlayGameEndSequence();
        else
            ApplyCharacterData(isPlayer: false);
        if (qteData == null)
        {
            OnDownSeqEnd(isGameOver, 0);
            return;
        }

        // Both are put to their places while the picture changes to him alone: after the scene everybody would see them jump.
        GameManager.ResetPosition();
        prompts.InitBossBattleQteData(qteData.ID);
        isPlayingQTE = true;
        PlayScenes(qteData.MainSequenceNameList, () =>
        {
            var scene = prompts.IsQTESuccess ? qteData.SuccessSequenceName : qteData.FailureSequenceName;
            var activeSkill = Settle(qteData);
            if (isGameOver)
                GameManager.enemy.OrNull()?.felledBy = scene;
            PlayScenes([scene], () => OnDownSeqEnd(isGameOver, activeSkill));
        });
    }

    void OnDownSeqEnd(bool isGameOver, int activeSkill)
    {
        isPlayingQTE = false;
        if (isGameOver)
        {
            isChanging = false;
            Decide(isWon: true);
            return;
        }

        OnResetRoundIntro();
        if (GameManager.enemy.OrNull() is { } boss)
            GoOn(boss);
        StartRoutine(Act(activeSkill));
    }

    /// <summary>Once he may move, he does what the prompt has left him.</summary>
    IEnumerator Act(int activeSkill)
    {
        while (GameManager.playing && !GameManager.rounding)
            yield return null;

        isChanging = false;
        GameManager.enemy.OrNull()?.BotSkillSystem?.ExecuteActiveSkill(BotSkillTable.Instance.GetBotSkill(activeSkill));
    }

    /// <summary>He has won, and says so.</summary>
    void ProcRoundEnd(Action then)
    {
        isChanging = true;
        OnPlayGameEndSequence();
        PlayScenes([stage?.DefeatSequence ?? ""], () =>
        {
            isChanging = false;
            then();
        });
    }

    /// <summary>Nobody strikes any more, and nothing is left on anybody.</summary>
    static void OnPlayGameEndSequence()
    {
        foreach (var boxer in GameManager.Boxers())
        {
            boxer.skillSystem?.RemoveBuffAll();
            boxer.ClearQueuedCommands();
            AiManager.instance.SetAgentEnabled(boxer, false);
        }
    }
}
