namespace Rules.Gear;

/// <summary>Where a piece of gear is worn.</summary>
public enum GearSlotType
{
    INVALID = 0,
    GLOVE_SLOT1 = 2,
    GLOVE_SLOT2 = 3,
    GLOVE_SLOT3 = 4,
    ARMOR_SLOT1 = 5,
    ARMOR_SLOT2 = 6,
    ALL = 7,
}
