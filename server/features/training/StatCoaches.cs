namespace Server;

/// <summary>Coaches who are hired once and then raise single stats of the player's boxers: each one stat at a time, level by level.</summary>
public sealed class StatCoaches : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestEmployCoach, request => Employ(request, RewardTypes.REWARD_GOLD));
        table.On(ZRServiceAddress.url_requestEmployCoachByStar, request => Employ(request, RewardTypes.REWARD_CASH));
        table.On(ZRServiceAddress.url_requestWorkRelease, Release);
        table.On(ZRServiceAddress.url_requestStatPurchase, Buy);
    }

    /// <summary>The lesson is paid and begins.</summary>
    public static void Start(Request request, CoachStatus coach)
    {
        var stat = (StatType)request.Int("TASK_VALUE");
        var cost = LessonOf(request, coach, stat);
        var isCash = request.Get("PRICE_IS_CASH", false);
        request.Account.Pay(isCash ? RewardTypes.REWARD_CASH : RewardTypes.REWARD_GOLD, isCash ? CommonLogicFunc.GetCurrencyExchangeDiaCost((int)cost.Price) : cost.Price);
        coach.TaskState = eTaskType.WORK_ON_STAT_UP;
        coach.TaskValue = (int)stat;
        coach.useStartTime = request.Now;
        coach.useEndTime = request.Now.AddSeconds(cost.TrainingSecs);
    }

    /// <summary>What the next level of a stat takes, if this coach can teach it now.</summary>
    static TrainingCostItem LessonOf(Request request, CoachStatus coach, StatType stat)
    {
        request.Require(CoachTable.Instance.GetCoach(coach.Coach_ID)!.TrainableStats.Exists(row => row.Stats_ID == stat), "He does not teach this");
        var item = request.Account.Get<StatData>()[stat];
        var cost = CoachTable.Instance.GetTrainingCost(stat, item.STAT_LEVEL);
        request.Require(cost != null && !CommonLogicFunc.IsStatLimitBreak(item, request.Account.Get<ProfileData>().Level), "The player's level is too low for that", ExceptionCodes.STILL_CLOSED);
        return cost!;
    }

    /// <summary>One of those who raise stats; the one who teaches skills works in another way.</summary>
    static CoachStatus CoachOf(Request request)
    {
        var coach = request.Account.Change<CoachList>().Coaches.Find(coach => coach.Coach_ID == request.Int("COACH_ID") && coach.Coach_ID != 0);
        request.Require(coach != null, "The player has no such coach");
        return coach!;
    }

    /// <summary>A level at once, without a lesson.</summary>
    static void Buy(Request request)
    {
        var (coach, stat) = (CoachOf(request), (StatType)request.Int("STAT_ID"));
        request.Require(coach.TaskState == eTaskType.REST, "He is busy");
        request.Account.Pay(RewardTypes.REWARD_CASH, CommonLogicFunc.GetStatPurchasePrice(LessonOf(request, coach, stat)));
        Raise(request, coach, stat);
    }

    static void Raise(Request request, CoachStatus coach, StatType type)
    {
        var stat = request.Account.Change<StatData>()[type];
        stat.STAT_LEVEL++;
        request.Account.Did(Deed.TrainStat);
        request.Tell("CHANGED_STAT", stat);
        request.Tell("COACH_STATUS", coach);
    }

    static void Employ(Request request, string money)
    {
        var (id, account) = (request.Int("COACH_ID"), request.Account);
        request.Require(CoachTable.Instance.GetCoach(id) is { isVisible: true, InitialPay: false } && !account.Get<CoachList>().Coaches.Exists(coach => coach.Coach_ID == id), "Nobody can hire him");
        var row = CoachTable.Instance.GetCoach(id)!;
        request.Require(account.Get<ProfileData>().Level >= AchievementTable.LevelOf(row.AchievementID), "The player's level is too low", ExceptionCodes.STILL_CLOSED);
        account.Pay(money, money == RewardTypes.REWARD_GOLD ? row.EmployGold : row.EmployCash);

        var coach = new CoachStatus { Coach_ID = id };
        account.Change<CoachList>().Coaches.Add(coach);
        request.Tell("EMPLOYED_COACH", coach);
    }

    /// <summary>The lesson is over, and the stat is better.</summary>
    static void Release(Request request)
    {
        var coach = CoachOf(request);
        request.Require(coach.TaskState != eTaskType.REST && coach.useEndTime <= request.Now, "The lesson is not over");
        var stat = (StatType)coach.TaskValue;
        Coaches.Rest(coach);
        Raise(request, coach, stat);
    }
}
