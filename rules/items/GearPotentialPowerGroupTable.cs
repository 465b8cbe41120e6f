namespace Rules.Items;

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
