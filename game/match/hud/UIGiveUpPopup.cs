namespace Game.Match.Hud;

/// <summary>Asks before a match is lost that can't be paused.</summary>
public sealed class UIGiveUpPopup : UIPopupActivity
{
    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        SetOnCancel(it);
    }
}
