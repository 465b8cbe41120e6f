namespace Game.Features.Gear;

/// <summary>Potential powers of the gear that the player owns.</summary>
public sealed class GearPotentialPowerManager : MonoSingleton<GearPotentialPowerManager>
{
    public List<GearPotentialInfo> potentials { get; private set; } = [];

    public override void Init(Intent it)
    {
        potentials = it.GetValue<List<GearPotentialInfo>>("GEAR_POTENTIAL_INFO_LIST") ?? [];
    }

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
