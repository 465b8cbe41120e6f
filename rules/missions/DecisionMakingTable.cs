namespace Rules.Missions;

/// <summary>The dialogues of guides.</summary>
public sealed class DecisionMakingContainer : TableContainer;
