namespace Server;

/// <summary>People of the gym challenge a player's boxer from time to time. He finds it in his log, and may pay them back.</summary>
public sealed class RevengeMatches : IFeature, IHappens
{
    /// <summary>So many come at most before he is back.</summary>
    const int MostAtOnce = 3;

    /// <summary>What the form of a sparring partner adds to the chance of beating them.</summary>
    const double FormHelps = 0.1;

    static readonly TimeSpan FirstVisit = TimeSpan.FromMinutes(10), Between = TimeSpan.FromHours(3);

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestChallengerMatchLog, Tell("MATCH_LOG_DATA"));
        table.On(ZRServiceAddress.url_requestRevengePlayer, request => StarPointMatches.Present(request, FindOpponent(request, FindChallenge(request))));
        table.On(ZRServiceAddress.url_requestRevengeStart, Start);
        table.On(ZRServiceAddress.url_requestRevengeResult, End);
    }

    public void AddGameData(Request request) => Tell("MATCH_LOG")(request);

    public DateTime Next(Account account) => account.Get<ChallengeLog>() is { Next.Ticks: > 0, Came: < MostAtOnce } log ? log.Next : DateTime.MaxValue;

    /// <summary>The better one mostly wins. The first challenge is lost, so that there is something to pay back.</summary>
    public void Happen(Account account, DateTime due)
    {
        var log = account.Change<ChallengeLog>();
        var challenger = Chance.Pick(account.People.Near(account.Get<ProfileData>().Score, 10));
        var chance = 0.5 + 0.08 * (account.Get<ProfileData>().Level - challenger.Level);

        // A sparring partner among the staff taught him to dodge.
        if (StaffMembers.IsActive(account, StaffOptionType.IncreaseDefenceEvasion))
            chance += ConstantTable.Instance.Get(ConstantsType.StaffIncreaseDefenceEvasionValue) / 100;
        if (Sparring.IsReadyForOthers(account))
            chance += FormHelps;

        var seconds = (int)(ConstantTable.Instance.Get(ConstantsType.RoundCount) * ConstantTable.Instance.Get(ConstantsType.RoundTime));
        log.Add(new()
        {
            MODE_TYPE = eModeType.CHALLENGE_MODE, MATCH_TYPE = eMatchType.DEFEND_MATCH, PLAYED_ROUND_TIME = (short)Chance.Next(seconds / 4, seconds + 1),
            WIN = log.LastNumber > 0 && Chance.Hits(Math.Clamp(chance, 0.1, 0.9)),
        }, challenger, due);
        (log.Next, log.Came) = (due + Between, log.Came + 1);
    }

    /// <summary>He has seen them; others may come.</summary>
    static Handler Tell(string key) => request =>
    {
        var log = request.Account.Change<ChallengeLog>();
        if (log.Next == default)
            log.Next = request.Now + FirstVisit;
        else if (log.Came == MostAtOnce)
            log.Next = request.Now + Between;
        log.Came = 0;
        request.Tell(key, request.WithReplays(log.Matches));
        };

    static MatchLogItem FindChallenge(Request request)
    {
        var match = request.Account.Get<ChallengeLog>().Find(request.Get<long>("MATCH_SN"));
        request.Require(match is { MATCH_TYPE: eMatchType.DEFEND_MATCH, CanRevenge: true }, "There is nothing to pay back");
        return match!;
    }

    static Account FindOpponent(Request request, MatchLogItem match) =>
        request.Accounts.Find(match.TARGET_MEMBER_IDX) ?? throw new Refusal(ExceptionCodes.ERROR, "There is no such player any more");

    static void Start(Request request)
    {
        var match = FindChallenge(request);
        request.Account.Begin(MatchType.REVENGE, match.MATCH_SN, (long)ConstantTable.Instance.Get(ConstantsType.RevengeMatchRequireAp));
        request.TellAccount();
    }

    static void End(Request request)
    {
        var record = request.Get<RevengeMatchAnalytics>("MATCH_ANALYTICS");
        var match = request.Account.Change<ChallengeLog>().Find(record.MatchSN);
        StarPointMatches.End(request, record, MatchType.REVENGE, record.MatchSN, request.Accounts.Find(match?.TARGET_MEMBER_IDX ?? 0));
        match!.IS_REVENGED |= record.isPlayerWin;
    }
}
