namespace Server;

/// <summary>
/// Some tiers are left only by a series against people of the next one, each match with another boxer. It opens with the last point of the
/// tier. Whoever loses it falls back a little, if he is no member of the club, and whoever lets it pass gets another one with his next match.
/// </summary>
public sealed class LeagueUps : IFeature, ISettlesMatches, IHappens
{
    static readonly TimeSpan Term = TimeSpan.FromDays(3);

    /// <summary>A match that begins in the last minutes is fought to its end, and the next one can follow.</summary>
    static readonly TimeSpan LeastLeft = TimeSpan.FromHours(1);

    public MatchType Kind => MatchType.LEAGUEUP;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestLeagueUpInfo, request =>
        {
            LeaveLast(request.Account);
            TellAll(request);
        });
        table.On(ZRServiceAddress.url_requestLeagueUpMatchUserData, TellOpponents);
        table.On(ZRServiceAddress.url_requestLeagueUpMatchStart, Start);
        table.On(ZRServiceAddress.url_requestLeagueUpMatchResult, End);
        table.On(ZRServiceAddress.url_requestLeagueUpGiveUp, GiveUp);
    }

    public void AddGameData(Request request) => Tell(request);

    public DateTime Next(Account account) => account.Get<LeagueUpSeries>() is { Tier: > 0 } series ? series.Ends : DateTime.MaxValue;

    public void Happen(Account account, DateTime due)
    {
        account.TakeToldVictory(Kind);
        account.Change<LeagueUpSeries>().Tier = 0;
    }

    /// <summary>Whoever leaves has lost the match. The prizes of a victory that was told before come by letter.</summary>
    public void Settle(Account account, RunningMatch match)
    {
        if (account.Get<LeagueUpSeries>() is { Tier: > 0 and var tier } && TierTable.Instance.GetLeagueUpData(tier) is { } row)
            Count(account, row, match.IsWon, reward => account.Post("Mail_LeagueUp", reward));
    }

    /// <summary>Begins a series for a player who has come as far as his tier goes.</summary>
    internal static void Open(Account account)
    {
        var score = account.Get<ProfileData>().Score;
        if (account.Get<LeagueUpSeries>().Tier > 0 || score < LeagueStake.CapOf(score))
            return;

        var series = account.Change<LeagueUpSeries>();
        (series.Tier, series.Ends, series.Won) = (TierTable.Instance.GetMyTier((int)score), account.Now + Term, 0);
        series.Boxers.Clear();
        var row = TierTable.Instance.GetLeagueUpData(series.Tier)!;
        series.Opponents.Clear();
        for (var i = 0; i < row.MatchCnt; i++)
            series.Opponents.Add(account.People.Near(People.StarPointsOfPower(PowerAt(i)), row.MatchCnt).First(person => !series.Opponents.Contains(person.Number)).Number);

        // From match to match they get stronger.
        double PowerAt(int match) => row.TargetBP_Min + (row.TargetBP_Max - row.TargetBP_Min) * (match + 0.5) / row.MatchCnt;
    }

    /// <summary>The series that runs; nothing when there is none.</summary>
    internal static void Tell(Request request)
    {
        if (request.Account.Get<LeagueUpSeries>() is { Tier: > 0 } series)
            request.Tell("LEAGUEUP_INFO", new LeagueUpInfo { tier = series.Tier, expire_date = series.Ends, reward_top_tier = series.Rewarded, win_count = series.Won });
    }

    static void TellAll(Request request)
    {
        var profile = request.Account.Get<ProfileData>();
        Tell(request);
        request.Tell("LEAGUE_DATA", new DivisionRankingItem { MEMBER_IDX = profile.MemberIdx, SCORE = profile.Score, DIVISION = TierTable.Instance.GetMyTier((int)profile.Score) });
    }

    /// <summary>A match whose result was refused counts before anybody speaks of the next one: it would begin against the wrong opponent.</summary>
    static void LeaveLast(Account account)
    {
        if (account.Get<RunningMatch>().Kind == MatchType.LEAGUEUP)
            account.LeaveMatch();
    }

    /// <summary>All opponents, and how far the player came: a series goes on where it was left.</summary>
    static void TellOpponents(Request request)
    {
        LeaveLast(request.Account);
        var (series, row) = Running(request);
        request.Tell("GET_SCORE", row.Success_ChangeScore - (int)request.Account.Get<ProfileData>().Score);
        request.Tell("MATCH_DATA_LIST", series.Opponents.ConvertAll(number => request.Accounts.Find(number)!.ToOpponent()));
        request.Tell("PLAYED_CHARACTERS", series.Boxers);
        request.Tell("WIN_COUNT", series.Won);
    }

    static (LeagueUpSeries series, LeagueUpMatchInfoData row) Running(Request request)
    {
        var series = request.Account.Change<LeagueUpSeries>();
        var row = TierTable.Instance.GetLeagueUpData(series.Tier);
        request.Require(series.Tier > 0 && row != null, "No series runs", ExceptionCodes.IS_OVER);
        return (series, row!);
    }

    static void Start(Request request)
    {
        LeaveLast(request.Account);
        var (series, _) = Running(request);
        var (boxer, opponent) = (request.Int("CHARACTER_ID"), request.Get<long>("ENEMY_MEMBER_IDX"));
        request.Require(request.Int("ROUND") == series.Boxers.Count + 1 && series.Opponents.ElementAtOrDefault(series.Boxers.Count) == opponent, "It is another one's turn");
        request.Require(request.Account.Get<Boxers>().Presets.Exists(preset => preset.Character_id == boxer) && !series.Boxers.Contains(boxer), "This boxer can't fight now");
        request.Account.Begin(MatchType.LEAGUEUP, opponent, boxer: boxer);
        series.Fights = boxer;
        if (series.Ends < request.Now + LeastLeft)
            series.Ends = request.Now + LeastLeft;
        if (request.Accounts.Find(opponent) is { } other)
            Habits.Tell(request, other);
    }

    static void End(Request request)
    {
        var (series, row) = Running(request);
        var record = request.Get<ChallengerMatchAnalytics>("MATCH_ANALYTICS");
        var opponent = series.Opponents.ElementAtOrDefault(series.Boxers.Count);
        var result = request.Account.End(request, record, MatchType.LEAGUEUP, opponent, request.Accounts.Find(opponent)?.Get<ProfileData>().Level ?? 1);
        var before = request.Account.Get<ProfileData>().Score;
        var isDecided = Count(request.Account, row, record.isPlayerWin, reward => request.Account.Award(reward));

        request.Tell("MATCH_RESULT", result);
        request.Tell("PLAY_ABLE", !isDecided);
        if (isDecided)
        {
            var now = request.Account.Get<ProfileData>().Score;
            request.Tell("LEAGUEUP", now > before);
            request.Tell("GET_SCORE", now - before);
        }
        TellAll(request);
    }

    static void GiveUp(Request request)
    {
        Close(request.Account, Running(request).row, isWon: false, _ => { });
        TellAll(request);
    }

    /// <summary>Adds a match, and answers whether the series is decided.</summary>
    static bool Count(Account account, LeagueUpMatchInfoData row, bool isWon, Action<RewardItem> give)
    {
        var series = account.Change<LeagueUpSeries>();
        series.Boxers.Add(series.Fights);
        series.Won += isWon ? 1 : 0;
        var isLeagueUp = series.Won >= row.RequiredWinCnt;
        if (!isLeagueUp && series.Boxers.Count - series.Won <= row.MatchCnt - row.RequiredWinCnt)
            return false;

        Close(account, row, isLeagueUp, give);
        return true;
    }

    /// <summary>A victory pays once for each tier.</summary>
    static void Close(Account account, LeagueUpMatchInfoData row, bool isWon, Action<RewardItem> give)
    {
        var series = account.Change<LeagueUpSeries>();
        series.Tier = 0;
        var profile = account.Change<ProfileData>();
        if (!isWon)
        {
            if (Subscriptions.BenefitOf(account, eSubscriptionBenefitType.PREVENTION_LEAGUE_DEGRADE) == 0)
                profile.Score = DivisionLeagueTable.Instance.GetProtectScore(StarpointRoad.BestOf(account), profile.Score - row.Fail_DecreaseScore);
            return;
        }

        var gained = row.Success_ChangeScore - profile.Score;
        profile.Score = row.Success_ChangeScore;
        if (gained > 0)
            account.Did(Deed.GainStarPoints, gained, (int)MatchType.CHALLENGER);
        account.Did(Deed.ReachStarPoints, profile.Score);
        var tier = TierTable.Instance.GetMyTier(row.Success_ChangeScore);
        account.Did(Deed.WinLeagueUp, tier);
        account.Did(Deed.ReachDivision, tier);
        if (series.Rewarded >= tier)
            return;

        series.Rewarded = tier;
        foreach (var reward in new[] { row.Success_Reward_1, row.Success_Reward_2, row.Success_Reward_3 }.SelectMany(package => RewardTable.Instance.GetPackageItem(package) ?? []))
            give(reward);
    }
}

/// <summary>How far a player is in the series that leads out of his tier.</summary>
public sealed class LeagueUpSeries
{
    /// <summary>0 while none runs.</summary>
    [JsonAttrib] public int Tier { get; set; }
    [JsonAttrib] public DateTime Ends { get; set; }

    /// <summary>One for each match.</summary>
    [JsonAttrib] public List<long> Opponents { get; set; } = [];

    /// <summary>Those of the player who have fought.</summary>
    [JsonAttrib] public List<int> Boxers { get; set; } = [];

    /// <summary>The one who fights.</summary>
    [JsonAttrib] public int Fights { get; set; }
    [JsonAttrib] public int Won { get; set; }

    /// <summary>The highest tier for which the player was rewarded.</summary>
    [JsonAttrib] public int Rewarded { get; set; }
}
