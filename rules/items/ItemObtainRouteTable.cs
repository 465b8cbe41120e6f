namespace Rules.Items;

/// <summary>The ways to an item.</summary>
public sealed class ItemObtainRouteData
{
    public int ItemID;
    public string ItemType = "";
    public List<int> ObtainRouteIDs = [];
    public List<int> ProductIDs = [];
}

/// <summary>A way to an item, and the achievement that opens it, 0 for none.</summary>
public sealed class ObtainRouteData
{
    public int ObtainRouteID;
    public string Name = "";
    public string Desc = "";
    public int ConditionID;
    public string ConditionDesc = "";
    public int DestinationID;
}

/// <summary>Where an item can be got.</summary>
public sealed class ItemObtainRouteContainer : TableContainer
{
    [Rows("ItemObtainRoute")] public List<ItemObtainRouteData> itemObtainRoutes_List = [];
    [Rows("ObtainRouteData")] public List<ObtainRouteData> Route_List = [];
}

public sealed class ItemObtainRouteTable : BaseTable<int, ItemObtainRouteData, ItemObtainRouteContainer, ItemObtainRouteTable>
{
    readonly Dictionary<int, ObtainRouteData> ObtainRouteList = [];

    public ItemObtainRouteData? GetItemObtainRouteData(int itemID) => Get(itemID);

    public ObtainRouteData? GetObtainRouteData(int routeID) => ObtainRouteList.GetValueOrDefault(routeID);

    public override void Release()
    {
        base.Release();
        ObtainRouteList.Clear();
    }

    protected override bool Build(StringBuilder message, ItemObtainRouteContainer container, bool checkValidity)
    {
        foreach (var row in container.itemObtainRoutes_List)
            Items.TryAdd(row.ItemID, row);
        foreach (var route in container.Route_List)
            ObtainRouteList.TryAdd(route.ObtainRouteID, route);
        return Succeed(message, Items.Count);
    }
}
