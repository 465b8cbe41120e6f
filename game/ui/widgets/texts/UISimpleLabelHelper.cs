namespace Game.UI.Widgets.Texts;

/// <summary>Shows a text of the string table in one label, maybe in a colour that a second key gives.</summary>
public sealed class UISimpleLabelHelper : SceneComponent
{
    public string StringId = "";

    /// <summary>Key of a format around the text; empty for none.</summary>
    public string StringColorId = "";

    public UILabel? _label;

    [Runtime]
    public string Text
    {
        get => Label?.text ?? "";
        set => Label?.text = value;
    }

    UILabel? Label => _label ??= sceneObject.Get<UILabel>();

    public void DoRefresh()
    {
        if (StringTable.Instance.GetTable(StringTable.Language) == null)
            return;
        var text = StringTable.Instance.GetItem(StringId);
        Text = StringColorId.Length > 0 ? StringTable.Instance.Format(StringColorId, text) ?? "" : text;
    }

    protected override void Started() => DoRefresh();
}
