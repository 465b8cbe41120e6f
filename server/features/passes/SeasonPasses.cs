namespace Server;

/// <summary>
/// The season pass: what it asks for brings points at once, and its levels have gifts. For a while after its end the player may still take
/// what he has earned; then the rest comes by letter.
/// </summary>
public sealed class SeasonPasses : IFeature, IHearsDeeds, IHappens
{
    const string Letter = "Mail_Pass", LastLetter = "Mail_PassOver";

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.SeasonPass.url_requestSeasonPassLevelup, Skip);
        table.On(ZRServiceAddress.SeasonPass.url_requestReceiveSeasonPassReward, Take);
    }

    /// <summary>The training pass is one of the list, too.</summary>
    public void AddGameData(Request request)
    {
        var account = request.Account;
        var runs = account.Get<SeasonPassRuns>().Runs;
        // Another pass in the table changes whose turn it is, but not what the player has begun.
        request.Tell("SEASONPASS_LIST", runs.Select(run => SeasonPassTable.Instance.GetSeasonPassList(run.PassId)?.At(SeasonOf(run).Start, SeasonOf(run).End))
            .Append(MissionPasses.PassOf(account)).OfType<SeasonPassList>().ToList());
        request.Tell("SEASONPASS_STATUS_LIST", StatesOf(account));
        request.Tell("SEASONPASS_PROGRESS_LIST", runs.SelectMany(run => ProgressOf(account, run)).ToList());
        TellTickets(request);
    }

    public void AddChanges(Request request)
    {
        if (request.Account.HasChanged<SeasonPassRuns>())
            request.Tell("SEASONPASS_STATUS_LIST", StatesOf(request.Account));
    }

    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        var moved = Goals.SeasonPassesOf(deed, detail).ToHashSet();
        if (moved.Count > 0 && account.Get<SeasonPassRuns>().Runs is [.., var run]
            && moved.Contains((SeasonPassType)(SeasonPassTable.Instance.GetSeasonPassList(run.PassId)?.SeasonPassType ?? 0)))
            account.Change<SeasonPassRuns>().Runs[^1].Points += (int)Goals.WorthOf(deed, amount);
    }

    public DateTime Next(Account account) => account.Get<SeasonPassRuns>().Runs switch
    {
        [] => PassTimes.At(SeasonKind.SeasonPass, account.Now) == null ? DateTime.MaxValue : DateTime.MinValue,
        [var only] => account.EndOf(SeasonOf(only)),
        [var old, ..] => PassTimes.EndOfStay(SeasonOf(old)),
    };

    public void Happen(Account account, DateTime due)
    {
        var runs = account.Change<SeasonPassRuns>().Runs;
        var season = Calendar.At(SeasonKind.SeasonPass, account.Now);
        var next = runs.Exists(run => run.Season == season.Number) ? null : new SeasonPassRun { Season = season.Number, PassId = PassTimes.Of(season)?.SeasonPassID ?? 0 };

        // Once the table has grown, a pass may follow itself. Gifts and tickets know it by its number, so the old one doesn't stay beside the new one.
        foreach (var over in runs.FindAll(run => PassTimes.EndOfStay(SeasonOf(run)) <= account.Now || run.PassId == next?.PassId))
        {
            PassTimes.Send(account, LastLetter, over.TakeAll());
            runs.Remove(over);
        }

        if (next == null)
            return;
        runs.Add(next);
        if (next.PassId > 0 && account.Get<SeasonPassRuns>().SpareTickets > 0)
        {
            next.HasTicket = true;
            account.Change<SeasonPassRuns>().SpareTickets--;
        }
    }

    public static void Open(Request request, int pass)
    {
        // Whoever pays in the last moment gets the pass of which he has earned something.
        var runs = request.Account.Change<SeasonPassRuns>().Runs;
        var run = runs.Find(run => run.PassId == pass) ?? runs[^1];
        if (run.HasTicket)
            request.Account.Change<SeasonPassRuns>().SpareTickets++;
        run.HasTicket = true;
        TellTickets(request);
    }

    static void TellTickets(Request request) => request.Tell("SEASONPASS_PURCHASE_LIST", request.Account.Get<SeasonPassRuns>().Runs.Where(run => run.HasTicket).Select(run => new SeasonPassPurchaseInfo
    {
        member_idx = request.Account.MemberIdx, pass_id = run.PassId, start_date = SeasonOf(run).Start, end_date = SeasonOf(run).End,
    }).ToList());

    /// <summary>Points for one more level. What the player has within his level he keeps.</summary>
    static void Skip(Request request)
    {
        var run = Running(request.Account) is { } running && running.PassId == request.Int("PASS_ID")
            ? request.Account.Change<SeasonPassRuns>().Runs.Find(one => one.Season == running.Season)! : throw new Refusal(ExceptionCodes.SEASON_PASS_GONE, "This pass does not run");
        var row = run.Rows.ElementAtOrDefault(run.Level - 1);
        request.Require(row is { SkipLevelPrice: > 0, SkipLevelPriceSwitch: true } && run.Level < run.Rows.Count && request.Int("CURRENT_PASS_LEVEL") == run.Level,
            "This level can't be skipped now", ExceptionCodes.ACHIEVEMENT_NOT_NOW);
        request.Account.Pay(GameCustomTable.Instance.GetSeasonPassSkipLevelPaymentType(), row!.SkipLevelPrice);
        run.Points += row.RequiredPoint;
        request.Tell("SEASONPASS_STATUS", StateOf(request.Account, run));
    }

    static void Take(Request request)
    {
        var (pass, level, isFree) = (request.Int("PASS_ID"), request.Int("REWARD_PASS_LEVEL", 1), request.Get<bool>("IS_FREE_REWARD"));
        var run = request.Account.Change<SeasonPassRuns>().Runs.Find(run => run.PassId == pass) ?? throw new Refusal(ExceptionCodes.SEASON_PASS_GONE, "This pass is over");
        request.Require(run.CanTake(level, isFree), "This gift is not reached, or was taken", ExceptionCodes.ACHIEVEMENT_NOT_NOW);
        PassTimes.Send(request.Account, Letter, [run.Take(level, isFree)]);
        request.Tell("SEASONPASS_REWARD_PROGRESS", ProgressOf(request.Account, run));
    }

    static SeasonPassRun? Running(Account account) => account.Get<SeasonPassRuns>().Runs.Find(run => SeasonOf(run).IsOn(account.Now));

    static Season SeasonOf(SeasonPassRun run) => Calendar.Of(SeasonKind.SeasonPass, run.Season);

    static List<SeasonPassMemberInfo> StatesOf(Account account) => account.Get<SeasonPassRuns>().Runs.ConvertAll(run => StateOf(account, run));

    static SeasonPassMemberInfo StateOf(Account account, SeasonPassRun run) => new() { member_idx = account.MemberIdx, pass_id = run.PassId, pass_level = run.Level, pass_exp = run.PointsInLevel };

    static List<SeasonPassRewardProgress> ProgressOf(Account account, SeasonPassRun run) => SeasonPassTable.Instance.GetRewardProgress(run.Free, run.Paid, account.MemberIdx, run.PassId);
}

