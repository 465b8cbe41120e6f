using System.Text.RegularExpressions;

namespace Game.UI.Widgets.Texts;

/// <summary>
/// Shows a text of the string table in all labels on its node and below: as it stands, or with arguments. In templates it is
/// what stands behind <c>text: Common_Confirmation</c>.
/// </summary>
[Named("text")]
public partial class UILabelHelper : SceneComponent, IChecked
{
    public const string EncodingPattern = @"\[(\w+?|-)\]";

    protected string _printTexts = "";

    /// <summary>Code has set a text, which the start must not replace.</summary>
    protected bool _isManualText;

    bool _hasBegun;
    TextWidget[]? _labels;

    /// <summary>Key of the text.</summary>
    [Chief] public string StringId = "";

    /// <summary>Labels that don't read tags get the text without them.</summary>
    public bool _CheckEncoding;

    /// <summary>Labels on hidden nodes get the text too.</summary>
    public bool _includeInActive = true;

    /// <summary>The last text. Setting one takes the place of the key.</summary>
    [Runtime]
    public string Text
    {
        get => _printTexts;
        set
        {
            UpdateText(value);
            _isManualText = true;
        }
    }

    public static string ReplaceEncodings(string text) => Encoding().Replace(text, "");

    public virtual void GetLabelAll(Action<Widget> callback)
    {
        foreach (var label in Labels)
            callback(label);
    }

    public virtual void GetFirstLabel(Action<Widget> callback)
    {
        if (Labels.FirstOrDefault() is { } first)
            callback(first);
    }

    public virtual void Show(bool show)
    {
        foreach (var label in Labels)
            label.enabled = show;
    }

    public virtual void SetTextWithId(string stringId)
    {
        StringId = stringId;
        DoRefresh();
    }

    public virtual void SetTextWithId(string stringId, object?[]? objs)
    {
        StringId = stringId;
        DoRefresh(objs);
    }

    public virtual void SetTextWithId(Enum id, object?[]? objs) => SetTextWithId(id.ToString(), objs);

    /// <summary>The text of the key.</summary>
    public virtual void DoRefresh()
    {
        if (StringTable.Instance.GetTable(StringTable.Language) != null && StringId.Length > 0)
            UpdateText(StringTable.Instance.GetItem(StringId));
    }

    /// <summary>The text of the key with arguments; without a key the one argument itself.</summary>
    public virtual void DoRefresh(object?[]? objs)
    {
        if (objs is null)
            return;
        UpdateText(StringId.Length > 0 ? StringTable.Instance.Format(StringId, objs) : objs is [string only] ? only : "");
        _isManualText = true;
    }

    public virtual void UpdateText(string? text)
    {
        _printTexts = text ?? "";
        string? plain = null;
        foreach (var label in Labels)
            label.text = _CheckEncoding && !label.supportEncoding ? plain ??= ReplaceEncodings(_printTexts) : _printTexts;
    }

    IEnumerable<string> IChecked.Faults()
    {
        if (StringId.Length == 0)
            yield break;
        if (!StringTable.Items.Values.Any(texts => texts.ContainsKey(StringId)))
            yield return $"there is no text '{StringId}'{Nearest.Hint(StringId, StringTable.Items.Values.SelectMany(texts => texts.Keys))}";
        foreach (var (language, texts) in StringTable.Items)
            if (texts.TryGetValue(StringId, out var text) && !IsEnglishElsewhere(language, text) && !Labels.All(label => label.Fits(text)))
                yield return $"the text {StringId} does not fit in {language}: '{text}'";
    }

    /// <summary>One fault is enough for a text that nobody has translated.</summary>
    bool IsEnglishElsewhere(LangId language, string text) =>
        language != StringTable.DefaultLanguage && StringTable.Instance.GetItem(StringId, StringTable.DefaultLanguage) == text;

    protected TextWidget[] Labels => _labels ??= [.. Collect()];

    protected virtual IEnumerable<TextWidget> Collect() => sceneObject.AllBelow<UILabel>(_includeInActive);

    protected override void Started() => Begin();

    /// <summary>A screen opens: its own texts come after those of its template.</summary>
    public static void BeginAll(SceneObject screen) => screen.AllBelow<UILabelHelper>(hiddenToo: true).ForEach(static text => text.Begin());

    /// <summary>Shows the text of the template. Whatever is written on the labels after it stays.</summary>
    public void Begin()
    {
        if (_hasBegun)
            return;

        _hasBegun = true;
        UpdateText(_printTexts);
        RefreshText();
    }

    /// <summary>Panels send it when the language or their data changed.</summary>
    public void RefreshText()
    {
        if (!_isManualText && !WaitsForArguments)
            DoRefresh();
    }

    /// <summary>Until its numbers arrive, nobody shall read the places for them.</summary>
    bool WaitsForArguments => StringId.Length > 0 && StringTable.Instance.GetItem(StringId).Contains("{0", StringComparison.Ordinal);

    [GeneratedRegex(EncodingPattern)] private static partial Regex Encoding();
}
