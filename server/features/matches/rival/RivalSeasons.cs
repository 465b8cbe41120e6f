namespace Server.Features.Matches.Rival;

/// <summary>
/// The rival league: a week in a group of ten who are about as good. The best cycle of matches counts. At the end the first three rise by a
/// grade, the last three fall.
/// </summary>
public sealed class RivalSeasons : IFeature, IHappens
{
    internal const string Part = "RivalLeague";
    const string Due = "rival";

    /// <summary>Stats at which the first grade is an even match, and how much more each further one asks for.</summary>
    const double FirstLevel = 32, Rise = 1.32;

    /// <summary>Whoever rises meets people who are hardly better than he is, or he would fall again each second week.</summary>
    const double LeastOfGrade = 0.85;

    /// <summary>Nor is the weakest of them far above him, when one lucky week has carried him past a grade.</summary>
    const double MostAboveForm = 1.1;

    /// <summary>What the people of the gym score: a match won and a match lost, and by how much each differs.</summary>
    const int Won = 640, Lost = 150, Spread = 220;

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.RivalMatch.url_requestRivalPrevReward, TellOfLast);
        table.On(ZRServiceAddress.RivalMatch.url_requestRivalMatchRankData, request =>
        {
            if (!Enter(request))
                return;
            request.Tell("RIVAL_PLAYER_DATA", request.Account.AsRival());
            request.Tell("RIVAL_RANK_DATA_LIST", BoardOf(request.Account));
        });
    }

    public void AddGameData(Request request)
    {
        CloseLast(request.Account);
        if (request.Account.Get<RivalRun>().IsOver)
            request.Account.Change<RivalRun>().IsOver = false;
        var season = Calendar.At(SeasonKind.Rival, request.Now);
        request.Tell("RIVAL_SCHEDULE", new LeagueSchedule { game_idx = season.Number, start_time = season.Start, end_time = season.End });
        request.Tell("RIVAL_PLAYER_DATA", request.Account.AsRival());
    }

    public DateTime Next(Account account) => account.Get<RivalRun>().Season is > 0 and var number
        ? account.EndOf(Calendar.Of(SeasonKind.Rival, number), MatchType.RIVAL_LEAGUE) : DateTime.MaxValue;

    public void Happen(Account account, DateTime due)
    {
        account.TakeToldVictory(MatchType.RIVAL_LEAGUE);
        Close(account);
    }

    /// <summary>A season that waits for the result of its last match ends at the latest when the player is back from it.</summary>
    static void CloseLast(Account account)
    {
        if (account.Get<RivalRun>().Season is var number && (number == 0 || number == Calendar.At(SeasonKind.Rival, account.Now).Number))
            return;

        account.LeaveMatch();
        Close(account);
    }

    /// <summary>The season is over: the group is as it stood in its last second. Whoever did not fight stays where he is.</summary>
    static void Close(Account account)
    {
        var run = account.Change<RivalRun>();
        var season = Calendar.Of(SeasonKind.Rival, run.Season);
        var board = run.BestScore > 0 ? account.In(season, _ => BoardOf(account)) : [];

        var (grade, score) = (run.Grade, run.BestScore);
        run.Leave();
        if (board.Count == 0)
            return;

        var rank = board.FindIndex(row => row.member_idx == account.MemberIdx) + 1;
        var reward = RivalLeagueTable.Instance.GetEndReward(grade, rank, score);

        // Whom the masters don't let in yet would have no league at all.
        var next = RivalLeagueTable.Instance.GetNextGrade(grade, score, rank);
        run.Grade = next == RivalLeagueTable.Instance.MasterGrade && !account.IsOpen(MasterSeasons.Part) ? grade : next;
        run.Last = new() { Season = season.Number, Grade = grade, Rank = rank, Reward = reward?.RivalLeagueEndRewardID ?? 0, Board = board };
        account.Owe(Due, season, [.. (reward?.Set_RewardPackageIDs ?? []).SelectMany(package => RewardTable.Instance.GetPackageItem(package) ?? [])]);
    }

    /// <summary>Stats that a grade asks for.</summary>
    internal static double LevelOf(int grade) => FirstLevel * Math.Pow(Rise, grade - 1);

    /// <summary>Leads the player into the season that runs. False when he still sees one that is over: he hears of it, and logs in again.</summary>
    internal static bool Enter(Request request)
    {
        request.NeedOpen(Part);
        CloseLast(request.Account);
        if (request.Account.Get<RivalRun>().IsOver)
        {
            request.Tell("CHANGE_WEEKIDX", true);
            return false;
        }

        if (request.Account.Get<RivalRun>().Season == 0)
            request.Account.Change<RivalRun>().Season = Calendar.At(SeasonKind.Rival, request.Now).Number;
        return true;
    }

    /// <summary>The player's group, the first place first.</summary>
    internal static List<RivalBoardInfo> BoardOf(Account account) => GroupOf(account).ConvertAll(place => new RivalBoardInfo
    {
        member_idx = place.Who.Number, USER_NAME = place.Who.Name, THUMBNAIL_URL = place.Who.Picture, COUNTRY = place.Who.Country, score = (int)place.Points,
        REPLY = place.Who.Greeting, profile_frame_id = place.Who.Frame, profile_nick_id = place.Who.Nick, user_target_id = TargetOf(place.Who.Number), bp = People.PowerOf(place.Who.StarPoints),
    });

    /// <summary>A number as a target: member numbers are too long for that.</summary>
    internal static int TargetOf(long member) => (int)(member % int.MaxValue);

    static List<Place> GroupOf(Account account)
    {
        var run = account.Get<RivalRun>();
        var season = Calendar.Of(SeasonKind.Rival, run.Season);
        var size = RivalLeagueTable.Instance.Get(run.Grade)?.GroupMemberMaxCnt ?? 10;
        var form = StarpointRoad.FormOf(account);
        var least = Math.Min(People.StarPointsOfLevel(LeastOfGrade * LevelOf(run.Grade)), MostAboveForm * form);
        return Board.Group(account, season, size, run.Grade, RivalMatches.MeetsGroup(account) ? Math.Max(form, least) : 0,
            () => account.People.Rivals(form, least), number => BestOf(number, season, account.Now));
    }

    /// <summary>The best cycle that one of the gym has fought by now. He fights one on each day on which he comes.</summary>
    internal static long BestOf(long number, Season season, DateTime now)
    {
        var best = 0L;
        for (var day = season.Start; day < season.End && day < now; day = day.AddDays(1))
        {
            if (People.MatchesBetween(number, day, now < day.AddDays(1) ? now : day.AddDays(1)) == 0)
                continue;

            var luck = Chance.Of("rival", number, day.Ticks);
            best = Math.Max(best, Enumerable.Range(0, 3).Sum(_ => (long)((luck.NextDouble() < 0.5 ? Won : Lost) + Spread * (luck.NextDouble() - 0.4))));
        }
        return Math.Max(0, best);
    }

    /// <summary>How the last season ended, as news until the player has read it.</summary>
    static void TellOfLast(Request request)
    {
        var last = request.Account.Get<RivalRun>().Last;
        if (request.PayWhenRead(Due))
        {
            if (last is { IsTold: false })
                NoteRead(request.Account, last);
            return;
        }

        request.Tell("IS_SHOW", last is { IsTold: false });
        request.Tell("RIVAL_PLAYER_DATA", request.Account.AsRival());
        if (last == null)
            return;

        request.Tell("PREV_RANKING", last.Board);
        request.Tell("MY_RANK", last.Rank);
        request.Tell("PREV_RIVAL", last.Grade);
        request.Tell("RIVAL_REWARDID", last.Reward);
    }

    static void NoteRead(Account account, RivalEnd last)
    {
        account.Change<RivalRun>().Last!.IsTold = true;
        if (account.Get<RivalRun>().Grade is var grade && grade > last.Grade)
            account.Did(Deed.RiseAmongRivals, grade);
        account.Did(Deed.EndRivalWeek, last.Rank);
    }
}

