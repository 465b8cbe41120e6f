namespace Game.Platform;

/// <summary>What the maker's service says about the game: "0" all is well, "1" it is being maintained, "2" it must be updated.</summary>
public sealed class GetGameStatusResult
{
    [JsonAttrib] public string Code { get; set; } = "";
    [JsonAttrib] public string Msg { get; set; } = "";

    public string GetMessage() => Msg;
}

/// <summary>Asks the maker's service, which needs no login.</summary>
public sealed class ZyvKitClient : MonoSingleton<ZyvKitClient>
{
    const int TimeOutSeconds = 15;

    public override void OnReset()
    {
    }

    /// <summary>One of the two is called later.</summary>
    public void RequestGameStatus(Action<GetGameStatusResult> successCallback, Action<string> failedCallback) =>
        StartRoutine(Ask(successCallback, failedCallback));

    static IEnumerator Ask(Action<GetGameStatusResult> successCallback, Action<string> failedCallback)
    {
        var config = Configuration.Instance;
        using var call = WebCall.Get(string.Create(
            CultureInfo.InvariantCulture,
            $"{config.GameServerUrl}/API/GetServiceInfo.aspx?ssn={config.zyvConfig._ssn}&bundleid={config.zyvConfig._bundleid}&market={(int)config.zyvConfig._market}&version={BuildVersion.Version}"),
            TimeOutSeconds);
        while (!call.isDone)
            yield return null;

        if (call.isConnectionError)
            failedCallback(call.error);
        else if (JsonMapper.ToObject<GetGameStatusResult>(call.text) is { } result)
            successCallback(result);
    }
}
