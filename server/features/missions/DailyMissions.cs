using System.Globalization;

namespace Server;

/// <summary>The missions of the day. They begin at midnight; what was earned and not taken by then comes by letter.</summary>
public sealed class DailyMissions : IFeature, IHappens, IHearsDeeds
{
    const int Paid = -1;

    /// <summary>For missions of the day, of the household and of the week alike.</summary>
    internal const string Letter = "Mail_Mission";

    public void AddTo(RequestTable table)
    {
        // What the client counted is not believed; it only learns how far the player is.
        table.On(ZRServiceAddress.url_requestUpdateDailyMission, Tell);
        table.On(ZRServiceAddress.url_requestGetDailyMission, Tell);
        table.On(ZRServiceAddress.url_requestCompletedDailyMission, Complete);
    }

    public void AddGameData(Request request) => request.Tell("REPEAT_ACHIEVEMENTS", Today(request.Account)?.MakeMissionList(Progress(request.Account)));

    public void Hear(Account account, Deed deed, long amount, int detail)
    {
        var date = DateOf(account, deed);
        foreach (var (id, place) in MissionsOf(date))
        {
            if (AchievementTable.Instance.Get(id) is { } mission && Goals.AddedTo(mission, deed, amount, detail) is > 0 and var more)
                DayOf(account, date).Add(place, more);
        }
    }

    /// <summary>In the last moment of the day, while its missions are still those of today.</summary>
    public DateTime Next(Account account) => Waiting(account).Any() ? account.Get<MissionDay>().Date.AddDays(1).AddTicks(-1) : DateTime.MaxValue;

    public void Happen(Account account, DateTime due) => SendWaiting(account);

    static void SendWaiting(Account account)
    {
        var waiting = Waiting(account).ToList();
        account.Change<MissionDay>().Taken.AddRange(waiting.Select(mission => mission.AchievementID));
        foreach (var reward in RewardItem.SumUp(waiting.SelectMany(mission => mission.RewardsAt(account.Get<ProfileData>().Level))))
            account.Post(Letter, reward);
    }

    /// <summary>What was reached on the last day on which the player did something, and not taken.</summary>
    static IEnumerable<AchievementData> Waiting(Account account)
    {
        var day = account.Get<MissionDay>();
        return from mission in MissionsOf(day.Date)
               let row = AchievementTable.Instance.Get(mission.Id)
               where row != null && !day.Taken.Contains(mission.Id) && IsReached(day, row, mission.Place)
               select row;
    }

    static void Tell(Request request) => request.Tell("MISSION_DATA", Progress(request.Account));

    static void Complete(Request request)
    {
        var (account, id) = (request.Account, request.Int("MISSION_ID"));
        var place = DailyMissionTable.Instance.GetMissionIdx(id, request.Now);
        request.Require(place > 0 && AchievementTable.Instance.Exists(id), "Today there is no such mission", ExceptionCodes.ACHIEVEMENT_NOT_NOW);
        var mission = AchievementTable.Instance[id]!;
        var day = DayOf(account, request.Now.Date);
        request.Require(IsReached(day, mission, place) && !day.Taken.Contains(id), "This mission is not done, or was paid", ExceptionCodes.ACHIEVEMENT_NOT_NOW);

        day.Taken.Add(id);
        request.Tell("REWARD_LIST", mission.RewardsAt(account.Get<ProfileData>().Level).SelectMany(reward => account.Give(reward, request.Now)).ToList());
        Tell(request);
    }

    static DailyMissionData? Today(Account account) => DailyMissionTable.Instance.GetTodayMission(account.Now);

    static IEnumerable<(int Id, int Place)> MissionsOf(DateTime day) =>
        (DailyMissionTable.Instance.GetTodayMission(day)?.Places ?? []).Select((id, index) => (id, index + 1)).Where(mission => mission.id != DailyMissionTable.NoMission);

    /// <summary>What was paid was reached.</summary>
    static bool IsReached(MissionDay day, AchievementData mission, int place) => mission.AchievementType == AchievementType.DAILY_MISSION_ALL_COMPLETED
        ? MissionsOf(day.Date).All(other => other.Place == place || AchievementTable.Instance.Get(other.Id) is { } row && IsReached(day, row, other.Place))
        : day.Taken.Contains(mission.AchievementID)
            || int.TryParse(mission.AchievementValue, CultureInfo.InvariantCulture, out var target) && day.Counts.GetMissionValue(place) >= target;

    /// <summary>Missions that were paid say so in place of their count.</summary>
    static DailyMissionStatus Progress(Account account)
    {
        var (day, status) = (account.Get<MissionDay>(), new DailyMissionStatus());
        if (day.Date != account.Now.Date)
            return status;

        foreach (var (id, place) in MissionsOf(account.Now))
            status.SetMissionValue(place, day.Taken.Contains(id) ? Paid : day.Counts.GetMissionValue(place));
        return status;
    }

    /// <summary>A match that ended after midnight counts for the day before, while something is left to do there.</summary>
    static DateTime DateOf(Account account, Deed deed)
    {
        var (began, day) = (account.DayOfDeed(deed), account.Get<MissionDay>());
        var isLate = began < account.Now.Date && (day.Date < began || day.Date == began && MissionsOf(began)
            .Any(mission => AchievementTable.Instance.Get(mission.Id) is { } row && !IsReached(day, row, mission.Place)));
        return isLate ? began : account.Now.Date;
    }

    static MissionDay DayOf(Account account, DateTime date)
    {
        var day = account.Change<MissionDay>();
        if (day.Date == date)
            return day;

        // What such a match has completed was not sent at midnight.
        SendWaiting(account);
        (day.Date, day.Counts, day.Taken) = (date, new(), []);
        return day;
    }
}

/// <summary>What a player did on the last day on which he did something.</summary>
public sealed class MissionDay
{
    [JsonAttrib] public DateTime Date { get; set; }
    [JsonAttrib] public DailyMissionStatus Counts { get; set; } = new();
    [JsonAttrib] public List<int> Taken { get; set; } = [];

    public void Add(int place, long more) => Counts.SetMissionValue(place, (int)Math.Min(int.MaxValue, Counts.GetMissionValue(place) + more));
}
