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

    /// <summary>A record as the object that travels.</summary>
    protected static JsonData? ToNode(object record) => JsonData.Parse(JsonMapper.ToJson(record));
}
