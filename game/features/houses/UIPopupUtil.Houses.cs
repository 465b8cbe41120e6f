namespace Game.UI.Framework.Popups;

public static partial class UIPopupUtil
{
    /// <summary>Nothing asks before such a mission any more.</summary>
    public static void ShowSuperrichMissionPopup(int staffMissionID, Action? onSelect) => onSelect?.Invoke();
}
