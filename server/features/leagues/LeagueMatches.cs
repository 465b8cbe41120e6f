namespace Server;

/// <summary>The league finds the player somebody about as good as he is, and they fight for star points.</summary>
public sealed class LeagueMatches : IFeature, ISettlesMatches
{
    /// <summary>One of so many who are nearest.</summary>
    const int Choice = 12;

    /// <summary>After so many defeats in a row somebody weaker comes.</summary>
    const int Streak = 3;

    /// <summary>His share of the player's star points.</summary>
    const double Weaker = 0.85;

    public MatchType Kind => MatchType.CHALLENGER;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestMatchPlayer, Search);
        table.On(ZRServiceAddress.url_ChallengerMatchStart, Start);
        table.On(ZRServiceAddress.url_ChallengerMatchResult, End);
    }

    /// <summary>Whoever leaves has lost.</summary>
    public void Settle(Account account, RunningMatch match)
    {
        Remember(account, match.IsWon);
        if (account.Home.Find(match.Opponent) is { } opponent)
            account.Change<ProfileData>().Score += match.IsWon ? StarPointMatches.PointsFor(account, opponent) : -StarPointMatches.LossOf(account);
    }

    /// <summary>Somebody else each time.</summary>
    static void Search(Request request)
    {
        var search = request.Account.Change<LeagueSearch>();
        var score = (long)(request.Account.Get<ProfileData>().Score * (search.Defeats >= Streak ? Weaker : 1));
        search.Found = Chance.Pick(request.People.Near(score, Choice).FindAll(person => person.Number != search.Found)).Number;
        StarPointMatches.Present(request, request.Accounts.Find(search.Found)!);
    }

    static void Start(Request request)
    {
        var found = request.Account.Get<LeagueSearch>().Found;
        request.Require(found != 0 && request.Get<long>("ENEMY_MEMBER_IDX") == found, "The league has found somebody else");
        request.Account.Begin(MatchType.CHALLENGER, found, (long)ConstantTable.Instance.Get(ConstantsType.ChallengeMatchRequireAp));
        request.TellAccount();
    }

    static void End(Request request)
    {
        var record = request.Get<ChallengerMatchAnalytics>("MATCH_ANALYTICS");
        StarPointMatches.End(request, record, MatchType.CHALLENGER, record.EnemyMemberIdx, request.Accounts.Find(record.EnemyMemberIdx));
        Remember(request.Account, record.isPlayerWin);
    }

    static void Remember(Account account, bool isWon)
    {
        var search = account.Change<LeagueSearch>();
        search.Defeats = isWon ? 0 : search.Defeats + 1;
    }
}

/// <summary>Whom the league looks for.</summary>
public sealed class LeagueSearch
{
    /// <summary>The last one; 0 for nobody.</summary>
    [JsonAttrib] public long Found { get; set; }

    /// <summary>The player's defeats since his last win.</summary>
    [JsonAttrib] public int Defeats { get; set; }
}
