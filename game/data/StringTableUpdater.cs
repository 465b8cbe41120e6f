namespace Game.Data;

/// <summary>
/// For translators: texts from a sheet on the web stand in place of the game's while it runs, so that nobody waits for a new build. F9 fetches
/// them again, F10 shows the game's own.
/// </summary>
public sealed class StringTableUpdater : MonoSingleton<StringTableUpdater>
{
    const int maxWaitTime = 60;

    /// <summary>Ids are compared exactly.</summary>
    readonly Dictionary<string, string> _texts = [];

    bool _updating, _use;

    /// <summary>
    /// The address of the sheets, with whatever they ask for to let somebody in. Each language has a sheet of its name. Empty: nobody
    /// translates.
    /// </summary>
    public static string webServiceUrl { get; set; } = "";

    public override bool destroyOnLoad => false;

    /// <summary>What the last fetch came to.</summary>
    [Runtime] public string currentStatus { get; private set; } = "Offline";

    static string Address => $"{webServiceUrl}{(webServiceUrl.Contains('?', StringComparison.Ordinal) ? '&' : '?')}sheet={StringTable.Language}&action=GetData";

    public void Connect()
    {
        if (_updating)
            return;
        _updating = true;
        StartRoutine(GetData());
    }

    public void SetEditing(bool use)
    {
        _use = use;
        if (use)
            StringTable.SetEditingFunc(GetEditingText);
        else
            StringTable.ResetEditing();
        if (UIPanelManager.available)
            UIPanelManager.instance.RefreshCurPanel();
    }

    public override void OnReset() => _updating = false;

    protected override void Started() => Connect();

    protected override void Destroyed() => StringTable.ResetEditing();

    protected override void EachFrame()
    {
        if (Keyboard.Down(Key.F9))
            Connect();
        if (Keyboard.Down(Key.F10))
            SetEditing(!_use);
    }

    string? GetEditingText(string stringId) => _texts.GetValueOrDefault(stringId);

    IEnumerator GetData()
    {
        using var call = WebCall.Get(Address, maxWaitTime);
        while (!call.isDone)
            yield return null;

        currentStatus = call.failure is { } fault ? $"Connection error: {fault}" : UpdateTable(call.text);
        _updating = false;
        Log.Info($"Edited texts: {currentStatus}");
        if (UIManager.available)
            Toast.Create(currentStatus, Toast.eBgColorType.Gray).Show();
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

        _texts.Clear();
        foreach (var (key, text) in rows)
            _texts.TryAdd(key, StringTable.GetReplacedText(text));
        SetEditing(true);
        return "StringTable Update Success";
    }
}
