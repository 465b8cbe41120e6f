namespace Engine;

/// <summary>
/// The styles of <c>content/styles.yaml</c>: for each kind of widget, names with the keys that stand behind them. A style can
/// stand on another of its kind (<c>like: body</c>). Colours have names there too.
/// </summary>
static class Styles
{
    static DataValue? _file;
    static readonly Dictionary<string, Color> _colors = [];

    static DataValue file
    {
        get
        {
            if (_file != null)
                return _file;
            _file = AssetLoader.Load<DataValue>("styles") ?? DataValue.empty;
            foreach (var (name, value) in _file["colors"]?.map ?? [])
                _colors[name] = value.To<Color>();
            return _file;
        }
    }

    public static void Forget() => (_file, _) = (null, _colors.Remove(""));

    public static bool TryColor(string name, out Color color)
    {
        _ = file;
        return _colors.TryGetValue(name, out color);
    }

    public static IEnumerable<string> colorNames => _colors.Keys;

    public static bool Has(string kind, string name) => file[kind]?[name] != null;

    /// <summary>The keys of a style, those of the styles below it last; a key of a higher one wins.</summary>
    /// <param name="value">Where the style is named.</param>
    public static IEnumerable<KeyValuePair<string, DataValue>> KeysOf(string kind, DataValue value)
    {
        var styles = file[kind];
        for (var at = value; ;)
        {
            var style = styles?[at.text] ?? throw at.Fault($"there is no {kind} style '{at.text}'{Nearest.Hint(at.text, styles?.map.Select(s => s.Key) ?? [])}");
            foreach (var key in style.map.Where(k => k.Key != "like"))
                yield return key;
            if (style["like"] is not { } below)
                yield break;
            at = below;
        }
    }
}
