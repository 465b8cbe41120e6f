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

/// <summary>Packages that players put together themselves: the slots of each, by the product.</summary>
public sealed class CustomPackageTable : BaseTable<int, List<CustomPackageData>, CustomPackageContainer, CustomPackageTable>
{
    public List<CustomPackageData>? GetCustomPackageDataList(int productId) => Get(productId);

    protected override bool Build(StringBuilder message, CustomPackageContainer container, bool checkValidity)
    {
        foreach (var group in container.items.GroupBy(row => row.CustomPackageProductID))
            Items[group.Key] = [.. group];
        return Succeed(message, Items.Count);
    }
}
