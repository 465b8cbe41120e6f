namespace Game.Match;

/// <summary>The player and the boxer of another player face each other, until he begins the match.</summary>
public abstract class PvPWaitMode : GameMode
{
    bool isRequestGameStart;

    public override bool isShowEnemy => true;

    public override bool pausable => true;

    protected abstract MatchType matchType { get; }

    protected abstract GameType fightMode { get; }

    protected abstract BasePlayerData? opponent { get; }

    public override void Initialization()
    {
        base.Initialization();
        Npc.Leave();
        GameManager.searchedPlayerData = opponent;
        if (GameManager.searchedPlayerData is { } other)
            new CharacterApplyDataBuilder().SetPlayerData(other).Build(GameManager.enemy);
        GameManager.SetMatchType(matchType);
        ApplyWaitMotion();
        isRequestGameStart = false;
    }

    public override void OnEnterMode()
    {
        base.OnEnterMode();
        Initialization();
        UIPanelManager.instance.RefreshCurPanel();
    }

    /// <summary>The screen's main button calls it. A second press waits for the answer to the first.</summary>
    public void OnFight()
    {
        if (isRequestGameStart || UIPanelManager.instance.isBringing)
            return;

        isRequestGameStart = true;
        RequestGameStart(begins =>
        {
            isRequestGameStart = begins;
            if (!begins)
                return;

            Sounds.Stop("BGM_Main");
            Sounds.Play("Referee_Fight");
            GameManager.ChangeGameMode(fightMode);
        });
    }

    /// <param name="onEnd">Whether the match begins. A refusal has told the player why.</param>
    protected abstract void RequestGameStart(Action<bool> onEnd);
}
