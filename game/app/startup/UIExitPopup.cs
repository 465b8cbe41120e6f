namespace Game.App.Startup;

/// <summary>Asks whether to leave the game.</summary>
public sealed class UIExitPopup : UIPopupActivity
{
    public override void OnCreate(Intent it) => SetOnCancel(it);

    public override void OnClose()
    {
    }

    public void OnExitClick() => GameManager.Quit();
}
