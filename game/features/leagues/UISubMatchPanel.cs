namespace Game.Features.Leagues;

/// <summary>Every kind of match beside the arcade and the league, and what others did to the player's boxer. The promoter's bill hangs there too.</summary>
public sealed class UISubMatchPanel : UIPanelActivity
{
    public override void OnEnter()
    {
        base.OnEnter();
        AccountDataManager.InitViewCharacter();
        GameManager.player.OrNull()?.Idle("Lobby");
        LogManager.UserAction(LogBase.ActionName.SUBMATCH_BUTTON_USE);
    }
}
