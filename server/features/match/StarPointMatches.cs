namespace Server;

/// <summary>What the matches have in common in which star points are at stake.</summary>
static class StarPointMatches
{
    /// <summary>Shows the player whom he meets, and what a win brings.</summary>
    public static void Present(Request request, Account opponent)
    {
        var profile = opponent.ToOpponent();
        profile.AcquirableLeaderScore = PointsFor(request.Account, opponent);
        request.Tell("PICKED_NPC_DATA", profile);
    }

    /// <summary>Pays for the match, moves the player in his group, and writes it into his log.</summary>
    public static void End(Request request, ChallengerMatchAnalytics record, Account opponent, eModeType mode)
    {
        var account = request.Account;
        var points = record.isPlayerWin ? PointsFor(account, opponent) : mode == eModeType.CHALLENGE_MODE ? -LossOf(account) : 0;
        var result = MatchJudge.Pay(request, record, opponent.Get<ProfileData>().Level);
        account.Change<ProfileData>().Score += points;
        if (record.isPlayerWin)
            TimeBoxes.AddWin(request);
        account.Change<ChallengeLog>().Add(new()
        {
            MODE_TYPE = mode, MATCH_TYPE = eMatchType.ATTACK_MATCH, WIN = record.isPlayerWin, LEADER_SCORE = (short)points, PLAYED_ROUND_TIME = (short)record.PlayedRoundTime,
        }, opponent, request.Now);

        request.Tell("MATCH_RESULT", result);
        request.Tell("CHANGED_DIVISION_SCORE", points);
        request.Tell("CURRENT_DIVISION_RANKING", Divisions.GroupOf(request));
        request.Tell("PLAY_LOG_LIST", new[] { account.Change<PlayRecord>().Count(CounterOf(mode, record.isPlayerWin)) });
        request.TellAccount();
    }

    /// <summary>Whoever stands higher brings more.</summary>
    static int PointsFor(Account account, Account opponent)
    {
        var own = (int)account.Get<ProfileData>().Score;
        return Math.Max(1, (int)CommonLogicFunc.CalcPCWinLeaderScore_old(own, (int)opponent.Get<ProfileData>().Score, TierTable.Instance.GetTierWinBoost(own), eModeType.CHALLENGE_MODE));
    }

    /// <summary>Little for beginners, and never more than there is.</summary>
    static int LossOf(Account account)
    {
        var own = (int)account.Get<ProfileData>().Score;
        return Math.Min(own, (int)(ConstantTable.Instance.Get(ConstantsType.BaseTrophy) * TierTable.Instance.GetTierLoseBoost(own)));
    }

    static PlayLogType CounterOf(eModeType mode, bool isWin) => (mode, isWin) switch
    {
        (eModeType.REVENGE_MODE, true) => PlayLogType.RevengeMatchWinCount,
        (eModeType.REVENGE_MODE, false) => PlayLogType.RevengeMatchLoseCount,
        (_, true) => PlayLogType.ChallengerMatchWinCount,
        _ => PlayLogType.ChallengerMatchLoseCount,
    };
}
