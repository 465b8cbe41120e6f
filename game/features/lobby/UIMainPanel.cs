namespace Game.Features.Lobby;

/// <summary>The lobby.</summary>
public sealed partial class UIMainPanel : UIPanelActivity
{
    public override void OnEnter()
    {
        _leagueUIHandler.SetLeagueUIState();
        base.OnEnter();
        AccountDataManager.InitViewCharacter();
        GameManager.player.OrNull()?.Idle("Lobby");
        UIManager.instance.SetViewTopMenuStarPoint(true);
        ShowNextFight();
        ShowLevelUp();
    }

    public override void OnExit()
    {
        StopAutoCloseReward();
        UIManager.instance.SetViewTopMenuStarPoint(false);
        base.OnExit();
    }

    /// <summary>He answers a touch with a gesture.</summary>
    public void OnClickBoxer() => GameManager.player.OrNull()?.Provoke();
}
