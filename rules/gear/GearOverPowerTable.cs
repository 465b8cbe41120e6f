namespace Rules.Gear;

/// <summary>Gear that goes beyond its limit, and what it becomes.</summary>
public sealed class GearOverPowerData
{
    public int ID;

    // Pairs of a material and how many of it: 7001:3;7002:1.
    [Column("MaterialItems")] public string materialItems = "";
    public int MaterialGearItemID;
    public int ResultGearID;

    /// <summary>What it takes beside the piece itself.</summary>
    public List<UpgradeMaterialData>? MaterialItems => UpgradeMaterialData.Parse(materialItems);
}

/// <summary>How gear is pushed beyond its limit.</summary>
[Root("GearOverPower")]
public sealed class GearOverPowerContainer : TableContainer
{
    [Rows("GearOverPowerData")] public List<GearOverPowerData> items = [];
}

/// <summary>What becomes of gear that is pushed beyond its limit. Of two recipes for one piece the first counts.</summary>
public sealed class GearOverPowerTable : BaseTable<int, GearOverPowerData, GearOverPowerContainer, GearOverPowerTable>
{
    /// <summary>By the piece that one begins with.</summary>
    public GearOverPowerData? GetGearOverPowerData(int gearID) => Get(gearID);

    public bool ContainsGear(int gearID) => Exists(gearID);

    /// <summary>−1 for gear that can't.</summary>
    public int GetTargetGearID(int gearID) => Get(gearID)?.ResultGearID ?? -1;

    public List<UpgradeMaterialData>? GetUpgradeMaterialDataList(int gearID) => Get(gearID)?.MaterialItems;

    protected override bool Build(StringBuilder message, GearOverPowerContainer container, bool checkValidity)
    {
        foreach (var row in container.items)
            Items.TryAdd(row.MaterialGearItemID, row);

        return Succeed(message, Items.Count);
    }
}
