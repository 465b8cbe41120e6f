namespace Rules.Fight;

/// <summary>What opponents of the arcade ask for besides a victory.</summary>
public sealed class NpcMissionContainer : TableContainer;
