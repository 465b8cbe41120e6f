namespace Rules.Gear;

/// <summary>Gloves, armour and implants.</summary>
public enum GearItemType
{
    GLOVE, ARMOR, BIO,
}
