namespace Server.Features.Matches.Promoter;

/// <summary>
/// The promoter watches a player's matches in the league. After some of them he has a match for him, against somebody a bit better and
/// for a good purse. It waits for a day; afterwards he rests.
/// </summary>
public sealed class PromoterMatches : IFeature, IHappens, IHearsDeeds, ISettlesMatches
{
    const string FilmPlace = "PromoterBonus";

    /// <summary>The opponent is one of so many who fit.</summary>
    const int Choice = 8;

    public MatchType Kind => MatchType.PROMOTER;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.PromoterMatch.RequestMatchInfo, Tell);
        table.On(ZRServiceAddress.PromoterMatch.RequestEnemyInfo, request => request.Tell("PICKED_NPC_DATA", FindOpponent(request).ToOpponent()));
        table.On(ZRServiceAddress.PromoterMatch.RequestGameStart, Start);
        table.On(ZRServiceAddress.PromoterMatch.RequestGameResult, End);
        table.On(ZRServiceAddress.PromoterMatch.RequestAdBonus, RaisePurse);
    }

    public void AddGameData(Request request)
    {
        // A match that he no longer has would keep the player waiting for good.
        if (request.Account.Get<PromoterMatchInfo>() is var match
            && (match.State == MatchState.None || match.State != MatchState.Wait && PromoterMatchTable.Instance.GetPromoterMatchData(match.MatchId) == null))
            BeginSearch(request.Account);
        Tell(request);
    }

    public void AddChanges(Request request)
    {
        if (request.Account.HasChanged<PromoterMatchInfo>())
            Tell(request);
    }

    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        if (deed == Deed.PlayMatch && detail == (int)MatchType.CHALLENGER)
            Watch(account);
    }

    public DateTime Next(Account account) => account.Get<PromoterMatchInfo>() switch
    {
        // A bout that has begun in time is fought to its end.
        { State: MatchState.Complete } when account.Get<RunningMatch>().Kind == Kind => DateTime.MaxValue,
        { State: MatchState.Complete } match => match.MatchLimitTime,
        { State: MatchState.Wait } match => match.RematchWaitTime,
        _ => DateTime.MaxValue,
    };

    /// <summary>A match that nobody fought is off; after his rest he looks again.</summary>
    public void Happen(Account account, DateTime due)
    {
        if (account.Get<PromoterMatchInfo>().State == MatchState.Complete)
            Rest(account);
        else
            BeginSearch(account);
    }

    /// <summary>There is no second chance. The purse of a victory that was told before comes by letter.</summary>
    public void Settle(Account account, RunningMatch match)
    {
        if (match.IsWon && PromoterMatchTable.Instance.GetPromoterMatchData(account.Get<PromoterMatchInfo>().MatchId) is { } row)
            foreach (var reward in PurseOf(account, row))
                account.Post("Mail_Promoter", reward);
        Rest(account);
    }

    static void Tell(Request request) => request.Tell("PROMOTERMATCH_INFO", request.Account.Get<PromoterMatchInfo>());

    static void BeginSearch(Account account)
    {
        var drawn = PromoterMatchTable.Instance.OpenPromoterMatch((int)account.Now.DayOfWeek, Chance.Next);
        if ((PromoterMatchTable.Instance.GetPromoterMatchData(drawn) ?? PromoterMatchTable.Items.Values.FirstOrDefault()) is not { } row)
            return;

        var match = account.Change<PromoterMatchInfo>();
        match.State = MatchState.Search;
        match.MatchId = row.Match_ID;
        match.MatchPlayCount = 0;
        match.MatchPlayTotalCount = row.ReadyMatch_Count;
        (match.EnemyMemberIdx, match.reward_id) = (0, row.Reward_PackageID);
    }

    static void Watch(Account account)
    {
        if (account.Get<PromoterMatchInfo>().State != MatchState.Search)
            return;

        var match = account.Change<PromoterMatchInfo>();
        if (++match.MatchPlayCount < match.MatchPlayTotalCount)
            return;

        var row = RowOf(account);
        var near = account.People.Near(StarpointRoad.FormOf(account) * row.OpponentTrophy_Adjust / 100, Choice);

        // Nobody meets his twin.
        near.RemoveAll(person => near.Count > 1 && person.Face == account.Get<Boxers>().Main?.Character_id);
        (match.State, match.EnemyMemberIdx, match.MatchLimitTime) = (MatchState.Complete, Chance.Pick(near).Number, account.Now.AddMinutes(row.Match_TimeLimit));
    }

    static void Rest(Account account)
    {
        var match = account.Change<PromoterMatchInfo>();
        (match.State, match.RematchWaitTime) = (MatchState.Wait, account.Now.AddMinutes(PromoterMatchTable.Instance.GetPromoterMatchData(match.MatchId)?.Rematch_WaitingTime ?? 0));
        Films.Forget(account, FilmPlace);
    }

    static PromoterMatchData RowOf(Account account) =>
        PromoterMatchTable.Instance.GetPromoterMatchData(account.Get<PromoterMatchInfo>().MatchId) ?? throw new Refusal(ExceptionCodes.IS_OVER, "The promoter has no such match any more");

    static Account FindOpponent(Request request)
    {
        var match = request.Account.Get<PromoterMatchInfo>();
        request.Require(match.State == MatchState.Complete, "No match is arranged", ExceptionCodes.IS_OVER);
        return request.Accounts.Find(match.EnemyMemberIdx) ?? throw new Refusal(ExceptionCodes.PLAYER_IS_GONE, "There is no such player any more");
    }

    /// <summary>Whoever has not the sponsor whom the match is for pays to get in.</summary>
    static void Start(Request request)
    {
        var (account, opponent, row) = (request.Account, FindOpponent(request), RowOf(request.Account));
        var sponsor = account.Get<Boxers>().Main?.equip_vipid ?? 0;
        account.Begin(MatchType.PROMOTER, opponent.MemberIdx);
        if (row.EntryTerms_Type != 0 && (sponsor != row.EntryTerms_Type || account.Get<PlayerVip>().GetLevel(sponsor) < row.EntryTerms_Value))
            account.PayForMatch(row.PassFee_Kind, row.PassFee_Value);
        Habits.Tell(request, opponent);
    }

    static void End(Request request)
    {
        var record = request.Get<PromotoMatchAnalytics>("MATCH_ANALYTICS");
        var (account, row) = (request.Account, RowOf(request.Account));
        account.Judge(request, record, MatchType.PROMOTER, record.EnemyMemberIdx);
        if (request.Accounts.Find(record.EnemyMemberIdx) is { } opponent)
            request.Log(record, eModeType.PROMOTER_MODE, opponent);
        MatchDeeds.Tell(account, record, MatchType.PROMOTER);

        request.Tell("PROMOTERMATCH_REWARD", record.isPlayerWin
            ? PurseOf(account, row).SelectMany(account.Award).ToList() : []);
        Rest(account);
    }

    /// <summary>Whoever watched the film before the match wins several times as much.</summary>
    static IEnumerable<RewardItem> PurseOf(Account account, PromoterMatchData row)
    {
        var times = Films.IsWatched(account, FilmPlace) ? AdTable.Instance.Get(FilmPlace)!.Times : 1;
        return (RewardTable.Instance.GetPackageItem(row.Reward_PackageID) ?? []).Select(reward => new RewardItem(reward) { VALUE = reward.VALUE * times });
    }

    static void RaisePurse(Request request)
    {
        request.Require(request.Account.Get<PromoterMatchInfo>().State == MatchState.Complete && !Films.IsWatched(request.Account, FilmPlace), "There is no purse to raise");
        Films.Use(request, FilmPlace);
    }
}
