namespace Rules.Shops;

/// <summary>A product that a slot of the changing shop may offer, and how likely.</summary>
public sealed class RotationShopData
{
    public int GroupID;
    public int BuyTier;
    public int Rate;
    public int ProductID;
}

/// <summary>The shelves of the rotating shop.</summary>
public sealed class RotationShopContainer : TableContainer
{
    [Rows("RotationShop")] public List<RotationShopData> groups = [];
}
