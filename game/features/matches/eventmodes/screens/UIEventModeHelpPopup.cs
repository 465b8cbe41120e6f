namespace Game.Features.Matches.Eventmodes.Screens;

/// <summary>How event modes work. Somebody wants to know how many ask.</summary>
public sealed class UIEventModeHelpPopup : UIGearManagementHelpPopup
{
    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        LogManager.UserAction(LogBase.ActionName.UI_TOUCH_HELP_BUTTON_IN_EVENT_MODE_MAIN_TYPE_A);
    }
}
