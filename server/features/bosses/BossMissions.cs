namespace Server.Features.Bosses;

/// <summary>Each stage of a boss has a task for whoever beats him. They pay what the tasks of event modes pay, while his weeks last.</summary>
static class BossMissions
{
    const string Letter = "Mail_EventMode";

    /// <summary>What a victory has fulfilled, as the client saw it.</summary>
    public static void Note(Request request, BossRun run, int boss, int stage)
    {
        var tasks = request.Get("MISSION_LIST", new List<int>());
        EventModes.NoteTasks(request.Account, run.Done, RowsOf(boss).Where(row => row.EventMode_Mission_SubCondition == stage && tasks.Contains(row.EventMode_Mission_ID)));
    }

    /// <summary>Of the boss whom the player has fought in these weeks.</summary>
    public static List<EventMode_MissionRewardProgress> Of(Account account)
    {
        var (run, boss) = (account.Get<BossRun>(), BossBattles.BossNow(account));
        return run.Season == 0 ? [] :
        [
            .. RowsOf(boss).Where(row => run.Done.Contains(row.EventMode_Mission_ID)).Select(row => new EventMode_MissionRewardProgress
            {
                member_idx = account.MemberIdx, event_uid = boss, mission_id = row.EventMode_Mission_ID, is_rewarded = run.Taken.Contains(row.EventMode_Mission_ID),
                play_count = run.Played,
            }),
        ];
    }

    /// <summary>The boss whose tasks together have paid.</summary>
    public static IEnumerable<int> PaidTogether(Account account) => account.Get<BossRun>().HasAll ? [BossBattles.BossNow(account)] : [];

    /// <summary>The player takes what a task pays. False when he asks for no boss.</summary>
    public static bool Pay(Request request)
    {
        if (!IsOfBoss(request, out var boss, out var run))
            return false;

        var id = request.Int("MISSION_ID");
        var row = RowsOf(boss).FirstOrDefault(row => row.EventMode_Mission_ID == id);
        request.Require(row != null && run.Done.Contains(id) && !run.Taken.Contains(id), "This task is not done, or was paid", ExceptionCodes.ACHIEVEMENT_NOT_NOW);
        run.Taken.Add(id);
        Give(request, row!.Reward_Package_ID);
        request.Tell("MISSION_PROGRESS", Of(request.Account));
        return true;
    }

    /// <summary>The same for all tasks together.</summary>
    public static bool PayAll(Request request)
    {
        if (!IsOfBoss(request, out var boss, out var run))
            return false;

        request.Require(!run.HasAll && HasTakenAll(run, boss), "Some task is left, or all was paid", ExceptionCodes.ACHIEVEMENT_NOT_NOW);
        run.HasAll = true;
        Give(request, GiftOfAll(boss));
        request.Tell("EVENTMODE_ALL_MISSION_COMPLETE_REWARD_LIST", new List<int> { boss });
        return true;
    }

    /// <summary>What was fulfilled and not taken comes by letter.</summary>
    public static void Close(Account account, BossRun run, int boss)
    {
        var left = RowsOf(boss).Where(row => run.Done.Contains(row.EventMode_Mission_ID) && !run.Taken.Contains(row.EventMode_Mission_ID)).ToList();
        run.Taken.AddRange(left.Select(row => row.EventMode_Mission_ID));
        PassTimes.Send(account, Letter, left.Select(row => row.Reward_Package_ID).Concat(!run.HasAll && HasTakenAll(run, boss) ? [GiftOfAll(boss)] : []));
        (run.Done, run.Taken, run.HasAll) = ([], [], false);
    }

    static IEnumerable<EventModeMissionData> RowsOf(int boss) =>
        EventModeTable.Instance.GetEventModeMissionListByGroupID(BossBattleTable.Instance.GetBossBattleListDataDict().GetValueOrDefault(boss)?.EventMode_Mission_GroupID ?? 0);

    static int GiftOfAll(int boss) => BossBattleTable.Instance.GetBossBattleListDataDict()[boss].AllMissionComplete_Reward_PackageID;

    static bool HasTakenAll(BossRun run, int boss) => RowsOf(boss).ToList() is { Count: > 0 } all && all.TrueForAll(row => run.Taken.Contains(row.EventMode_Mission_ID));

    static bool IsOfBoss(Request request, out int boss, out BossRun run)
    {
        boss = request.Int("EVENT_MODE_INDEX");
        run = request.Account.Change<BossRun>();
        if (!BossBattleTable.Instance.GetBossBattleListDataDict().ContainsKey(boss))
            return false;

        request.Require(boss == BossBattles.BossNow(request.Account), "His weeks are over", ExceptionCodes.MATCH_LEAGUE_RESET);
        return true;
    }

    static void Give(Request request, int package)
    {
        foreach (var reward in RewardTable.Instance.GetPackageItem(package) ?? [])
            request.Account.AwardClosed(reward);
    }
}
