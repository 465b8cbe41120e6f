namespace Rules.Gear;

/// <summary>The groups of the gear display.</summary>
public enum GearDisplayType
{
    Invalid = 0, Power_Jab, Power_Hook, Power_Upper, Megapunch, HP, DEF, Bio_Jab, Bio_Hook, Bio_Upper,
}
