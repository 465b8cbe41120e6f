namespace Rules.Items;

/// <summary>Gloves, armour and implants.</summary>
public enum GearItemType
{
    GLOVE, ARMOR, BIO,
}
