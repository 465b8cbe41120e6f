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

public sealed class GearPotentialPowerGroupTable : BaseTable<int, GearPotentialPowerGroupData, GearPotentialPowerGroupContainer, GearPotentialPowerGroupTable>
{
    protected override bool Build(StringBuilder message, GearPotentialPowerGroupContainer container, bool checkValidity)
    {
        foreach (var group in container.items)
            Items[group.GearPotentialPowerGroupID] = group;
        return true;
    }
}
