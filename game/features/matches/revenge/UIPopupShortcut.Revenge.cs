namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <summary>Tells that the other one has a shield.</summary>
    /// <returns>False when something else is wrong.</returns>
    public static bool ShowShield(int exceptionCode)
    {
        if ((ExceptionCodes)exceptionCode is not (ExceptionCodes.PLAYER_SUPER_PROTECTION or ExceptionCodes.PLAYER_GOLD_PROTECTION))
            return false;

        var (title, text, picture) = exceptionCode == (int)ExceptionCodes.PLAYER_SUPER_PROTECTION
            ? ("Popup_SuperShielderGuide_Title", "Popup_SuperShielderGuide_Desc", "ZRH_InappGUI_itm_Battleshield")
            : ("Popup_GoldShielderGuide_Title", "Popup_GoldShielderGuide_Desc", "ZRH_InappGUI_itm_Goldshield");
        UIPopupUtil.ShowImagePopup(Text(title), Text(text), $"Textures/Reward_Icon/{picture}", null, null, showBackground: true);
        return true;
    }

    /// <summary>Tells that a challenger plays no more.</summary>
    /// <returns>False when something else is wrong.</returns>
    public static bool ShowUnavailableTarget(int exceptionCode)
    {
        if (exceptionCode != (int)ExceptionCodes.REVENGE_TARGET_UNAVAILABLE)
            return false;

        ShowMessage("Popup_DefenseRecordUnavailabletarget_Title", "Popup_DefenseRecordUnavailabletarget_Desc");
        return true;
    }
}
