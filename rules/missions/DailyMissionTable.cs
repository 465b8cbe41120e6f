namespace Rules.Missions;

/// <summary>The missions of each day.</summary>
public sealed class DailyMissionContainer : TableContainer;
