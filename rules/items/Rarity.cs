namespace Rules.Items;

/// <summary>How rare a piece of gear is. Tables and records keep the plain number.</summary>
public enum Rarity
{
    Invalid = 0,
    Common = 1,
    Rare = 2,
    Superior = 3,
    Unique = 4,
    Epic = 5,
    Legendary = 6,
    Max = 7,
    None = 9,
    OverPower = 99,
    OmegaFusion = 100,
}
