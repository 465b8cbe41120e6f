namespace Game.Net;

/// <summary>
/// Base of the request services. A service operation takes a body, sets its keys and hands it to
/// <see cref="QuorinsKitController.SendPacket"/> with a path of the request table; its listener maps the answer.
/// </summary>
public abstract class ServiceBase
{
    /// <summary>A body is handed out again after as many others, so nobody keeps one.</summary>
    public const int SERVICE_INPUT_LENGTH = 200;

    static readonly JsonData?[] _inputJsonList = new JsonData?[SERVICE_INPUT_LENGTH];
    static int _currentInputIndex;

    /// <summary>An empty request body.</summary>
    public static JsonData GetInputJsonData()
    {
        _currentInputIndex = (_currentInputIndex + 1) % SERVICE_INPUT_LENGTH;
        var body = _inputJsonList[_currentInputIndex] ??= new JsonData();
        body.Clear();
        return body;
    }

    /// <summary>A request body with these values.</summary>
    protected static JsonData Body(params ReadOnlySpan<(string Key, JsonData? Value)> values)
    {
        var body = GetInputJsonData();
        foreach (var (key, value) in values)
            body[key] = value;
        return body;
    }

    /// <summary>Asks for one value. After a refusal there is none.</summary>
    /// <param name="quiet">The caller tells of a refusal, or it is nobody's matter.</param>
    protected static void Ask<T>(string path, JsonData? body, string key, Action<QuorinsResult, T?>? callback, bool quiet = false) =>
        Ask(path, body, (result, answer) => callback?.Invoke(result, answer.ToObject<T>(key)), quiet);

    /// <summary>Asks for several values, or does something with the answer. After a refusal there is none.</summary>
    protected static void Ask(string path, JsonData? body, Action<QuorinsResult, JsonData?> callback, bool quiet = false) =>
        QuorinsKitController.Instance.SendPacket(path, body, (result, _, answer) =>
        {
            if (result.isSuccess)
                AccountDataManager.instance.ResetData(answer);
            else if (!quiet)
                Prompts.current.ShowRequestFailed(result);
            callback(result, result.isSuccess ? answer : null);
        });

    /// <summary>Has the server do something.</summary>
    protected static void Do(string path, JsonData? body, Action<QuorinsResult>? callback, bool quiet = false) =>
        Ask(path, body, (result, _) => callback?.Invoke(result), quiet);

    /// <summary>A record as the object that travels.</summary>
    protected static JsonData? ToNode(object record) => JsonData.Parse(JsonMapper.ToJson(record));
}
