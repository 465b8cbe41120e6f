namespace Rules.Gear;

/// <summary>The maker of a piece of gear, and so the punch that it is best at.</summary>
public enum GearBrandType
{
    None = -1, MegapunchBrand, JabBrand, HookBrand, UppercutBrand,
}
