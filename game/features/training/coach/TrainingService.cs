namespace Game.Features.Training.Coach;

/// <summary>Requests about the lessons of the coach. Each answer brings how he stands now.</summary>
public sealed class TrainingService : ServiceBase
{
    public static void RequestCoachList(Action<QuorinsResult, List<CoachStatus>?> done) => Ask(ZRServiceAddress.url_requestCoachList, Body(), "COACH_LIST", done);

    public static void RequestTrainingWorkStart(int coach_id, int taskValue, bool isCash, int task_Count, int ad, Action<QuorinsResult, CoachStatus?> done)
    {
        var body = Body(("COACH_ID", coach_id), ("TASK_TYPE", (int)eTaskType.WORK_ON_STAT_UP), ("TASK_VALUE", taskValue), ("TASK_COUNT", task_Count), ("PRICE_IS_CASH", isCash));
        AdService.Set(body, ad == 0 ? null : ad);
        Ask(ZRServiceAddress.url_requestTrainingStart, body, "COACH_STATUS", done);
    }

    public static void RequestEmployCoach(int coach_id, bool isCash, Action<QuorinsResult, CoachStatus?> done) =>
        Ask(isCash ? ZRServiceAddress.url_requestEmployCoachByStar : ZRServiceAddress.url_requestEmployCoach, Body(("COACH_ID", coach_id)), "EMPLOYED_COACH", done);

    /// <summary>Takes what a lesson for a stat has brought.</summary>
    public static void RequestTrainingWorkRelease(int coach_id, Action<QuorinsResult, CoachStatus?> done) =>
        Ask(ZRServiceAddress.url_requestWorkRelease, Body(("COACH_ID", coach_id), ("WORK_DONE_TYPE", (int)eWorkDoneType.GOLD)), TakeStat(done));

    /// <summary>The next level of a stat, without a lesson.</summary>
    public static void RequestPurchaseStat(int coach_id, StatType stat_id, Action<QuorinsResult, CoachStatus?> done) =>
        Ask(ZRServiceAddress.url_requestStatPurchase, Body(("COACH_ID", coach_id), ("STAT_ID", (int)stat_id)), TakeStat(done));

    public static void RequestTrainingWorkCancel(int coach_id, Action<QuorinsResult, CoachStatus?> done) =>
        Ask(ZRServiceAddress.url_requestWorkCancel, Body(("COACH_ID", coach_id)), "COACH_STATUS", done);

    public static void RequestTrainingWorkDone(int coach_id, Action<QuorinsResult, CoachStatus?> done) =>
        Ask(ZRServiceAddress.url_requestWorkDone, Body(("COACH_ID", coach_id), ("WORK_DONE_TYPE", (int)eWorkDoneType.GOLD)), "COACH_STATUS", done);

    public static void RequestTrainingWorkImmediateDone(int coach_id, Action<QuorinsResult, CoachStatus?> done) =>
        Ask(ZRServiceAddress.url_requestWorkImmediateDone, Body(("COACH_ID", coach_id), ("TASK_TYPE", (int)eTaskType.WORK_ON_STAT_UP), ("TASK_VALUE", 0)), "COACH_STATUS", done);

    public static void RequestConsumeSkillTrainingTimeDownItem(int itemID, int count, Action<QuorinsResult, CoachStatus?> done) =>
        Ask(ZRServiceAddress.url_requestConsumeSkillTrainingTimeDownItem, Body(("ITEM_ID", itemID), ("CONSUME_COUNT", count)), (result, answer) =>
        {
            if (answer.ToObject<InventoryItem>("CONSUME_RESULT") is { } tickets)
                QuorinsInventory.Instance.Refresh(tickets);
            done(result, answer.ToObject<CoachStatus>("COACH_STATUS"));
        });

    public static void RequestTrainingAdReward(int coach_id, int ad, Action<QuorinsResult, CoachStatus?> done) =>
        Ask(ZRServiceAddress.url_requestTrainingAD, Body(("COACH_ID", coach_id), ("AD_ID", ad)), "COACH_STATUS", done);

    public static void RequestTrainingWorkLevelUp(int coach_id, eWorkDoneType type, Action<QuorinsResult, CoachStatus?> done) =>
        Ask(ZRServiceAddress.url_requestTrainingCoach, Body(("COACH_ID", coach_id), ("WORK_DONE_TYPE", (int)type)), "COACH_STATUS", done);

    static Action<QuorinsResult, JsonData?> TakeStat(Action<QuorinsResult, CoachStatus?> done) => (result, answer) =>
    {
        if (answer.ToObject<StatItem>("CHANGED_STAT") is { } stat)
            AccountDataManager.UserData?.LevelStatTable.UpdateStat(stat);
        done(result, answer.ToObject<CoachStatus>("COACH_STATUS"));
    };
}
