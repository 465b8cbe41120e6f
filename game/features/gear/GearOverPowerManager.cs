namespace Game.Features.Gear;

/// <summary>Gear beyond its last level: legendary pieces that are fully grown can become something stronger.</summary>
public sealed class GearOverPowerManager : MonoSingleton<GearOverPowerManager>
{
    public static bool CanGearOverPower(GearItem? gear) =>
        gear is { Rarity: (int)Rarity.Legendary } && GameItemManager.IsMaxLevel(gear)
        && (CanDefiniteGearOverPower(gear) || GetGearRandomOverPowerID(gear.id) > 0);

    /// <summary>It is known what the piece becomes.</summary>
    public static bool CanDefiniteGearOverPower(GearItem? glove) => glove != null && GearOverPowerTable.Instance.ContainsGear(glove.id);

    /// <summary>The recipe that takes the piece and leaves to chance what comes of it; −1 for none.</summary>
    public static int GetGearRandomOverPowerID(int gearID) => GearRandomOverPowerTable.Instance.GetRandomOverPowerDataByMaterialGearID(gearID)?.ID ?? -1;
}
