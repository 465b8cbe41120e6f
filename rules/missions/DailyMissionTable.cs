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
}

/// <summary>The missions of each day.</summary>
public sealed class DailyMissionContainer : TableContainer
{
    [Rows("DailyMission")] public List<DailyMissionData> items = [];
}
