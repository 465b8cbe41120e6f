namespace Game.UI.Widgets;

/// <summary>Shortens a text of one line until it fits its label, and ends it with dots.</summary>
public sealed class UILabelEllipsis : SceneComponent
{
    const string Dots = "...";

    public UILabel? targetLabel;

    /// <summary>Whenever the label is drawn anew.</summary>
    public bool autoEllipsis;

    /// <summary>Key of a format around the dots; empty for none.</summary>
    public string formatKey = "";

    public void SetStringFormat(string key) => formatKey = key;

    public string GetEllipsis() => formatKey.Length > 0 ? StringTable.Instance.Format(formatKey, Dots) ?? Dots : Dots;

    public void Ellipsis()
    {
        if (targetLabel is not { isGone: false, text: { } text } label)
            return;
        var layout = new TextLayout(label) { width = int.MaxValue, height = int.MaxValue };
        if (layout.Measure(text).X <= label.width)
            return;

        var ending = GetEllipsis();
        var room = label.width - layout.Measure(ending).X;
        for (var length = text.Length; length > 0; length--)
        {
            if (layout.Measure(text[..length]).X > room)
                continue;
            label.text = text[..length] + ending;
            return;
        }
    }

    protected override void Created() => targetLabel?.onRender += OnRender;

    protected override void Destroyed() => targetLabel?.onRender -= OnRender;

    void OnRender()
    {
        if (autoEllipsis)
            Ellipsis();
    }
}
