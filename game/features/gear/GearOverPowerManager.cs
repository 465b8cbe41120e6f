namespace Game.Features.Gear;

/// <summary>Gear beyond its last level.</summary>
public sealed class GearOverPowerManager : MonoSingleton<GearOverPowerManager>
{
    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
