namespace Game.Platform.Notification;

/// <summary>Asks what the game may tell while the player does something else.</summary>
public sealed class UIAgreePopup : UIPopupActivity
{
    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        SetOnCancel(it);
    }
}
