namespace Game.UI.Framework.Popups.Common;

/// <summary>Captions that the opener of a popup may replace.</summary>
public static class PopupCaptions
{
    public static readonly IntentKey<string> ON_OK_NAME = new(), ON_CANCEL_NAME = new(), ON_YES_NAME = new(), ON_NO_NAME = new();

    /// <summary>Names of formats that colour a caption.</summary>
    public static readonly IntentKey<string> OK_COLORID = new(), YES_COLORID = new(), NO_COLORID = new();

    /// <summary>The caption that the opener gave, or the usual one, maybe within a format that colours it.</summary>
    internal static void SetCaption(this UILabel? label, Intent it, string usual, IntentKey<string> name, IntentKey<string>? color = null)
    {
        var caption = it.HasText(name) ? it.Get(name)! : StringTable.Instance.GetItem(usual);
        label.OrNull()?.text = color != null && it.HasText(color) ? StringTable.Instance.Format(it.Get(color)!, caption) : caption;
    }

    internal static bool HasText(this Intent it, IntentKey<string> key) => !string.IsNullOrEmpty(it.Get(key));
}
