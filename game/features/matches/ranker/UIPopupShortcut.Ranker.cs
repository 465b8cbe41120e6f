namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <summary>Tells why a match against a ranker can't start.</summary>
    public static void CanNotStartRankerMatchPopup(int exceptionCode)
    {
        if (ShowShield(exceptionCode))
            return;

        var why = (ExceptionCodes)exceptionCode switch
        {
            ExceptionCodes.MATCH_LOGIN_USER => "Popup_RankerMatchLocked_LoginMember_Desc",
            ExceptionCodes.MATCH_NOT_ENOUGH_RANKER_POINT => "Popup_RankerMatchLocked_NoChance_Desc",
            ExceptionCodes.RANKER_MATCH_NOT_ENOUGH_LEADER_SCORE => "Popup_RankerMatchLocked_TargetNotEnoughLeaderScore_Desc",
            ExceptionCodes.MATCH_ALREADY_FIGHT_USER => "Popup_RankerMatch_AlreadyFight_Desc",
            ExceptionCodes.RANKER_MATCH_PROTECTION => "Popup_RankerMatchLocked_NowProtected_Desc",
            _ => null,
        };
        if (why != null)
            ShowMessage("Popup_RankerMatchLocked_Title", why);
    }
}
