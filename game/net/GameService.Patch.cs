namespace Game.Net;

/// <summary>The first request of every start.</summary>
public sealed partial class GameService
{
    public delegate void OnPatchInfo(ConnectData? connect, MaintenanceData? maintenance, string resourcesKey, string resourcesUrl);

    /// <summary>Of the tables that the game plays by, as the server knows them; empty before their list has come.</summary>
    public static string tableStamp { get; set; } = "";

    /// <summary>Asks the patch server whether this client may play, and where server and resources are. A refusal is told to the player.</summary>
    public static void Request_PatchInfo(string externalIP, OnPatchInfo? callback)
    {
        var body = GetInputJsonData();
        body["VERSION"] = BuildVersion.Version;

        // The game's own server came with it.
        if (Configuration.Instance.OwnerKey.Length == 0)
            body["DIALECT"] = Dialect.Print;
        body["IP"] = externalIP;
        body["OS_VERSION"] = Device.system;
        body["DEVICE_MODEL"] = Device.model;
        body["ADVERT_ID"] = QuorinsNative.GetAdvertisingId();
        body["TIMEZONE"] = CommonUtil.GetTimezone(true);
        body["TIMEZONE_STRING"] = QuorinsNative.GetTimeZone();
        body["PLATFORM"] = "ANDROID";
        if (ServerSelectManager.GetSavedMemberIndex() is { Length: > 0 } last)
            body["LAST_LOGIN_MEMBER_INDEX"] = last;

        QuorinsKitController.Instance.SendPacket(ZRServiceAddress.url_requestPatchInfo, body, (result, _, answer) =>
        {
            if (!result.isSuccess)
            {
                Prompts.current.ShowRequestFailed(result, QuorinsKitController.Instance.Restart);
                return;
            }
            callback?.Invoke(
                answer.ToObject<ConnectData>("CONNECT_DATA"), answer.ToObject<MaintenanceData>("MAINTENANCE_DATA"),
                TextOf(answer, "RESOURCES_KEY"), TextOf(answer, "RESOURCES_URL"));
        });
    }

    static string TextOf(JsonData? answer, string key) => answer.ContainsKey(key) ? (string)answer![key] : "";
}
