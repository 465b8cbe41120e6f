namespace Game.App.Startup;

/// <summary>Asks whether to leave the game, and says what waits for the player then.</summary>
public sealed class UIExitPopup : UIPopupActivity
{
    public UILabel promise = null!;

    public override void OnCreate(Intent it)
    {
        promise.text = Tomorrow.Promise;
        SetOnCancel(it);
    }

    public override void OnClose()
    {
    }

    public void OnExitClick() => GameManager.Quit();
}
