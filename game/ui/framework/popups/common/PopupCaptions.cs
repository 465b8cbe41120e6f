namespace Game.UI.Framework.Popups.Common;

/// <summary>Captions that the opener of a popup may replace.</summary>
static class PopupCaptions
{
    /// <summary>The caption that the opener gave, or the usual one, maybe within a format that colours it.</summary>
    public static void SetCaption(this UILabel? label, Intent it, string usual, string nameKey, string colorKey = "")
    {
        var caption = it.HasText(nameKey) ? it.GetValue<string>(nameKey)! : StringTable.Instance.GetItem(usual);
        label.OrNull()?.text = it.HasText(colorKey) ? StringTable.Instance.Format(it.GetValue<string>(colorKey)!, caption) : caption;
    }

    public static bool HasText(this Intent it, string key) => !string.IsNullOrEmpty(it.GetValue<string>(key));
}
