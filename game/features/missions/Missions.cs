namespace Game.Features.Missions;

/// <summary>A mission whose count the server keeps. It begins at 0, whatever the player did before.</summary>
/// <param name="data">Its row.</param>
/// <param name="report">Tells the server a new count.</param>
public abstract class CountedMission(AchievementData data, Action<int, int> report) : Achievement(data)
{
    public override void RefreshMissionCount(int serverCount)
    {
        baseCount += currentCount - serverCount;
        currentCount = serverCount;
    }

    public override void Refresh(int count, bool isInit)
    {
        count -= baseCount;
        if (count == currentCount)
            return;

        currentCount = count;
        if (!isInit)
            QuorinsKitController.Instance.AskUnpressed(() => report(id, count));
    }
}

/// <summary>A mission of the day.</summary>
public sealed class DailyMission(AchievementData data) : CountedMission(data, (id, count) => DailyMissionService.RequestUpdateDailyMission(id, count, null))
{
    /// <summary>The missions of this day.</summary>
    public static List<int> Today =>
        DailyMissionTable.Instance.GetTodayMission(CommonUtil.UTCNow)?.MakeMissionList(new())?.ConvertAll(mission => mission.AchievementID) ?? [];

    /// <summary>The mission for all the others follows them; the server keeps no count of it.</summary>
    public override void RefreshMissionCount(int serverCount)
    {
        if (type != AchievementType.DAILY_MISSION_ALL_COMPLETED)
            base.RefreshMissionCount(serverCount);
    }
}

/// <summary>A mission that begins anew whenever its reward was taken.</summary>
public sealed class RepeatMission(AchievementData data) : CountedMission(data, (id, count) => AchievementService.UpdateRepeatAchievement(id, count, null));

/// <summary>A mission that goes on from day to day.</summary>
public sealed class ContinuousMission(AchievementData data) : Achievement(data);
