namespace Game.UI.Framework.Popups;

// UIPopupShortcut.Failures.cs   what the player hears when a request failed
// Each feature keeps the ways to its own popups in its folder.

/// <summary>Popups that carry rules of the game.</summary>
public static partial class UIPopupShortcut
{
    static string Text(string id) => StringTable.Instance.GetItem(id);

    static string Format(string id, params object?[] arguments) => StringTable.Instance.Format(id, arguments) ?? "";

    static void ShowMessage(string titleId, string messageId) => UIPopupUtil.ShowCommonPopup(Text(titleId), Text(messageId));
}
