namespace Server;

/// <summary>Which push messages a player wants.</summary>
public sealed class PushMessages : IFeature
{
    const int GroupCount = 9;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestNotifications, request =>
            request.Tell("NOTIFICATION_LIST", request.Account.Get<PushChoices>().Kinds));
        table.On(ZRServiceAddress.url_requestUpdateNotificationMidnightAllow, request =>
        {
            var allowed = request.Get<bool>("IS_ALLOW");
            foreach (var kind in request.Account.Change<PushChoices>().Kinds)
                kind.isMidnightAllow = allowed;
        });
        table.On(ZRServiceAddress.url_requestUpdateGroupNotification, request =>
        {
            var id = request.Get<int>("NOTIFICATION_GROUP_ID");
            Allow(request, group => group.groupID == id);
        });
        table.On(ZRServiceAddress.url_requestUpdateGroupNotificationAll, request => Allow(request, _ => true));
    }

    public void AddGameData(Request request) => request.Tell("NOTIFICATION_GROUP_LIST", request.Account.Get<PushChoices>().Groups);

    /// <summary>Every message is wanted until the player says otherwise.</summary>
    public void StartAccount(Account account, DateTime now)
    {
        var choices = account.Change<PushChoices>();
        choices.Groups = [.. Enumerable.Range(1, GroupCount).Select(id => new NotificationGroupItem { groupID = id, isAllow = true })];
        choices.Kinds =
        [
            .. new[] { NotificationTypes.ADMIN_PUSH, NotificationTypes.STAMINA_MAX, NotificationTypes.GYM_POINT_FULL_CHARGE,
                NotificationTypes.ALL }
                .Select(type => new NotificationItem { NotificationID = (int)type, isAllow = true }),
        ];
    }

    static void Allow(Request request, Predicate<NotificationGroupItem> chosen)
    {
        var allowed = request.Get<bool>("IS_ALLOW");
        var groups = request.Account.Change<PushChoices>().Groups;
        groups.FindAll(chosen).ForEach(group => group.isAllow = allowed);
        request.Tell("NOTIFICATION_GROUP_LIST", groups);
    }
}

public sealed class PushChoices
{
    [JsonAttrib] public List<NotificationItem> Kinds { get; set; } = [];
    [JsonAttrib] public List<NotificationGroupItem> Groups { get; set; } = [];
}
