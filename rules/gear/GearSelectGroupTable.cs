namespace Rules.Gear;

/// <summary>A glove that a ticket offers.</summary>
public sealed class GearSelectData
{
    public int GroupID;
    public int GlovesID;
}

/// <summary>Tickets that let a player choose gear.</summary>
[Root("GearsSelectProductTable")]
public sealed class GearSelectGroupContainer : TableContainer
{
    [Rows("GearsSelectProductList")] public List<GearSelectData> items = [];
}
