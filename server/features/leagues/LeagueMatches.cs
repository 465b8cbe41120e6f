namespace Server;

/// <summary>The league finds the player somebody about as good as he is, and they fight for star points.</summary>
public sealed class LeagueMatches : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On("ChallengerMatch/requestMatchPlayer", Search);
        table.On("ChallengerMatch/requestGameStart", Start);
        table.On("ChallengerMatch/requestGameResult", End);
    }

    /// <summary>Somebody else each time, as far as there are others.</summary>
    static void Search(Request request)
    {
        ComputerPlayers.MoveIn(request);
        var match = request.Account.Change<LeagueMatch>();
        var found = Enumerable.Range(0, 10).Select(_ => ComputerPlayers.AnyNear(request.Accounts, request.Account.Get<ProfileData>().Score)).OfType<Account>().ToList();
        var opponent = found.Find(other => other.MemberIdx != match.Opponent) ?? found.FirstOrDefault() ?? throw new Refusal(ExceptionCodes.ERROR, "Nobody is in the gym");
        (match.Opponent, match.IsRunning) = (opponent.MemberIdx, false);
        StarPointMatches.Present(request, opponent);
    }

    static void Start(Request request)
    {
        var match = request.Account.Change<LeagueMatch>();
        request.Require(match.Opponent != 0 && request.Get<long>("ENEMY_MEMBER_IDX") == match.Opponent, "The league has found somebody else");
        request.Account.Pay(RewardTypes.REWARD_AP, (long)ConstantTable.Instance.Get(ConstantsType.ChallengeMatchRequireAp));
        match.IsRunning = true;
        request.TellAccount();
    }

    static void End(Request request)
    {
        var record = request.Get<ChallengerMatchAnalytics>("MATCH_ANALYTICS");
        var match = request.Account.Change<LeagueMatch>();
        request.Require(match.IsRunning && record.EnemyMemberIdx == match.Opponent, "This match was never begun");
        MatchJudge.Check(request, record);
        match.IsRunning = false;
        StarPointMatches.End(request, record, request.Accounts.Find(match.Opponent) ?? throw new Refusal(ExceptionCodes.ERROR, "There is no such player any more"), eModeType.CHALLENGE_MODE);
    }
}

/// <summary>Whom the league found for a player, and whether they fight.</summary>
public sealed class LeagueMatch
{
    [JsonAttrib] public long Opponent { get; set; }
    [JsonAttrib] public bool IsRunning { get; set; }
}
