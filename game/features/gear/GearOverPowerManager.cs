namespace Game.Features.Gear;

/// <summary>Gear beyond its last level: legendary pieces that are fully grown can become something stronger.</summary>
public sealed class GearOverPowerManager : MonoSingleton<GearOverPowerManager>
{
    public static bool CanGearOverPower(GearItem? gear) =>
        gear is { Rarity: (int)Rarity.Legendary } && GameItemManager.IsMaxLevel(gear)
        && (GearOverPowerTable.Instance.ContainsGear(gear.id) || GearRandomOverPowerTable.Instance.GetRandomOverPowerDataByMaterialGearID(gear.id) != null);

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
