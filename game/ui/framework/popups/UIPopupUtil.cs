namespace Game.UI.Framework.Popups;

// UIPopupUtil.Messages.cs   the common popup: messages, questions, progress
// UIPopupUtil.Templates.cs  popups with templates of their own
// Each feature keeps the ways to its own popups in its folder.

/// <summary>Opens popups in one call. What a popup does with its data stands in its own class.</summary>
public static partial class UIPopupUtil
{
    const int AboveEverything = 2000;

    public static void ShowPopup(string popupName, Intent? it = null, bool showBackground = true) =>
        UIPopupManager.instance.ShowPopup(new(popupName, it, showBackground));

    /// <summary>Lets one popup after the other appear by itself.</summary>
    public static void QueuePopup(string popupName, Intent it, bool showBackground = true) =>
        SerialTaskManager.instance.AddSerialTask(new PopupTask(new ImmediateTrigger(), SerialTaskPriority.Default, new(popupName, it, showBackground)));

    public static void ClosePopupAll() => UIPopupManager.instance.CloseAllPopup();

    static string Text(string id) => StringTable.Instance.GetItem(id);

    static string Format(string id, params object?[] arguments) => StringTable.Instance.Format(id, arguments) ?? "";
}
