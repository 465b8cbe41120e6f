namespace Server.Features.Matches.Friendly;

/// <summary>
/// Matches between friends, and between members of a clan. They cost nothing and change no rank. Friends find them in their logs, and a clan
/// reads in its chat who won.
/// </summary>
public sealed class FriendlyMatches : IFeature
{
    const string Log = "FRIENDLY_MATCH_LOG";

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_RequestFriendlyMatchPlayer, request => request.Tell("PICKED_DATA", FindFriend(request).ToOpponent()));
        table.On(ZRServiceAddress.url_RequestFriendlyMatchGameStart, Start);
        table.On(ZRServiceAddress.url_RequestFriendlyMatchGameResult, End);
        table.On(ZRServiceAddress.url_RequestFriendlyPlayedHistory, TellLog);
    }

    public void AddGameData(Request request)
    {
        if (request.Account.Get<FriendlyMatchLog>().NextVisit == default)
            request.Account.Change<FriendlyMatchLog>().NextVisit = request.Now + FriendVisits.Rest;
        TellLog(request);
    }

    /// <summary>A friend's visit is fought out while the player is here, and one who plays himself may come at any time.</summary>
    public void AddChanges(Request request)
    {
        if (request.Account.Get<FriendlyMatchLog>().HasNews)
            request.Account.Change<FriendlyMatchLog>().HasNews = false;
        if (request.Account.HasChanged<FriendlyMatchLog>())
            TellLog(request);
    }

    static void TellLog(Request request) => request.Tell(Log, request.Account.Get<FriendlyMatchLog>().Matches.ConvertAll(match => match.WithReplay(request.ReplayUrl(match.replay_url))));

    static bool IsOfClan(Request request) => request.Get("MATCH_TYPE", eFriendlyMatchType.GAME_FRIEND_MATCH) == eFriendlyMatchType.GAME_CLAN_MATCH;

    static Account FindFriend(Request request)
    {
        var member = request.Get<long>("SEARCH_MEMBER_IDX");
        if (IsOfClan(request))
            request.Require(member != request.Account.MemberIdx && request.OwnClan().Find(member) != null, "He is in another clan", ExceptionCodes.FRIEND_NOT_FOUND);
        else
            request.Require(request.Account.Get<FriendBook>().With(member) != null, "Only friends box for fun", ExceptionCodes.FRIEND_NO_MORE);
        return request.Accounts.Find(member) ?? throw new Refusal(ExceptionCodes.FRIEND_NOT_FOUND, "There is no such player");
    }

    static void Start(Request request)
    {
        var friend = FindFriend(request);
        request.Account.Begin(MatchType.FRIENDLY_MATCH, friend.MemberIdx);
        if (IsOfClan(request))
            PushMessages.Note(friend, NotificationGroupItemType.MyClanFriendlyMatchStart);
        Habits.Tell(request, friend);
    }

    static void End(Request request)
    {
        var match = request.Get<FriendlyMatchResultAnalytics>("MATCH_ANALYTICS");
        var opponent = request.Account.Get<RunningMatch>().Opponent;
        request.Account.End(request, new(MatchType.FRIENDLY_MATCH, opponent, match.play_second, match.Winner == eWinnerType.PLAYER) { End = MatchJudge.EndOf(match.Winner, match.ko) });
        if (IsOfClan(request))
        {
            // Who left it meanwhile has nobody to tell.
            if (request.Accounts.Clans.Of(request.Account.MemberIdx)?.Find(opponent) != null)
                request.ChangeClan().Add(new()
                {
                    Kind = ClanMessageType.System_Clanmember_Match, Member = request.Account.MemberIdx, Other = opponent, IsLost = match.Winner != eWinnerType.PLAYER, Replay = request.KeepReplay(),
                }, request.Now);
        }
        else if (request.Accounts.Find(opponent) is { } friend)
        {
            var (won, replay) = (match.Winner == eWinnerType.PLAYER, request.KeepReplay());
            request.Account.Change<FriendlyMatchLog>().Add(Entry(request.Account, friend, won, eFriendlyMatchAttackType.ATTACK, match.play_second, replay, request.Now));
            var visited = friend.Change<FriendlyMatchLog>();
            visited.Add(Entry(friend, request.Account, !won, eFriendlyMatchAttackType.DEFENSE, match.play_second, replay, request.Now));
            visited.HasNews = true;
            NoteVisit(friend, !won);
        }
        TellLog(request);
    }

    /// <summary>A friend has boxed against the player's boxer.</summary>
    internal static void NoteVisit(Account account, bool isWon) =>
        PushMessages.Note(account, isWon ? NotificationGroupItemType.FriendFriendlyMatchWin : NotificationGroupItemType.FriendFriendlyMatchLose);

    internal static FriendlyMatchLogItem Entry(Account own, Account other, bool won, eFriendlyMatchAttackType attack, int seconds, string replay, DateTime when)
    {
        var (player, friend) = (own.AsPerson(), other.AsPerson());
        return new()
        {
            match_date = when, mode_type = (int)eFriendlyMatchType.GAME_FRIEND_MATCH, win = won, attack = (int)attack, match_play_time = seconds, replay_url = replay,
            member_idx = player.Number, member_name = player.Name, nation_id = player.Country, profile_imgurl = player.Picture, frame_id = player.Frame, nick_id = player.Nick,
            target_idx = friend.Number, target_name = friend.Name, target_nation_id = friend.Country, target_profile_imgurl = friend.Picture,
            target_frame_id = friend.Frame, target_nick_id = friend.Nick,
        };
    }
}

/// <summary>A player's last matches with friends.</summary>
public sealed class FriendlyMatchLog
{
    [JsonAttrib] public List<FriendlyMatchLogItem> Matches { get; set; } = [];

    /// <summary>A friend has come who plays himself, and the player does not know it yet.</summary>
    [JsonAttrib] public bool HasNews { get; set; }

    /// <summary>When the next friend comes.</summary>
    [JsonAttrib] public DateTime NextVisit { get; set; }

    /// <summary>A friend who has come, but whose bout is not fought yet.</summary>
    [JsonAttrib] public Visit? Guest { get; set; }

    public void Add(FriendlyMatchLogItem match)
    {
        Matches.Insert(0, match);
        var most = Math.Max(1, (int)ConstantTable.Instance[ConstantsType.FriendFriendlyMatch_MaxRecordCount]);
        Matches.RemoveRange(Math.Min(most, Matches.Count), Math.Max(0, Matches.Count - most));
    }
}
