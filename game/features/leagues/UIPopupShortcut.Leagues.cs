namespace Game.UI.Framework.Popups;

public static partial class UIPopupShortcut
{
    /// <summary>The player's league, without leaving the screen.</summary>
    /// <param name="tab">His group, the best of all, his matches, or those who came to him.</param>
    public static void ShowRankInfoPopup(int tab) => UIPopupUtil.ShowPopup(UIChampionPopup.NAME, new() { { UIChampionPopup.TAB, tab } });
}
