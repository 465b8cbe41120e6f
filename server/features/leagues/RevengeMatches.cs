namespace Server;

/// <summary>Regulars of the gym challenge a player's boxer from time to time. He finds it in his log, and may pay them back.</summary>
public sealed class RevengeMatches : IFeature
{
    /// <summary>So many come at most before he looks again.</summary>
    const int MostAtOnce = 3;

    static readonly TimeSpan FirstVisit = TimeSpan.FromMinutes(10), Between = TimeSpan.FromHours(3);

    public void AddTo(RequestTable table)
    {
        table.On("RevengeMatch/requestMatchLog", request => request.Tell("MATCH_LOG_DATA", Current(request)));
        table.On("RevengeMatch/requestRevengePlayer", request => StarPointMatches.Present(request, FindOpponent(request, FindChallenge(request))));
        table.On("RevengeMatch/requestGameStart", Start);
        table.On("RevengeMatch/requestGameResult", End);
    }

    public void AddGameData(Request request) => request.Tell("MATCH_LOG", Current(request));

    /// <summary>Lets in whoever came since the last look.</summary>
    static List<MatchLogItem> Current(Request request)
    {
        var log = request.Account.Change<ChallengeLog>();
        if (log.Next == default)
            log.Next = request.Now + FirstVisit;

        for (var come = 0; come < MostAtOnce && log.Next <= request.Now; come++, log.Next += Between)
        {
            if (ComputerPlayers.AnyNear(request.Accounts, request.Account.Get<ProfileData>().Score) is { } regular)
                log.Add(Defend(request.Account, regular, isFirst: log.LastNumber == 0), regular, log.Next);
        }
        if (log.Next <= request.Now)
            log.Next = request.Now + Between;
        return log.Matches;
    }

    /// <summary>The better one mostly wins. The first challenge is lost, so that there is something to pay back.</summary>
    static MatchLogItem Defend(Account account, Account regular, bool isFirst)
    {
        var chance = 0.5 + 0.08 * (account.Get<ProfileData>().Level - regular.Get<ProfileData>().Level);
        var seconds = (int)(ConstantTable.Instance.Get(ConstantsType.RoundCount) * ConstantTable.Instance.Get(ConstantsType.RoundTime));
        return new()
        {
            MODE_TYPE = eModeType.CHALLENGE_MODE, MATCH_TYPE = eMatchType.DEFEND_MATCH, PLAYED_ROUND_TIME = (short)Random.Shared.Next(seconds / 4, seconds + 1),
            WIN = !isFirst && Random.Shared.NextDouble() < Math.Clamp(chance, 0.1, 0.9),
        };
    }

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
        request.Account.Pay(RewardTypes.REWARD_AP, (long)ConstantTable.Instance.Get(ConstantsType.RevengeMatchRequireAp));
        request.Account.Change<ChallengeLog>().Running = match.MATCH_SN;
        request.TellAccount();
    }

    static void End(Request request)
    {
        var record = request.Get<RevengeMatchAnalytics>("MATCH_ANALYTICS");
        var log = request.Account.Change<ChallengeLog>();
        request.Require(log.Running != 0 && record.MatchSN == log.Running && log.Find(log.Running) != null, "This match was never begun");
        MatchJudge.Check(request, record);

        var match = log.Find(log.Running)!;
        log.Running = 0;
        StarPointMatches.End(request, record, FindOpponent(request, match), eModeType.REVENGE_MODE);
        match.IS_REVENGED |= record.isPlayerWin;
    }
}
