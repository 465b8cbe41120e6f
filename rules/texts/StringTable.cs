namespace Rules.Texts;

/// <summary>
/// Every text that a player sees, by id; the case of an id does not matter. <c>StringTable.Language.cs</c> knows the languages.
/// </summary>
public sealed partial class StringTable : BaseTable<LangId, Dictionary<string, string>, StringContainer, StringTable>
{
    /// <summary>Stands where a text is missing.</summary>
    public const string ErrorString = "[ERROR]";

    static StringBaseContainer? systemStrings;
    static GetEditingFunc? getEditingItem;

    /// <summary>Somebody asked for a text that nobody wrote.</summary>
    public static event Action<string>? Missed;

    /// <summary>Answers a text that is being worked on; empty or none for all others.</summary>
    public delegate string? GetEditingFunc(string stringId);

    /// <summary>Shows the id where a text is missing.</summary>
    public static bool ShowErrorStringId { get; set; }

    /// <summary>Sets the built-in texts, which are there before any table is, and which the tables may replace.</summary>
    public static void SetSystemString(StringBaseContainer container)
    {
        systemStrings = container;
        Build(container);
    }

    public static void Build(StringBaseContainer? container)
    {
        if (container is null)
            return;

        var texts = AddTable(container.Language);
        foreach (var item in container.Items)
            texts[item.Key] = GetReplacedText(item.Item);
    }

    /// <summary>The texts of a language, made empty if there are none.</summary>
    public static Dictionary<string, string> AddTable(LangId lang) =>
        Items.TryGetValue(lang, out var texts) ? texts : Items[lang] = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>Files write a new line as \n.</summary>
    [return: NotNullIfNotNull(nameof(source))]
    public static string? GetReplacedText(string? source) => source?.Replace("\\n", "\n", StringComparison.Ordinal);

    public static string GetErrorString(string? stringId)
    {
        Missed?.Invoke($"{stringId}");
        return ShowErrorStringId ? $"[FF00FF]{stringId}[-]" : ErrorString;
    }

    public static void SetEditingFunc(GetEditingFunc func) => getEditingItem = func;

    public static void ResetEditing() => getEditingItem = null;

    public Dictionary<string, string>? GetTable(LangId language) => Items.GetValueOrDefault(language);

    public string GetItem(string stringId) => GetItem(stringId, Language);

    public string GetItem(string stringId, LangId language)
    {
        try
        {
            if (GetTable(language) is not { } texts)
                return GetErrorString(stringId);

            if (getEditingItem?.Invoke(stringId) is { Length: > 0 } edited)
                return edited;
            return texts.TryGetValue(stringId, out var text) ? text : GetErrorString(stringId);
        }
        catch (Exception)
        {
            // A missing id or a failing editor must not take a whole screen with it.
            return stringId;
        }
    }

    /// <summary>For ids that may name no text.</summary>
    public bool TryGetItem([NotNullWhen(true)] string? stringId, out string value)
    {
        var isThere = IsExist(stringId);
        value = isThere ? GetItem(stringId!) : "";
        return isThere;
    }

    public bool IsExist(string? stringId) => IsExist(stringId, Language);

    public bool IsExist(string? stringId, LangId language) =>
        !string.IsNullOrEmpty(stringId) && GetTable(language)?.ContainsKey(stringId) == true;

    /// <summary>A text with its placeholders filled in; none when it asks for more than it gets.</summary>
    public string? Format(string stringId, params object?[]? args) => Format(stringId, Language, args);

    public string? Format(string stringId, LangId language, params object?[]? args)
    {
        var text = GetItem(stringId, language);
        try
        {
            return string.Format(CountFormat.Instance, text, args!);
        }
        catch (Exception e) when (e is FormatException or ArgumentNullException)
        {
            var report = new StringBuilder($"[StringTable] Format Error: {stringId}\n * Format: {text}\n");
            for (var i = 0; i < args?.Length; i++)
                report.Append($" * Arg{i}: {args[i]}\n");
            Console.Write(report);
            return null;
        }
    }

    protected override bool Build(StringBuilder message, StringContainer container, bool checkValidity)
    {
        Build(systemStrings);
        foreach (var (language, items) in container.Items)
        {
            var texts = AddTable(language);
            foreach (var item in items)
            {
                if (string.IsNullOrEmpty(item.Key))
                    return Fail(message, "Not Found String ID");
                texts[item.Key] = GetReplacedText(item.Item);
            }
        }

        return true;
    }
}
