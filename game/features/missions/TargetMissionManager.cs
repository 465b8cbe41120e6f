namespace Game.Features.Missions;

/// <summary>The mission that the lobby recommends.</summary>
public sealed class TargetMissionManager : MonoSingleton<TargetMissionManager>
{
}
