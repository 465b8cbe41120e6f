namespace Game.Platform.Notification;

/// <summary>Tells the server which push messages the player wants. It answers with all switches.</summary>
public sealed class PushService : ServiceBase
{
    public delegate void PushAllow(QuorinsResult result, List<NotificationGroupItem>? items);

    public static void RequestPushAllow(int localPushGroupID, bool isAllow, PushAllow result) =>
        Send(ZRServiceAddress.url_requestUpdateGroupNotification, Body(("NOTIFICATION_GROUP_ID", localPushGroupID), ("IS_ALLOW", isAllow)), result);

    public static void RequestAllPushAllow(bool isAllow, PushAllow result) =>
        Send(ZRServiceAddress.url_requestUpdateGroupNotificationAll, Body(("IS_ALLOW", isAllow)), result);

    static void Send(string path, JsonData body, PushAllow done) =>
        Ask<List<NotificationGroupItem>>(path, body, "NOTIFICATION_GROUP_LIST", (result, items) => done(result, items));
}
