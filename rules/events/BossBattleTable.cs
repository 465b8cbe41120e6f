namespace Rules.Events;

/// <summary>The bosses, their stages and gifts.</summary>
public sealed class BossBattleContainer : TableContainer;
