namespace Game.Features.Missions;

/// <summary>The mission that the lobby recommends.</summary>
public sealed class TargetMissionManager : MonoSingleton<TargetMissionManager>
{
    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
