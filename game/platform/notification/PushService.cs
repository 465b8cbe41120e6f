namespace Game.Platform.Notification;

/// <summary>Tells the server which push messages the player wants. It answers with all switches.</summary>
public sealed class PushService : ServiceBase
{
    public delegate void PushAllow(QuorinsResult result, List<NotificationGroupItem>? items);

    /// <summary>Asks what happened to the player since he turned away.</summary>
    /// <param name="result">None after a refusal.</param>
    public static void RequestNotifications(DateTime since, Action<List<NotificationGroupItemType>> result) =>
        Ask(ZRServiceAddress.url_requestNotifications, Body(("SINCE", since.Ticks)), (_, answer) =>
        {
            QuorinsNotification.Instance.InitNotifications(answer.ToObject<List<NotificationItem>>("NOTIFICATION_LIST"));
            result(answer.ToObject<List<NotificationGroupItemType>>("MISSED_LIST") ?? []);
        }, quiet: true);

    public static void RequestPushAllow(int localPushGroupID, bool isAllow, PushAllow result) =>
        Send(ZRServiceAddress.url_requestUpdateGroupNotification, Body(("NOTIFICATION_GROUP_ID", localPushGroupID), ("IS_ALLOW", isAllow)), result);

    public static void RequestAllPushAllow(bool isAllow, PushAllow result) =>
        Send(ZRServiceAddress.url_requestUpdateGroupNotificationAll, Body(("IS_ALLOW", isAllow)), result);

    static void Send(string path, JsonData body, PushAllow done) =>
        Ask<List<NotificationGroupItem>>(path, body, "NOTIFICATION_GROUP_LIST", (result, items) => done(result, items));
}
