namespace Rules.Gear;

/// <summary>Gear that shares its hidden power.</summary>
public sealed class GearPotentialPowerGroupData
{
    public int GearPotentialPowerGroupID;
    [Column("GearUniqueIdList")] public List<int> GearUniqueIDList = [];
    public List<int> PotentialPowerOptionGroupList = [];
    public string GearPotentialPowerGroupIcon = "";
    public string GearPotentialPowerGroupString = "";
}

/// <summary>The groups of hidden power.</summary>
public sealed class GearPotentialPowerGroupContainer : TableContainer
{
    [Rows("GearPotentialPowerGroupData")] public List<GearPotentialPowerGroupData> items = [];
}

/// <summary>Gear that opens its potentials together.</summary>
public sealed class GearPotentialPowerGroupTable : BaseTable<int, GearPotentialPowerGroupData, GearPotentialPowerGroupContainer, GearPotentialPowerGroupTable>
{
    public IReadOnlyDictionary<int, GearPotentialPowerGroupData> GearPotentialPowerGroupDataDictionary => Items;

    public GearPotentialPowerGroupData? GetGearPotentialPowerGroupData(int gearPotentialPowerGroupID) => Get(gearPotentialPowerGroupID);

    /// <summary>The first group with a design of gear.</summary>
    public GearPotentialPowerGroupData? GetGearPotentialPowerGroupDataByGearUniqueID(int gearUniqueID) =>
        Items.Values.FirstOrDefault(group => group.GearUniqueIDList.Contains(gearUniqueID));

    protected override bool Build(StringBuilder message, GearPotentialPowerGroupContainer container, bool checkValidity)
    {
        foreach (var group in container.items)
        {
            group.GearUniqueIDList.RemoveAll(id => id <= 0);
            group.PotentialPowerOptionGroupList.RemoveAll(id => id <= 0);
        }

        return AddRows(message, container.items, group => group.GearPotentialPowerGroupID);
    }
}
