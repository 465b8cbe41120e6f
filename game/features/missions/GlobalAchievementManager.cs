namespace Game.Features.Missions;

/// <summary>Goals that all players reach together.</summary>
public sealed class GlobalAchievementManager : MonoSingleton<GlobalAchievementManager>
{
}
