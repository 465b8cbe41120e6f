using static Rules.Bosses.BossBattleTable;

namespace Server.Features.Bosses;

/// <summary>
/// Each boss of the events has his two weeks, then the next one comes. A player meets him with three boxers, a few times a day; practice is
/// free. Each fight fills a gauge with gifts, and the best of all fights gives him a rank, which pays at the end.
/// </summary>
public sealed class BossBattles : IFeature, IHappens, ISettlesMatches, IGivesMatchesBack
{
    const string Entry = "boss entry", Reward = "boss";

    /// <summary>So long everybody can read how good the best were.</summary>
    const int DaysOfRanking = 5;

    /// <summary>Way to the ring and his entrance, on a slow machine.</summary>
    internal const int SecondsBeforeBell = 60;

    /// <summary>A usual score at the first stage. It decides how far the people of the gym come.</summary>
    const double TypicalScore = 45;

    public MatchType Kind => MatchType.BOSS_BATTLE;

    static int Entries => (int)ConstantTable.Instance[ConstantsType.BossBattleEnterChanceMaxValue];

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.BossBattle.url_requestBossBattleInfo, TellEvent);
        table.On(ZRServiceAddress.BossBattle.url_requestBossBattleCharacterSequence, LineUp);
        table.On(ZRServiceAddress.BossBattle.url_requestBossBattleRankingInfo, TellRanking);
        table.On(ZRServiceAddress.BossBattle.url_requestBossBattleStart, Start);
        table.On(ZRServiceAddress.BossBattle.url_requestBossBattleResult, End);
    }

    public void AddGameData(Request request) => TellBosses(request);

    // ---- the two weeks ----

    public DateTime Next(Account account) => account.Get<BossRun>().Season is > 0 and var number ? account.EndOf(Calendar.Of(SeasonKind.Boss, number), Kind) : DateTime.MaxValue;

    /// <summary>His time is over: the rank pays, and the next boss finds nobody with points.</summary>
    public void Happen(Account account, DateTime due)
    {
        var run = account.Change<BossRun>();
        var season = Calendar.Of(SeasonKind.Boss, run.Season);
        if (run.Best > 0)
        {
            (run.LastSeason, run.LastBoss) = (run.Season, BossOf(account, season));
            var board = BoardOf(account, season, run.Best);
            (run.LastBest, run.LastRank, run.LastTotal) = (run.Best, board.Own.Rank, board.Total);
            if (BossBattleGifts.Of(BossBattleGifts.RanksOf(run.LastBoss), run.LastRank) is { } gift)
                account.Owe(Reward, season, RewardTable.Instance.GetPackageItem(gift.RewardPackageID) ?? []);
        }

        BossMissions.Close(account, run, BossOf(account, season));
        run.Season = 0;
        run.Boss = 0;
        run.Gauge = 0;
        run.Best = 0;
        run.Played = 0;
    }

    /// <summary>Whoever left has used his entry. What a victory was worth only its result would tell, so where that never came the entry comes back.</summary>
    public void Settle(Account account, RunningMatch match)
    {
        if (match.IsWon)
            account.GiveMatchBack(Kind);
    }

    /// <summary>Without a ticket it was one of the day's free entries.</summary>
    public void GiveBack(Account account, RunningMatch match)
    {
        if (!match.Fees.Exists(fee => fee.TYPE == RewardTypes.REWARD_BOSS_BATTLE_TICKET) && match.Start.Date == account.Now.Date && account.CountOf(Entry, Period.Day) > 0)
            account.Count(Entry, Period.Day, -1);
    }

    /// <summary>Whose weeks these are.</summary>
    public static int BossNow(Account account) => BossOf(account, SeasonOf(account));

    /// <summary>Those in which he has fought last until they are closed, also while their last fight goes on.</summary>
    static Season SeasonOf(Account account) =>
        account.Get<BossRun>().Season is > 0 and var number ? Calendar.Of(SeasonKind.Boss, number) : Calendar.At(SeasonKind.Boss, account.Now);

    /// <summary>They take turns.</summary>
    static int BossOf(Season season) =>
        BossBattleTable.Instance.GetBossBattleListDataDict().Values.OrderBy(boss => boss.Order).ToList() is { Count: > 0 } all ? all[season.RowOf(all.Count)].ID : 0;

    /// <summary>Whom the player has fought in these weeks, whoever has joined the others since.</summary>
    static int BossOf(Account account, Season season) => account.Get<BossRun>() switch
    {
        { Boss: > 0 } run when run.Season == season.Number => run.Boss,
        { LastBoss: > 0 } run when run.LastSeason == season.Number => run.LastBoss,
        _ => BossOf(season),
    };

    static Board BoardOf(Account account, Season season, int best) => Board.Of(account, season, best, TypicalScore);

    /// <summary>The weeks before, while their ranking stands.</summary>
    static Season? LastOf(Account account, Season season) =>
        account.Now < season.Start.AddDays(DaysOfRanking) && Calendar.Of(SeasonKind.Boss, season.Number - 1) is var last && BossOf(account, last) != BossOf(account, season) ? last : null;

    // ---- what the client sees ----

    static void TellBosses(Request request)
    {
        var (season, run) = (SeasonOf(request.Account), request.Account.Get<BossRun>());
        var boss = BossOf(request.Account, season);
        request.Tell("BOSS_BATTLE_INFO_LIST", BossBattleTable.Instance.GetBossBattleListDataDict().Keys.Select(id => id == boss ? InfoOf(request.Account, id)
            : new() { event_idx = id, best_score = id == run.LastBoss ? run.LastBest : 0 }).ToList());
        request.Tell("BOSS_BATTLE_SEASON", new BossBattleSeason
        {
            event_idx = boss, end_date = season.End, next_idx = BossOf(Calendar.Of(SeasonKind.Boss, season.Number + 1)),
            last_idx = LastOf(request.Account, season) is { } last ? BossOf(request.Account, last) : 0, stay_date = season.Start.AddDays(DaysOfRanking),
        });

        BossBattleInfo InfoOf(Account account, int id) => new()
        {
            event_idx = id, total_score = run.Gauge, best_score = run.Best, total_reward_score = run.Gauge, total_play_count = run.Played,
            today_play_count = Math.Max(0, Entries - account.CountOf(Entry, Period.Day)),
        };
    }

    static void TellLineUp(Request request) => request.Tell("BOSS_BATTLE_CHARACTER_INFO_LIST",
        request.Account.Get<BossRun>().Boxers.Select((id, place) => new BossBattleChacterInfo { character_sequence = place, character_id = id }).Where(one => one.character_id != 0).ToList());

    static void TellEvent(Request request)
    {
        request.NeedOpen("BossBattle");
        var account = request.Account;
        if (request.PayWhenRead(Reward))
            return;

        Propose(account);
        if (account.FindDue(Reward) is { } due)
        {
            request.Tell("BOSS_BATTLE_RANK_REWARD_LIST", due.Rewards);
            request.Tell("BOSS_BATTLE_RANK_REWARD_RANK", account.Get<BossRun>().LastRank);
            request.Tell("BOSS_BATTLE_RANK_REWARD_TOTAL", account.Get<BossRun>().LastTotal);
        }

        TellBosses(request);
        TellLineUp(request);
    }

    /// <summary>Of these weeks and, for some days, of those before.</summary>
    static void TellRanking(Request request)
    {
        var (season, run) = (SeasonOf(request.Account), request.Account.Get<BossRun>());
        var (own, best) = (new List<BossBattleRankingInfo>(), new List<BossBattleTopRankingInfo>());
        Add(season, run.Best);
        if (LastOf(request.Account, season) is { } last)
            Add(last, run.LastSeason == last.Number ? run.LastBest : 0);
        request.Tell("MY_RANK", own);
        request.Tell("BOSS_BATTLE_RANK_LIST", best);

        void Add(Season weeks, int points)
        {
            var (boss, board) = (BossOf(request.Account, weeks), BoardOf(request.Account, weeks, points));
            if (points > 0)
                own.Add(Fill(new BossBattleRankingInfo(), boss, board.Own));
            best.AddRange(board.Top(100).Where(place => place.Points > 0).Select(place => Fill(new BossBattleTopRankingInfo { total = board.Total }, boss, place)));
        }

        static T Fill<T>(T row, int boss, Place place) where T : BossBattleRankingInfo
        {
            row.event_idx = boss;
            row.rank = place.Rank;
            row.boss_battle_score = (int)place.Points;
            row.member_idx = place.Who.Number;
            (row.profile_img_url, row.member_name, row.nation_id, row.profile_frame_id, row.profile_nick_id) =
                (place.Who.Picture, place.Who.Name, place.Who.Country, place.Who.Frame, place.Who.Nick);
            return row;
        }
    }

    // ---- the line-up ----

    /// <summary>Whoever comes for the first time finds his first three boxers chosen. Somebody who joins later takes a place that is still empty.</summary>
    static void Propose(Account account)
    {
        var (own, chosen) = (account.Get<Boxers>(), account.Get<BossRun>().Boxers);
        var others = new Queue<int>(own.Presets.OrderByDescending(boxer => boxer.Main).Select(boxer => boxer.Character_id).Except(chosen));
        if (others.Count > 0 && (chosen.Count < Team || chosen.Contains(0)))
            account.Change<BossRun>().Boxers = [.. chosen.Concat(new int[Team]).Take(Team).Select(boxer => boxer == 0 && others.TryDequeue(out var next) ? next : boxer)];
    }

    /// <summary>A boxer who stands in another place changes places.</summary>
    static void LineUp(Request request)
    {
        var (account, boxer, place) = (request.Account, request.Int("CHARACTER_ID"), request.Int("CHARACTER_SEQUENCE", most: Team - 1));
        request.Require(account.Get<Boxers>().Find(boxer) != null, "This boxer is not the player's");
        var all = account.Change<BossRun>().Boxers;
        while (all.Count < Team)
            all.Add(0);
        if (all.IndexOf(boxer) is >= 0 and var old)
            all[old] = all[place];
        all[place] = boxer;
        TellLineUp(request);
    }

    // ---- a fight ----

    static void Start(Request request)
    {
        request.NeedOpen("BossBattle");
        var (account, boss, isPractice) = (request.Account, request.Int("EVENT_IDX", least: 1), request.Get("IS_PRACTICE_MODE", false));
        var stages = BossBattleTable.Instance.GetStageGroupDataList(boss) ?? [];
        request.Require(stages.Count > 0, "There is no such boss", ExceptionCodes.IS_OVER);
        request.Require(account.Get<BossRun>().Boxers is var team && team.Distinct().Count(id => account.Get<Boxers>().Find(id) != null) == Team, "Three boxers are needed");
        if (isPractice)
            return;

        var season = SeasonOf(account);
        if (boss != BossOf(account, season))
        {
            request.Tell("SEASON_OFF", true);
            return;
        }

        (account.Change<BossRun>().Season, account.Change<BossRun>().Boss) = (season.Number, boss);
        account.Begin(MatchType.BOSS_BATTLE, boss, seconds: stages[0].GameTime, boxer: team[0]);
        if (account.CountOf(Entry, Period.Day) < Entries)
            account.Count(Entry, Period.Day);
        else
            account.PayForMatch(RewardTypes.REWARD_BOSS_BATTLE_TICKET, (int)ConstantTable.Instance[ConstantsType.BossBattleEnterRequiredTicketCount]);
        request.Tell("WEALTH_DATA", account.Get<PlayerWealth>());
    }

    static void End(Request request)
    {
        var (record, boss) = (request.Get<BossBattleResultAnalytics>("BOSS_BATTLE_RESULT"), request.Int("EVENT_IDX", least: 1));
        var isPractice = request.Get("IS_PRACTICE_MODE", false);
        var score = BossScore.Of(request, record, boss);
        score.TellTo(request);
        if (!isPractice)
            Count(request, record, boss, score);
        TellBosses(request);
    }

    static void Count(Request request, BossBattleResultAnalytics record, int boss, BossScore score)
    {
        var account = request.Account;
        var bosses = BossBattleTable.Instance.GetStageGroupData(boss, record.STAGE)!.bossCharacterIDList.Count;
        account.End(request, BossScore.ClaimOf(record, MatchType.BOSS_BATTLE, boss) with { Standing = bosses - record.BOSS_DOWN_COUNT });

        // A fight that never came to its bell takes neither an entry nor a ticket.
        if (record.PLAY_TIME == 0)
        {
            if (account.SecondsOfMatch() < SecondsBeforeBell)
                account.GiveMatchBack(MatchType.BOSS_BATTLE);
            return;
        }

        account.Did(Deed.PlayMatch, 1, (int)MatchType.BOSS_BATTLE);
        account.Did(record.isPlayerWin ? Deed.WinMatch : Deed.LoseMatch, 1, (int)MatchType.BOSS_BATTLE);

        // His time ended long ago. What the fight has cost comes back.
        if (account.Get<BossRun>().Season == 0)
        {
            account.GiveMatchBack(MatchType.BOSS_BATTLE);
            request.Tell("SEASON_OFF", true);
            return;
        }

        var run = account.Change<BossRun>();
        var (before, gifts) = (run.Gauge, new List<RewardItem>());
        (run.Gauge, run.Best, run.Played) = (before + score.ToGauge, Math.Max(run.Best, score.Total), run.Played + 1);
        account.Score(SeasonOf(account), run.Best);
        if (record.isPlayerWin)
        {
            BossMissions.Note(request, run, boss, record.STAGE);
            account.Did(Deed.BeatBoss, record.STAGE, boss);
        }
        request.Tell("MISSION_PROGRESS", BossMissions.Of(account));
        foreach (var step in BossBattleGifts.StepsOf(boss).Where(step => step.RequiredTotalScore > before && step.RequiredTotalScore <= run.Gauge))
            foreach (var gift in RewardTable.Instance.GetPackageItem(step.RewardPackageID) ?? [])
            {
                account.AwardClosed(gift);
                gifts.Add(gift);
            }
        request.Tell("BOSS_BATTLE_SCORE_REWARD_LIST", gifts);
    }
}

