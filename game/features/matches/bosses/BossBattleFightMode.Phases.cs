using Game.Features.Matches.Bosses.Hud;

namespace Game.Features.Matches.Bosses;

public partial class BossBattleFightMode
{
    /// <summary>Boxers of the player who went down, and phases that were won.</summary>
    protected int playerDownCount { get; private set; }

    protected int bossDownCount { get; private set; }

    public override void DownEvent(Character fallen)
    {
        base.DownEvent(fallen);
        fallen.ClearQueuedCommands();
        if (GameManager.IsPlayer(fallen))
            playerDownCount++;
        else
            bossDownCount++;
        BoxerHud.Tell<IBossHud>(hud => hud.OnCharacterDown(fallen));
    }

    /// <summary>The player's next boxer comes at once. The boss changes in a scene.</summary>
    public override void OnDownAnimEndEvent(Character? sender)
    {
        if (sender == null || isChanging || isPlayingPreGameResult || sender.gameResultAttribute.isSurrender)
            return;

        if (GameManager.IsPlayer(sender))
        {
            if (StepIn(isPlayer: true))
            {
                Relieve(isPlayer: true);
                StartRoutine(Open(isPlayer: true));
            }
            else
                End(stage?.DefeatSequence, isWon: false);
            return;
        }

        isChanging = true;
        LeftBossCount--;
        var test = QteOf(stage?.GetDownQteId(LeftBossCount) ?? 0);
        var isLast = !StepIn(isPlayer: false);
        if (isLast)
            Calm();
        else
            Relieve(isPlayer: false);
        if (test == null)
        {
            GoOnAfterFall(isLast, 0);
            return;
        }

        prompts.InitBossBattleQteData(test.ID);
        isPlayingQTE = true;
        PlayScenes(test.MainSequenceNameList, () =>
        {
            var isSuccess = prompts.IsQTESuccess;
            var move = Settle(test);
            PlayScenes([isSuccess ? test.SuccessSequenceName : test.FailureSequenceName], () => GoOnAfterFall(isLast, move));
        });
    }

    /// <summary>Time is up: it was his hall all along.</summary>
    public override void OnRoundEnd()
    {
        if (GameManager.roundSystem is not { } rounds || rounds.CheckState(RoundState.RoundEnd))
            return;

        rounds.OnEndGame();
        GameManager.SetTouchControl(false);
        SoundManager.OnRoundEnd();
        BoxerHud.Tell(hud => hud.OnRoundEnd());
        if (EventDelegateManager.available)
            EventDelegateManager.instance.Execute<RoundEventHandler>(EventExecuteID.RoundEnd, static handler => handler.OnRoundEnd());
        AiManager.OnRoundEnd();
        if (GameManager.Surrending)
            return;

        Calm();
        PlayScenes([stage?.DefeatSequence ?? ""], GameManager.GameResult);
    }

    protected override bool StepIn(bool isPlayer) => isPlayer ? NextBoxer() : NextBoss();

    /// <summary>What he did to the player goes with him.</summary>
    protected override void Relieve(bool isPlayer)
    {
        if (!isPlayer)
            GameManager.player.OrNull()?.skillSystem?.RemoveBuffs(BaseBuff.RemoveFlag.OnDown);
        base.Relieve(isPlayer);
        Equip();
    }

    void GoOnAfterFall(bool isLast, int move)
    {
        isPlayingQTE = false;
        if (isLast)
        {
            isChanging = false;
            Decide(isWon: true);
            return;
        }

        OnResetRoundIntro();
        if (GameManager.enemy.OrNull() is { } boss)
            GoOn(boss);
        StartRoutine(Act(move));
    }

    /// <summary>Once he may move, he does what the prompt has left him.</summary>
    IEnumerator Act(int move)
    {
        while (GameManager.playing && !GameManager.rounding)
            yield return null;

        isChanging = false;
        GameManager.enemy.OrNull()?.BotSkillSystem?.ExecuteActiveSkill(BotSkillTable.Instance.GetBotSkill(move));
    }

    void End(string? scene, bool isWon)
    {
        isChanging = true;
        Calm();
        PlayScenes([scene ?? ""], () =>
        {
            isChanging = false;
            Decide(isWon);
        });
    }

    /// <summary>Nobody strikes any more, and nothing is left on anybody.</summary>
    static void Calm()
    {
        foreach (var boxer in GameManager.Boxers())
        {
            boxer.skillSystem?.RemoveBuffAll();
            boxer.ClearQueuedCommands();
            AiManager.instance.SetAgentEnabled(boxer, false);
        }
    }
}
