namespace Game.Features.Missions;

public sealed partial class AchievementManager
{
    readonly Dictionary<MissionType, List<int>> _curMissionList = [];

    /// <summary>The missions of now, by their kind.</summary>
    public IReadOnlyDictionary<MissionType, List<int>> CurMissionList => _curMissionList;

    /// <summary>
    /// Begins with the missions of this day, with what the server has counted of each. Counters of the whole career say how far the
    /// player is from then on.
    /// </summary>
    public void InitDailyMission(List<RepeatAchievementStatus> status) => InitMissionList(MissionType.DailyMission, DailyMission.Today, status);

    /// <summary>And those that never end.</summary>
    public void InitRepeatMission(List<RepeatAchievementStatus> repeatMissionList) =>
        InitMissionList(MissionType.RepeatMission, repeatMissionList.ConvertAll(mission => mission.AchievementID), repeatMissionList);

    void InitMissionList(MissionType type, List<int> ids, List<RepeatAchievementStatus> status)
    {
        var before = _curMissionList.GetValueOrDefault(type) ?? [];
        foreach (var id in before)
        {
            RemoveWorking(id);
            completes.Remove(id);
        }

        _curMissionList[type] = ids;
        foreach (var id in ids)
        {
            if (AchievementTable.Instance.Get(id) is not { } row)
                continue;

            AddWorking(row);
            var mission = progressing[id];
            mission.Update(isInit: true);
            var count = status.Find(one => one.AchievementID == id)?.StatusValue ?? 0;
            if (count == DailyMissionRewardedStatusValue)
                AddComplete(id);
            else
                mission.RefreshMissionCount(count);
        }

        // The one for all the others can only look at them now.
        foreach (var mission in ids.Select(GetAchievement).OfType<Achievement>())
        {
            mission.Update(isInit: true);
            if (mission.canComplete)
                AddRewardable(mission);
        }
        foreach (var id in before.Concat(ids).Where(id => !CanComplete(id)))
            RemoveRewardable(id);
    }

    /// <summary>Takes the reward of a mission that repeats: it goes on with what is too much.</summary>
    /// <param name="done">Hears whether it came.</param>
    public void RequestRepeatRewarded(int id, Action<bool> done) => AchievementService.CompleteRepeatAchievement(id, (result, status, _) =>
    {
        if (status != null)
        {
            var mission = GetAchievement(id);
            mission?.RefreshMissionCount(status.StatusValue);
            // What is too much may fill the next round at once.
            if (mission is not { canComplete: true })
                RemoveRewardable(id);
            Completed?.Invoke(id);
        }
        done(result.isSuccess);
    });

    /// <summary>Asks the server how far they are.</summary>
    public void RefreshRepeatMissions(Action done) => AchievementService.LoadRepeatAchievement((_, list) =>
    {
        if (list != null)
            InitRepeatMission(list);
        done();
    });

    /// <summary>Takes the reward of a mission of the day.</summary>
    /// <param name="done">Hears whether it came.</param>
    public void RequestMissionRewarded(int id, Action<bool> done) => DailyMissionService.RequestCompletedDailyMission(id, (result, _, _) =>
    {
        if (result.isSuccess)
        {
            AddComplete(id);
            RemoveRewardable(id);
            Completed?.Invoke(id);
        }
        done(result.isSuccess);
    });

    /// <summary>Asks the server how far the missions are. A new day has others.</summary>
    public void RefreshDailyMissions(Action done) => DailyMissionService.RequestGetDailyMission((result, status) =>
    {
        if (result.isSuccess && DailyMissionTable.Instance.GetTodayMission(CommonUtil.UTCNow)?.MakeMissionList(status) is { } missions)
            InitDailyMission(missions);
        done();
    });

    /// <summary>What the server says of a mission whose reward was taken.</summary>
    public const int DailyMissionRewardedStatusValue = -1;
}
