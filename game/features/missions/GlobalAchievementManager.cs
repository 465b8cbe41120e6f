namespace Game.Features.Missions;

/// <summary>Goals that all players reach together.</summary>
public sealed class GlobalAchievementManager : MonoSingleton<GlobalAchievementManager>
{
    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
