namespace Rules.Events;

/// <summary>Whether a mission of an event counts or is simply done.</summary>
public enum eMissionAchievementType
{
    None = -1, TargetValue, AchievedOrNot,
}
