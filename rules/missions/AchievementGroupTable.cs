namespace Rules.Missions;

/// <summary>The shelves of the achievements.</summary>
public sealed class AchievementGroupContainer : TableContainer;
