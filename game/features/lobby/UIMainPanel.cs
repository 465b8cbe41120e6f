namespace Game.Features.Lobby;

/// <summary>The lobby.</summary>
public sealed partial class UIMainPanel : UIPanelActivity
{
    public void OnClickFight() => GameManager.ChangeGameMode(GameType.ArcadeFightMode);
}
