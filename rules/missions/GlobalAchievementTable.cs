namespace Rules.Missions;

/// <summary>What the whole world of players achieves together.</summary>
public sealed class GlobalAchievementContainer : TableContainer;
