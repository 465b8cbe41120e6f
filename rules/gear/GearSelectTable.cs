namespace Rules.Gear;

/// <summary>What there is to choose.</summary>
public enum eSelectCatalogueType
{
    GEAR = 0, COSTUME, MATERIAL, BIO_GEAR,
}

/// <summary>A box that lets a player choose what is in it.</summary>
public sealed class GearSelectCatalogue
{
    public int ID;
    public int GroupID;
    public eSelectCatalogueType Type;
    public string Image = "";
    public string Name = "";
    public string Desc = "";
    public string Grade = "";
    public bool Inventory;

    /// <summary>A word on its icon in the bag.</summary>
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

/// <summary>Boxes out of which the player chooses.</summary>
public sealed class GearSelectTable : BaseTable<int, GearSelectCatalogue, GearSelectContainer, GearSelectTable>
{
    readonly Dictionary<int, List<GearSelectListData>> GearSelectListDataGroup = [];

    public GearSelectCatalogue? GetGearSelectData(int ID) => Get(ID);

    /// <summary>What is on offer; group 0 is nobody's.</summary>
    public List<GearSelectListData>? GetGearSelectListDatas(int Group_ID) => Group_ID == 0 ? null : GearSelectListDataGroup.GetValueOrDefault(Group_ID);

    /// <summary>How many things a ticket lets one choose from.</summary>
    public int GetComponentCount(int boxID) => GetGearSelectListDatas(Get(boxID)?.GroupID ?? 0)?.Count ?? 0;

    public override void Release()
    {
        base.Release();
        GearSelectListDataGroup.Clear();
    }

    protected override bool Build(StringBuilder message, GearSelectContainer container, bool checkValidity)
    {
        foreach (var group in container.gearselectlist.GroupBy(good => good.GroupID))
            GearSelectListDataGroup[group.Key] = [.. group];
        return AddRows(message, container.gearselect, row => row.ID);
    }
}
