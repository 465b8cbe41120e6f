namespace Game.Features.Leagues;

/// <summary>Every kind of match beside the arcade and the league, and what others did to the player's boxer. The promoter's bill hangs there too.</summary>
public sealed class UISubMatchPanel : UIPanelActivity
{
    /// <summary>The promoter's bill.</summary>
    public SceneObject Sheet = null!;

    public override void OnEnter()
    {
        base.OnEnter();
        Sheet.active = DisableObjectManager.instance.CheckShowState("PromoterMatch");
        AccountDataManager.InitViewCharacter();
        GameManager.player.OrNull()?.Idle("Lobby");
        LogManager.UserAction(LogBase.ActionName.SUBMATCH_BUTTON_USE);
    }
}
