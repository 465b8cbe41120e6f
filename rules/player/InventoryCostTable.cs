namespace Rules.Player;

/// <summary>One extension of the inventory.</summary>
public sealed class InventoryCostData
{
    public byte DeltaCount;
    public int Price;
}

public sealed class InventoryCostContainer : TableContainer
{
    [Rows("InventoryCost")] public List<InventoryCostData> items = [];
}

/// <summary>What more room for gear costs. The first row is the room that everybody has.</summary>
public sealed class InventoryCostTable : BaseTable<int, InventoryCostData, InventoryCostContainer, InventoryCostTable>
{
    /// <summary>The next extension for somebody with room for so many pieces; none after the last.</summary>
    public InventoryCostData? GetNextItem(int count)
    {
        foreach (var row in Items.Values)
        {
            if (count < 1)
                return row;
            count -= row.DeltaCount;
        }

        return null;
    }

    protected override bool Build(StringBuilder message, InventoryCostContainer container, bool checkValidity) =>
        AddRows(message, container.items, _ => Items.Count);
}
