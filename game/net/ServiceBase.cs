namespace Game.Net;

/// <summary>
/// Base of the request services: one for each feature, with a static operation for each request. Paths come from
/// <see cref="ZRServiceAddress"/>, where the server finds them too. When a callback runs, <see cref="AnswerNews"/> has applied what the
/// answer tells of the account, and the player has read why the server refused, unless the operation is quiet.
/// </summary>
public abstract class ServiceBase
{
    /// <summary>A body is handed out again after as many others, so nobody keeps one. Only a request that still runs does.</summary>
    public const int SERVICE_INPUT_LENGTH = 200;

    static readonly JsonData?[] _inputJsonList = new JsonData?[SERVICE_INPUT_LENGTH];
    static int _currentInputIndex;

    /// <summary>An empty request body.</summary>
    public static JsonData GetInputJsonData()
    {
        _currentInputIndex = (_currentInputIndex + 1) % SERVICE_INPUT_LENGTH;
        if (_inputJsonList[_currentInputIndex] is not { } body || QuorinsKitController.Instance.IsUnderWay(body))
            body = _inputJsonList[_currentInputIndex] = new JsonData();
        body.Clear();
        return body;
    }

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
            if (!result.isSuccess && !quiet)
                Prompts.current.ShowRequestFailed(result);
            callback(result, result.isSuccess ? answer : null);
        });

    /// <summary>Asks for something, and takes in what came of it.</summary>
    /// <param name="take">Only after a success: makes the callback's value.</param>
    protected static void Ask<T>(string path, JsonData? body, Func<JsonData, T?> take, Action<QuorinsResult, T?>? callback, bool quiet = false) =>
        Ask(path, body, (result, answer) =>
        {
            var value = answer == null ? default : take(answer);
            callback?.Invoke(result, value);
        }, quiet);

    /// <summary>Has the server do something. What it changes comes with <see cref="AnswerNews"/>.</summary>
    protected static void Do(string path, JsonData? body, Action<QuorinsResult>? callback, bool quiet = false) =>
        Ask(path, body, (result, _) => callback?.Invoke(result), quiet);

    /// <summary>Tells the server something. Nobody waits for what it says.</summary>
    protected static void Tell(string path, JsonData? body = null) => QuorinsKitController.Instance.SendPacket(path, body);

    /// <summary>
    /// The player reads now what a path has told of a season that is over. Only this pays him: whoever quits before he sees it finds it the next time.
    /// </summary>
    protected static void TellRead(string path) => QuorinsKitController.Instance.AskUnpressed(() => Ask(path, Body(("IS_READ", true)),
        (_, answer) => RewardService.ApplyReward(answer.ToObject<List<GameItemReward>>("REWARD_ITEM_INFO")), quiet: true));

    /// <summary>A record as the object that travels.</summary>
    protected static JsonData? ToNode(object record) => JsonData.Parse(JsonMapper.ToJson(record));
}
