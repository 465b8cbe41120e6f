namespace Game.Match;

/// <summary>The player and the boxer of a friend face each other. Nothing is at stake.</summary>
[Mode(GameType.FriendlyMatchWaitMode)]
public sealed class FriendlyMatchWaitMode : GameMode
{
    bool isRequestGameStart;

    public override bool isShowEnemy => true;

    public override bool pausable => true;

    public override void Initialization()
    {
        base.Initialization();
        Npc.Leave();
        GameManager.searchedPlayerData = new BasePlayerDataBuilder(FriendlyMatchManager.Instance.FriendlyMatchUserProfile).Build();
        if (GameManager.searchedPlayerData is { } friend)
            new CharacterApplyDataBuilder().SetPlayerData(friend).Build(GameManager.enemy);
        GameManager.SetMatchType(MatchType.FRIENDLY_MATCH);
        ApplyWaitMotion();
        isRequestGameStart = false;
    }

    public override void OnEnterMode()
    {
        base.OnEnterMode();
        Initialization();
        UIPanelManager.instance.RefreshCurPanel();
    }

    /// <summary>The screen's main button calls it.</summary>
    public void OnFight()
    {
        if (isRequestGameStart || UIPanelManager.instance.isBringing)
            return;

        isRequestGameStart = true;
        FriendlyMatchManager.Instance.SendFriendlyMatchGameStart(begins =>
        {
            isRequestGameStart = begins;
            if (!begins)
                return;

            Sounds.Stop("BGM_Main");
            Sounds.Play("Referee_Fight");
            GameManager.ChangeGameMode(GameType.FriendlyMatchFightMode);
        });
    }
}
