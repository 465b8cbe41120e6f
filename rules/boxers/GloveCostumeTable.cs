namespace Rules.Boxers;

/// <summary>Another look for gloves.</summary>
public sealed class GloveCostumeData : ShowItemData
{
    public string Icon = "";

    /// <summary>Name of the parts that the hands wear.</summary>
    public string Parts = "";

    /// <summary>The gear design whose brand the look belongs to.</summary>
    public int UniqueUpgradeID;
}

public sealed class GloveCostumeContainer : TableContainer
{
    [Rows("GloveCostume")] public List<GloveCostumeData> items = [];
}

/// <summary>Looks for gloves.</summary>
public sealed class GloveCostumeTable : BaseTable<int, GloveCostumeData, GloveCostumeContainer, GloveCostumeTable>
{
    protected override bool Build(StringBuilder message, GloveCostumeContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.ItemID);
}
