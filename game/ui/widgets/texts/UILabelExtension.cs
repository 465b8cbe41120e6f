namespace Game.UI.Widgets.Texts;

/// <summary>Texts of the string table for single labels; a missing label is no fault.</summary>
public static class UILabelExtension
{
    public static void SetTextWithId(this TextWidget? label, string stringId) => label.OrNull()?.text = StringTable.Instance.GetItem(stringId);

    public static void SetTextWithId(this TextWidget? label, string stringId, params object?[] objs) =>
        label.OrNull()?.text = StringTable.Instance.Format(stringId, objs);
}

public static class UILabelHelperExtension
{
    public static void DoRefreshWithId(this UILabelHelper? helper, params object?[] objs) => helper.OrNull()?.DoRefresh(objs);
}