/// <summary>The season pass that runs, and before it the one whose gifts can still be taken.</summary>
public sealed class SeasonPassRuns
{
    [JsonAttrib] public List<SeasonPassRun> Runs { get; set; } = [];

    /// <summary>Paid for while the pass had one already, since a payment came late. Each opens a pass to come.</summary>
    [JsonAttrib] public int SpareTickets { get; set; }
}

public sealed class SeasonPassRun
{
    [JsonAttrib] public int Season { get; set; }
    [JsonAttrib] public int PassId { get; set; }

    /// <summary>Since the beginning of the pass.</summary>
    [JsonAttrib] public int Points { get; set; }
    [JsonAttrib] public bool HasTicket { get; set; }

    /// <summary>Gifts that were taken: bit n - 1 stands for level n.</summary>
    [JsonAttrib] public long Free { get; set; }
    [JsonAttrib] public long Paid { get; set; }

    public List<SeasonPassData> Rows => SeasonPassTable.Instance.GetSeasonPassDataList(PassId) ?? [];

    /// <summary>From 1. What the last level asks for nobody needs.</summary>
    public int Level
    {
        get
        {
            var left = Points;
            return Rows.SkipLast(1).TakeWhile(row => (left -= row.RequiredPoint) >= 0).Count() + 1;
        }
    }

    public int PointsInLevel => Points - Rows.Take(Level - 1).Sum(row => row.RequiredPoint);

    public bool CanTake(int level, bool isFree) => level <= Level && (isFree || HasTicket) && ((isFree ? Free : Paid) & 1L << level - 1) == 0
        && SeasonPassTable.Instance.GetRewardPackageID(PassId, level, isFree) > 0;

    /// <summary>Answers the package.</summary>
    public int Take(int level, bool isFree)
    {
        if (isFree)
            Free |= 1L << level - 1;
        else
            Paid |= 1L << level - 1;
        return SeasonPassTable.Instance.GetRewardPackageID(PassId, level, isFree);
    }

    public List<int> TakeAll() =>
        [.. from level in Enumerable.Range(1, Level) from isFree in new[] { true, false } where CanTake(level, isFree) select Take(level, isFree)];
}
