namespace Game.Data;

/// <summary>
/// For translators: texts from a sheet on the web stand in place of the game's while it runs, so that nobody waits for a new build. A small
/// window in the corner fetches them again and shows the game's own; so do F9 and F10, and a touch of three or of four fingers.
/// </summary>
public sealed class StringTableUpdater : MonoSingleton<StringTableUpdater>
{
    const int maxWaitTime = 60;

    /// <summary>Ids are compared exactly.</summary>
    readonly Dictionary<string, string> stringTable = [];

    int touchCount;
    TextSheetWindow? _window;

    /// <summary>
    /// The address of the sheets, with whatever they ask for to let somebody in. Each language has a sheet of its name. Empty: nobody
    /// translates.
    /// </summary>
    public static string webServiceUrl { get; set; } = "";

    public override bool destroyOnLoad => false;

    /// <summary>A fetch runs.</summary>
    [Runtime] public bool updating { get; private set; }

    /// <summary>The sheet's texts stand in place of the game's.</summary>
    [Runtime] public bool use { get; private set; }

    [Runtime] public string currentStatus { get; private set; } = "Offline";

    static string worksheetName => $"{StringTable.Language}";

    static string Address => $"{webServiceUrl}{(webServiceUrl.Contains('?', StringComparison.Ordinal) ? '&' : '?')}sheet={worksheetName}&action=GetData";

    public void Connect()
    {
        if (updating)
            return;
        updating = true;
        StartRoutine(GetData());
    }

    public void ToggleUse() => SetEditing(!use);

    public void SetEditing(bool use)
    {
        this.use = use;
        if (use)
            StringTable.SetEditingFunc(GetEditingText);
        else
            StringTable.ResetEditing();
        if (UIPanelManager.available)
            UIPanelManager.instance.RefreshCurPanel();
    }

    public override void OnReset()
    {
        updating = false;
        stringTable.Clear();
    }

    protected override void Started()
    {
        _window = DeviceScreen.Open<TextSheetWindow>("TextSheetWindow");
        SetEditing(true);
        Connect();
    }

    protected override void Destroyed()
    {
        StringTable.ResetEditing();
        _window.OrNull()?.sceneObject.Destroy();
    }

    protected override void EachFrame()
    {
        _window.OrNull()?.Show(currentStatus, use, updating);
        if (Touches.count > 0)
        {
            touchCount = Math.Max(touchCount, Touches.count);
            return;
        }
        if (Keyboard.Down(Key.F9) || touchCount == 3)
            Connect();
        if (Keyboard.Down(Key.F10) || touchCount == 4)
            ToggleUse();
        touchCount = 0;
    }

    string? GetEditingText(string stringId) => stringTable.GetValueOrDefault(stringId);

    IEnumerator GetData()
    {
        currentStatus = "Stablishing Connection... ";
        // The program may still be on its way to a language.
        while (StringTable.Language == LangId.None)
            yield return null;

        var began = Clock.realTime;
        using var call = WebCall.Get(Address, maxWaitTime);
        while (!call.isDone)
            yield return null;

        currentStatus = call.status == System.Net.HttpStatusCode.RequestTimeout ? "Max wait time reached, connection aborted."
            : call.failure is { } fault ? $"Connection error after {Clock.realTime - began:0.0} seconds: {fault}"
            : UpdateTable(call.text);
        updating = false;
        Log.Info($"Edited texts: {currentStatus}");
    }

    /// <summary>The first row of an id counts. A broken answer changes nothing.</summary>
    string UpdateTable(string answer)
    {
        List<(string Key, string Text)> rows;
        try
        {
            var items = JsonMapper.ToObject(answer);
            if (items?.IsArray != true)
                return $"Connection error: {answer.Trim('"')}";
            rows = [.. items.Where(row => row?.ContainsKey("Key") == true && row.ContainsKey("Text")).Select(row => ($"{row!["Key"]}", $"{row["Text"]}"))];
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException)
        {
            return "Data error: could not parse retrieved data as json.";
        }

        stringTable.Clear();
        foreach (var (key, text) in rows)
            stringTable.TryAdd(key, StringTable.GetReplacedText(text));
        SetEditing(true);
        return "StringTable Update Success";
    }
}
