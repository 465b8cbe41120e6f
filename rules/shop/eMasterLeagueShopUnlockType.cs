namespace Rules.Shop;

/// <summary>What opens an offer of the master league shop.</summary>
public enum eMasterLeagueShopUnlockType
{
    None, Starpoint,
}
