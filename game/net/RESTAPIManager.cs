namespace Game.Net;

/// <summary>Asks outside services that answer plain JSON. No queue, no second try.</summary>
public sealed class RESTAPIManager : MonoSingleton<RESTAPIManager>
{
    /// <summary>One for all calls: the first that ends lets the player go on.</summary>
    WaitResponseItem? _response;

    /// <summary>Headers are names and values in turn. An error status with a JSON body counts as an answer.</summary>
    public void Request(string? uri, Action<bool, JsonData?>? onComplete, string[]? headers = null)
    {
        headers ??= [];
        if (string.IsNullOrEmpty(uri) || headers.Length % 2 != 0)
        {
            onComplete?.Invoke(false, null);
            return;
        }

        WaitResponseBegin();
        StartRoutine(Exchange(WebCall.Get(uri, headers: [.. headers.Chunk(2).Select(pair => (pair[0], pair[1]))]), onComplete));
    }

    public void WaitResponseBegin() => _response ??= new WaitResponseItem();

    public void WaitResponseEnd()
    {
        _response?.Dispose();
        _response = null;
    }

    protected override void Destroyed()
    {
        WaitResponseEnd();
        base.Destroyed();
    }

    IEnumerator Exchange(WebCall call, Action<bool, JsonData?>? onComplete)
    {
        using (call)
        {
            while (!call.isDone)
                yield return null;

            WaitResponseEnd();
            var answer = call.isConnectionError ? null : Parse(call.text);
            onComplete?.Invoke(answer != null, answer);
        }
    }

    static JsonData? Parse(string text)
    {
        try
        {
            return JsonMapper.ToObject(text);
        }
        catch (Exception)
        {
            return null;
        }
    }
}
