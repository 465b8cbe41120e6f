namespace Game.Features.Gear;

/// <summary>Gear beyond its last level: legendary pieces that are fully grown can become something stronger.</summary>
public sealed class GearOverPowerManager : MonoSingleton<GearOverPowerManager>
{
    public static bool CanGearOverPower(GearItem? gear) =>
        gear is { Rarity: (int)Rarity.Legendary } && GameItemManager.IsMaxLevel(gear)
        && (GearOverPowerTable.Instance.ContainsGear(gear.id) || GearRandomOverPowerTable.Instance.GetRandomOverPowerDataByMaterialGearID(gear.id) != null);
}
