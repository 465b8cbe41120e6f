namespace Rules.Gear;

/// <summary>The part of the option slots that an option can stand in.</summary>
public enum GearOptionGroupType
{
    MAIN, FIXED, SUB,
}
