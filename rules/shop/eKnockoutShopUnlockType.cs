namespace Rules.Shop;

/// <summary>What opens an offer of the knockout shop.</summary>
public enum eKnockoutShopUnlockType
{
    None, Starpoint,
}