/// <summary>A player in the rival league.</summary>
public sealed class RivalRun
{
    /// <summary>0 while he is in none: he enters one when he comes to the league.</summary>
    [JsonAttrib] public int Season { get; set; }

    /// <summary>The season that the player sees has passed.</summary>
    [JsonAttrib] public bool IsOver { get; set; }
    [JsonAttrib] public int Grade { get; set; } = 1;

    /// <summary>The cycle that runs: its boxers, its matches, and how many were added to it.</summary>
    [JsonAttrib] public List<RivalLeagueCharacterInfo> Boxers { get; set; } = [];
    [JsonAttrib] public List<RivalLeagueBattleInfo> Matches { get; set; } = [];
    [JsonAttrib] public int Added { get; set; }

    /// <summary>Of the match that runs.</summary>
    [JsonAttrib] public int Fights { get; set; }

    /// <summary>The day on which the last free cycle began.</summary>
    [JsonAttrib] public DateTime FreeDay { get; set; }

    /// <summary>The best cycle of the season.</summary>
    [JsonAttrib] public List<RivalLeagueBattleInfo> Best { get; set; } = [];
    [JsonAttrib] public int BestScore { get; set; }
    [JsonAttrib] public RivalEnd? Last { get; set; }

    // Only in accounts of older versions: see OldAdvances.
    [JsonAttrib] public bool IsPaid { get; set; }
    [JsonAttrib] public int Waiting { get; set; }
    [JsonAttrib] public bool WasPaid { get; set; }
    [JsonAttrib] public int WasWaiting { get; set; }

    public int Wins => Matches.Count(match => match.win);

    public void BeginCycle() => (Boxers, Matches, Added) = ([], [], 0);

    /// <summary>The season is over for the player.</summary>
    public void Leave()
    {
        BeginCycle();
        Season = 0;
        IsOver = true;
        Best = [];
        BestScore = 0;
        Fights = 0;
        FreeDay = default;
    }
}

/// <summary>How a season ended for a player.</summary>
public sealed class RivalEnd
{
    [JsonAttrib] public int Season { get; set; }
    [JsonAttrib] public int Grade { get; set; }
    [JsonAttrib] public int Rank { get; set; }

    /// <summary>Row of what it paid; 0 for nothing.</summary>
    [JsonAttrib] public int Reward { get; set; }
    [JsonAttrib] public List<RivalBoardInfo> Board { get; set; } = [];
    [JsonAttrib] public bool IsTold { get; set; }
}
