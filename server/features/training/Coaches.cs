using System.Globalization;

namespace Server;

/// <summary>The coach gives lessons one after the other. They take time and gold, and each brings skill points to all boxers.</summary>
public sealed class Coaches : IFeature
{
    const int SkillCoach = 0;
    const string FilmPlace = "SkillTraining";

    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestCoachList, request => request.Tell("COACH_LIST", request.Account.Get<CoachList>().Coaches));
        table.On(ZRServiceAddress.url_requestTrainingStart, Start);
        table.On(ZRServiceAddress.url_requestWorkCancel, Cancel);
        table.On(ZRServiceAddress.url_requestWorkDone, Collect);
        table.On(ZRServiceAddress.url_requestWorkImmediateDone, Finish);
        table.On(ZRServiceAddress.url_requestConsumeSkillTrainingTimeDownItem, UseTickets);
        table.On(ZRServiceAddress.url_requestTrainingAD, WatchFilm);
        table.On(ZRServiceAddress.url_requestTrainingCoach, LevelUp);
    }

    public void AddGameData(Request request)
    {
        var coaches = request.Account.Get<CoachList>().Coaches;
        request.Tell("COACHES", coaches);

        // Several lessons in a row once counted as one. Who had them has them counted now.
        var lessons = coaches.Find(coach => coach.Coach_ID == SkillCoach)?.currentTrainingID ?? 0;
        if (request.Account.Get<PlayRecord>().GetValue(PlayLogType.SkillTrainingCount) < lessons)
            request.Account.Change<PlayRecord>().AtLeast(PlayLogType.SkillTrainingCount, lessons);
    }

    public void StartAccount(Account account, DateTime now) => account.Change<CoachList>().Coaches.Add(new() { Coach_ID = SkillCoach });

    /// <summary>At the end he has taught everything, and before that he may wait for the player's next levels.</summary>
    public static bool HasLesson(Account account) =>
        account.Get<CoachList>().Coaches.Find(coach => coach.Coach_ID == SkillCoach) is { } coach
        && SkillTrainingCoachTable.Instance.GetSkillTrainingCoachItemData(coach.CurrentLevel) is { } row
        && (coach.currentTrainingID < row.MaxTrainingID
            || SkillTrainingCoachTable.Instance.Exists(coach.CurrentLevel + 1) && account.Get<ProfileData>().Level >= AchievementTable.LevelOf(row.UpgradeCondition));

    static void Start(Request request)
    {
        var coach = CoachOf(request);
        request.Require(coach.TaskState == eTaskType.REST, "The coach is busy");
        if (coach.Coach_ID != SkillCoach)
        {
            StatCoaches.Start(request, coach);
            Tell(request, coach);
            return;
        }

        var open = (SkillTrainingCoachTable.Instance.GetSkillTrainingCoachItemData(coach.CurrentLevel)?.MaxTrainingID ?? 0) - coach.currentTrainingID;
        request.Require(open > 0, "The coach knows no further lesson");
        var count = request.Int("TASK_COUNT", least: 1, most: Math.Min(open, (int)ConstantTable.Instance.Get(ConstantsType.Select_Skill_Training_Count_Max)));

        if (request.Has("AD_ID"))
        {
            request.Require(count == 1, "A film pays for one lesson");
            Films.Use(request, FilmPlace);
        }
        else
        {
            var gold = SkillTrainingTable.Instance.GetSkillTrainingUseGold(coach.currentTrainingID, count);
            var isCash = request.Get("PRICE_IS_CASH", false);
            request.Account.Pay(isCash ? RewardTypes.REWARD_CASH : RewardTypes.REWARD_GOLD, isCash ? CommonLogicFunc.GetCurrencyExchangeDiaCost(gold) : gold);
        }

        (coach.TaskState, coach.training_count, coach.useStartTime) = (eTaskType.WORK_ON_STAT_UP, count, request.Now);
        coach.useEndTime = request.Now.AddSeconds(SkillTrainingTable.Instance.GetSkillTrainingUseTime(coach.currentTrainingID, count));
        Tell(request, coach);
    }

    /// <summary>Nobody gets his gold back.</summary>
    static void Cancel(Request request)
    {
        var coach = BusyCoach(request);
        request.Require(coach.useEndTime > request.Now, "The lesson is over", ExceptionCodes.IS_OVER);
        Rest(coach);
        Tell(request, coach);
    }

    static void Collect(Request request)
    {
        var coach = BusyCoach(request);
        request.Require(coach.Coach_ID == SkillCoach && coach.useEndTime <= request.Now, "The lessons are not over");
        foreach (var id in Enumerable.Range(coach.currentTrainingID, coach.training_count))
        {
            var points = SkillTrainingTable.Instance.GetSkillTrainingItemData(id)?.GetPoint ?? 0;
            foreach (var boxer in request.Account.Change<Boxers>().Presets)
                boxer.skillpoint += points;
            request.Account.Did(Deed.TrainSkill, points);
        }

        coach.currentTrainingID += coach.training_count;
        Rest(coach);
        request.Tell("PRESET_CHARACTER_DATA", request.Account.Get<Boxers>().Presets);
        Tell(request, coach);
    }

    static void Finish(Request request)
    {
        var coach = BusyCoach(request);
        request.Account.Pay(RewardTypes.REWARD_CASH, CommonLogicFunc.GetImmediatlyPrice((coach.useEndTime - request.Now).TotalSeconds));
        Shorten(coach, request.Now, TimeSpan.MaxValue);
        Tell(request, coach);
    }

    static void UseTickets(Request request)
    {
        var coach = BusyCoach(request);
        var (item, count) = (request.Int("ITEM_ID"), request.Int("CONSUME_COUNT", least: 1));
        request.Require(ConsumeItemTable.Instance.Get(item) is { consumeType: ConsumeType.SKILLTRAINING_TIME_DOWN }, "This item shortens nothing");
        var minutes = int.Parse(ConsumeItemTable.Instance.Get(item)!.param, CultureInfo.InvariantCulture);
        request.Account.Pay(RewardTypes.REWARD_ITEM, count, item);
        request.Tell("CONSUME_RESULT", request.Account.Get<Bag>().Find(item));
        Shorten(coach, request.Now, TimeSpan.FromMinutes((double)minutes * count));
        Tell(request, coach);
    }

    static void WatchFilm(Request request)
    {
        var coach = BusyCoach(request);
        Films.Use(request, FilmPlace);
        Shorten(coach, request.Now, TimeSpan.FromSeconds(AdTable.Instance.Get(FilmPlace)!.Worth));
        Tell(request, coach);
    }

    static void LevelUp(Request request)
    {
        var coach = CoachOf(request);
        var row = SkillTrainingCoachTable.Instance.GetSkillTrainingCoachItemData(coach.CurrentLevel);
        request.Require(coach is { Coach_ID: SkillCoach, TaskState: eTaskType.REST } && row != null && coach.currentTrainingID >= row.MaxTrainingID, "The coach has lessons left");
        request.Require(SkillTrainingCoachTable.Instance.Exists(coach.CurrentLevel + 1), "The coach knows everything");
        request.Require(request.Account.Get<ProfileData>().Level >= AchievementTable.LevelOf(row!.UpgradeCondition), "The player's level is too low", ExceptionCodes.STILL_CLOSED);

        var isCash = request.Get<eWorkDoneType>("WORK_DONE_TYPE") == eWorkDoneType.DIAMOND;
        request.Account.Pay(isCash ? RewardTypes.REWARD_CASH : RewardTypes.REWARD_GOLD, isCash ? row.UpgradeDiamond : row.UpgradeGold);
        coach.CurrentLevel++;
        Tell(request, coach);
    }

    static CoachStatus CoachOf(Request request) =>
        request.Account.Change<CoachList>().Coaches.Find(coach => coach.Coach_ID == request.Int("COACH_ID", 0)) ?? throw new Refusal(ExceptionCodes.ERROR, "The player has no such coach");

    static CoachStatus BusyCoach(Request request)
    {
        var coach = request.Has("COACH_ID") ? CoachOf(request) : request.Account.Change<CoachList>().Coaches.Find(coach => coach.Coach_ID == SkillCoach)!;
        request.Require(coach.TaskState != eTaskType.REST, "The coach has nothing to do");
        return coach;
    }

    /// <summary>Start and end are one when nothing is left: so the client knows.</summary>
    static void Shorten(CoachStatus coach, DateTime now, TimeSpan time)
    {
        if (coach.useEndTime - now > time)
            coach.useEndTime -= time;
        else
            (coach.useStartTime, coach.useEndTime, coach.TaskState) = (now, now, eTaskType.WORK_ON_STAT_UP_COMPLETED);
    }

    internal static void Rest(CoachStatus coach) =>
        (coach.TaskState, coach.TaskValue, coach.training_count, coach.useStartTime, coach.useEndTime) = (eTaskType.REST, -1, 0, default, default);

    static void Tell(Request request, CoachStatus coach) => request.Tell("COACH_STATUS", coach);
}

public sealed class CoachList
{
    [JsonAttrib] public List<CoachStatus> Coaches { get; set; } = [];
}
