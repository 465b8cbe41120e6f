namespace Game.Platform.Notification;

/// <summary>Tells the server which push messages the player wants. It answers with all switches.</summary>
public sealed class PushService : ServiceBase
{
    public delegate void PushAllow(QuorinsResult result, List<NotificationGroupItem>? items);

    public static void RequestPushAllow(int localPushGroupID, bool isAllow, PushAllow result) =>
        Send(ZRServiceAddress.url_requestUpdateGroupNotification, new() { ["NOTIFICATION_GROUP_ID"] = localPushGroupID, ["IS_ALLOW"] = isAllow }, result);

    public static void RequestAllPushAllow(bool isAllow, PushAllow result) =>
        Send(ZRServiceAddress.url_requestUpdateGroupNotificationAll, new() { ["IS_ALLOW"] = isAllow }, result);

    static void Send(string path, JsonData body, PushAllow done) => QuorinsKitController.Instance.SendPacket(path, body, (result, _, answer) =>
    {
        if (result.isSuccess)
            done(result, answer!["NOTIFICATION_GROUP_LIST"] is { } list ? JsonMapper.ToObject<List<NotificationGroupItem>>(list.ToJson()) : null);
    });
}