/// <summary>A player in the two weeks of a boss.</summary>
public sealed class BossRun
{
    /// <summary>0 until he has fought him.</summary>
    [JsonAttrib] public int Season { get; set; }

    /// <summary>Who he is.</summary>
    [JsonAttrib] public int Boss { get; set; }

    /// <summary>Points towards the gifts.</summary>
    [JsonAttrib] public int Gauge { get; set; }
    [JsonAttrib] public int Best { get; set; }
    [JsonAttrib] public int Played { get; set; }

    /// <summary>In the order in which they fight; 0 for an empty place.</summary>
    [JsonAttrib] public List<int> Boxers { get; set; } = [];

    /// <summary>Tasks that a victory has fulfilled, and those that have paid.</summary>
    [JsonAttrib] public List<int> Done { get; set; } = [];
    [JsonAttrib] public List<int> Taken { get; set; } = [];

    /// <summary>So has what all tasks together pay.</summary>
    [JsonAttrib] public bool HasAll { get; set; }

    // Of the boss before, if the player has fought him.
    [JsonAttrib] public int LastSeason { get; set; }
    [JsonAttrib] public int LastBoss { get; set; }
    [JsonAttrib] public int LastBest { get; set; }
    [JsonAttrib] public int LastRank { get; set; }
    [JsonAttrib] public int LastTotal { get; set; }
}
