namespace Rules.Items;

/// <summary>A box that lets a player choose what is in it.</summary>
public sealed class GearSelectCatalogue
{
    public int ID;
    public int GroupID;
    public string Type = "";
    public string Image = "";
    public string Name = "";
    public string Desc = "";
    public string Grade = "";
    public string ComponentCount = "";
    public bool Inventory;
    public string SubName = "";
    public int ItemOpenLimit;
}

/// <summary>Something to choose.</summary>
public sealed class GearSelectListData
{
    public int GroupID;
    public int ItemID;
    public int Value;
}

/// <summary>Gear of which a player may choose one.</summary>
public sealed class GearSelectContainer : TableContainer
{
    [Rows("GearSelect")] public List<GearSelectCatalogue> gearselect = [];
    [Rows("GearSelectList")] public List<GearSelectListData> gearselectlist = [];
}
