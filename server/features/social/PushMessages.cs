namespace Server;

/// <summary>Which push messages a player wants, and what happened to him while he looked elsewhere.</summary>
public sealed class PushMessages : IFeature
{
    const int GroupCount = 9;

    /// <summary>Whoever is away for long reads the rest himself.</summary>
    const int MostMissed = 20;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestNotifications, request =>
        {
            request.Tell("NOTIFICATION_LIST", request.Account.Get<PushChoices>().Kinds);
            request.Tell("MISSED_LIST", FindMissed(request, new(request.Get<long>("SINCE"))));
        });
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
            .. new[] { NotificationTypes.ADMIN_PUSH, NotificationTypes.STAMINA_MAX, NotificationTypes.GYM_POINT_FULL_CHARGE, NotificationTypes.ALL }
                .Select(type => new NotificationItem { NotificationID = (int)type, isAllow = true }),
        ];
    }

    /// <summary>Keeps what happens to a player, for the case that he looks elsewhere. Whoever is here sees it himself.</summary>
    internal static void Note(Account account, NotificationGroupItemType what)
    {
        if (People.IsOne(account.MemberIdx))
            return;
        var missed = account.Change<MissedNews>().Lines;
        missed.Add(what, account.Now);
        if (missed.All.Count > MostMissed)
            missed.All.RemoveAt(0);
    }

    /// <summary>Something for all players of a clan.</summary>
    internal static void Note(AccountStore accounts, Clan clan, NotificationGroupItemType what)
    {
        foreach (var member in clan.Players)
            if (accounts.Find(member.Number) is { } account)
                Note(account, what);
    }

    /// <param name="since">When the player turned away.</param>
    static List<NotificationGroupItemType> FindMissed(Request request, DateTime since)
    {
        Defence.Settle(request);
        Invitations.PaySteps(request);
        var missed = request.Account.Get<MissedNews>().Lines.All.Where(line => line.When >= since).Select(line => line.What).ToHashSet();
        if (ClanChat.HasWordSince(request, since))
            missed.Add(NotificationGroupItemType.GroupMessage);
        if (NoticeBoard.IsUrgent(request.Server.Options) && File.GetLastWriteTimeUtc(request.Server.Options.NoticeFile) >= since)
            missed.Add(NotificationGroupItemType.Admin_Push);
        return [.. missed];
    }

    static void Allow(Request request, Predicate<NotificationGroupItem> chosen)
    {
        var allowed = request.Get<bool>("IS_ALLOW");
        var (groups, kinds) = (request.Account.Change<PushChoices>().Groups, request.Account.Change<PushChoices>().Kinds);
        groups.FindAll(chosen).ForEach(group => group.isAllow = allowed);
        foreach (var general in kinds.Where(kind => kind.NotificationID == (int)NotificationTypes.ADMIN_PUSH))
            general.isAllow = groups.Exists(group => group is { groupID: GroupCount, isAllow: true });
        request.Tell("NOTIFICATION_GROUP_LIST", groups);
    }
}

public sealed class PushChoices
{
    [JsonAttrib] public List<NotificationItem> Kinds { get; set; } = [];
    [JsonAttrib] public List<NotificationGroupItem> Groups { get; set; } = [];
}

/// <summary>What a player would have liked to hear at once.</summary>
public sealed class MissedNews
{
    [JsonAttrib] public Lines<NotificationGroupItemType> Lines { get; set; } = new();
}
