namespace Server;

/// <summary>Coaches who are hired once and then raise single stats of the player's boxers: each one stat at a time, level by level.</summary>
public sealed class StatCoaches : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestEmployCoach, request => Employ(request, RewardTypes.REWARD_GOLD));
        table.On(ZRServiceAddress.url_requestEmployCoachByStar, request => Employ(request, RewardTypes.REWARD_CASH));
        table.On(ZRServiceAddress.url_requestWorkRelease, Release);
    }

    /// <summary>The lesson is paid and begins.</summary>
    public static void Start(Request request, CoachStatus coach)
    {
        var stat = (StatType)request.Int("TASK_VALUE");
        request.Require(CoachTable.Instance.GetCoach(coach.Coach_ID)!.TrainableStats.Exists(row => row.Stats_ID == stat), "He does not teach this");
        var item = request.Account.Get<StatData>()[stat];
        request.Require(CoachTable.Instance.GetTrainingCost(stat, item.STAT_LEVEL) != null && !CommonLogicFunc.IsStatLimitBreak(item, request.Account.Get<ProfileData>().Level),
            "The player's level is too low for that");

        var cost = CoachTable.Instance.GetTrainingCost(stat, item.STAT_LEVEL)!;
        var isCash = request.Get("PRICE_IS_CASH", false);
        request.Account.Pay(isCash ? RewardTypes.REWARD_CASH : RewardTypes.REWARD_GOLD, isCash ? CommonLogicFunc.GetCurrencyExchangeDiaCost((int)cost.Price) : cost.Price);
        (coach.TaskState, coach.TaskValue, coach.useStartTime, coach.useEndTime) = (eTaskType.WORK_ON_STAT_UP, (int)stat, request.Now, request.Now.AddSeconds(cost.TrainingSecs));
    }

    static void Employ(Request request, string money)
    {
        var (id, account) = (request.Int("COACH_ID"), request.Account);
        request.Require(CoachTable.Instance.GetCoach(id) is { isVisible: true, InitialPay: false } && !account.Get<CoachList>().Coaches.Exists(coach => coach.Coach_ID == id), "Nobody can hire him");
        var row = CoachTable.Instance.GetCoach(id)!;
        request.Require(account.Get<ProfileData>().Level >= row.AchievementID % 10000, "The player's level is too low");
        account.Pay(money, money == RewardTypes.REWARD_GOLD ? row.EmployGold : row.EmployCash);

        var coach = new CoachStatus { Coach_ID = id };
        account.Change<CoachList>().Coaches.Add(coach);
        request.Tell("EMPLOYED_COACH", coach);
        request.TellAccount();
    }

    /// <summary>The lesson is over, and the stat is better.</summary>
    static void Release(Request request)
    {
        var coach = request.Account.Change<CoachList>().Coaches.Find(coach => coach.Coach_ID == request.Int("COACH_ID") && coach.Coach_ID != 0);
        request.Require(coach is { TaskState: not eTaskType.REST } && coach.useEndTime <= request.Now, "The lesson is not over");
        var stat = request.Account.Change<StatData>()[(StatType)coach!.TaskValue];
        stat.STAT_LEVEL++;
        Coaches.Rest(coach);
        request.Account.Did(Deed.TrainStat);
        request.Tell("CHANGED_STAT", stat);
        request.Tell("COACH_STATUS", coach);
    }
}
