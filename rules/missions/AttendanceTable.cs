namespace Rules.Missions;

/// <summary>What a player gets for coming every day.</summary>
public sealed class AttendanceContainer : TableContainer;
