namespace Rules.Shop.Products;

/// <summary>A place of a package that the buyer fills.</summary>
public sealed class CustomPackageData
{
    public int CustomPackageProductID;
    public int CustomPackageSlotID;
    public List<int> CustomPackageRewardID = [];
    public bool FixedSlot;
}

/// <summary>Packages that players put together.</summary>
public sealed class CustomPackageContainer : TableContainer
{
    [Rows("CustomPackage")] public List<CustomPackageData> items = [];
}
