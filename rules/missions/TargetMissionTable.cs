namespace Rules.Missions;

/// <summary>The missions behind those goals.</summary>
public sealed class TargetMissionContainer : TableContainer;
