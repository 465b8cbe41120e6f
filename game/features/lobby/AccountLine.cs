namespace Game.Features.Lobby;

/// <summary>Tells who is logged in. Seen once somebody is.</summary>
public sealed class AccountLine : SceneComponent
{
    public UILabel userName = null!, account = null!;

    protected override void Enabled()
    {
        if (AccountDataManager.UserData is not { Name.Length: > 0 } player)
        {
            sceneObject.active = false;
            return;
        }
        userName.text = player.Name;
        account.SetTextWithId(GameService.isGuest ? "Title_Account_Guest" : "Title_Account", player.Level);
    }
}
