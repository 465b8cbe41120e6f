namespace Rules.Missions;

/// <summary>The achievements.</summary>
public sealed class AchievementContainer : TableContainer;
