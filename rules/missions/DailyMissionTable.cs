namespace Rules.Missions;

/// <summary>The missions of a week day, 0 for Sunday; -1 is none.</summary>
public sealed class DailyMissionData
{
    public int DayIdx;
    public int MissionId_1;
    public int MissionId_2;
    public int MissionId_3;
    public int MissionId_4;
    public int MissionId_5;
    public int MissionId_6;
    public int MissionId_7;
    public int MissionId_8;
    public int MissionId_9;
    public int MissionId_10;

    /// <summary>The ten places; some may be empty.</summary>
    public int[] Places =>
    [
        MissionId_1, MissionId_2, MissionId_3, MissionId_4, MissionId_5, MissionId_6, MissionId_7, MissionId_8, MissionId_9, MissionId_10,
    ];

    /// <summary>The missions with how far they are.</summary>
    public List<RepeatAchievementStatus>? MakeMissionList(DailyMissionStatus? status) => status == null ? null :
    [
        .. Places.Select((id, place) => new RepeatAchievementStatus { AchievementID = id, StatusValue = status.GetMissionValue(place + 1) })
            .Where(mission => mission.AchievementID != DailyMissionTable.NoMission),
    ];
}

/// <summary>The missions of each day.</summary>
public sealed class DailyMissionContainer : TableContainer
{
    [Rows("DailyMission")] public List<DailyMissionData> items = [];
}

/// <summary>Which missions a day brings. Each day of the week has its own, in UTC.</summary>
public sealed class DailyMissionTable : BaseTable<int, DailyMissionData, DailyMissionContainer, DailyMissionTable>
{
    public const int NoMission = -1;

    public DailyMissionData? GetTodayMission(DateTime now) => Get((int)now.DayOfWeek);

    /// <summary>The place of a mission among those of the day, from 1; -1 for none of them.</summary>
    public int GetMissionIdx(int missionId, DateTime now) =>
        GetTodayMission(now) is { } day && Array.IndexOf(day.Places, missionId) is >= 0 and var place ? place + 1 : -1;

    public static bool ContainsMission(int missionId) => missionId == NoMission || AchievementTable.Instance.Exists(missionId);

    protected override bool Build(StringBuilder message, DailyMissionContainer container, bool checkValidity)
    {
        foreach (var day in container.items.Count == 0 ? [] : Enum.GetValues<DayOfWeek>())
        {
            if (container.items.Find(row => row.DayIdx == (int)day) is not { } row)
                return Fail(message, $"Not Found {day} Mission ");
            if (!Items.TryAdd(row.DayIdx, row))
                return Fail(message, $"DailyMission [{row.DayIdx}] has Duplicated ");
        }

        foreach (var missionId in checkValidity ? Items.Values.SelectMany(row => row.Places) : [])
        {
            if (!ContainsMission(missionId))
                return Fail(message, $"not found MissionData [{missionId}] for DailyMission");
        }
        return true;
    }
}
