namespace Game.Net;

/// <summary>A boxer as he was when somebody saved him. The server keeps him as a document, which is fetched once, when he is to be seen or fought.</summary>
public sealed class SavedBoxer(string address)
{
    const int TimeoutSeconds = 30;

    BasePlayerData? _data;
    Action<BasePlayerData?>? _waiting;

    /// <summary>Calls back in every case: with none when he can't be had. The next call tries again.</summary>
    public void Get(Action<BasePlayerData?> onEnd)
    {
        if (_data != null || !Uri.TryCreate(address, UriKind.Absolute, out _))
        {
            onEnd(_data);
            return;
        }

        var isFirst = _waiting == null;
        _waiting += onEnd;
        if (isFirst)
            UIPanelManager.instance.StartRoutine(Download());
    }

    IEnumerator Download()
    {
        using var call = WebCall.Get(address, TimeoutSeconds);
        while (!call.isDone)
            yield return null;

        if (call.failure is { } fault)
            CrashReporter.Report($"A saved boxer can't be had: {fault}");
        else
            _data = Read(call.text);
        var waiting = _waiting;
        _waiting = null;
        waiting?.Invoke(_data);
    }

    static BasePlayerData? Read(string text)
    {
        try
        {
            return new BasePlayerDataBuilder(JsonMapper.ToObject<MatchUserProfile>(text)).Build();
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidCastException)
        {
            CrashReporter.Report($"A saved boxer can't be read: {e.Message}");
            return null;
        }
    }
}
