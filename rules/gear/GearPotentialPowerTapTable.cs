namespace Rules.Gear;

/// <summary>A tab of hidden powers.</summary>
public sealed class GearPotentialPowerTapData
{
    public int TapID;
    [Column("TapOrderNumber")] public int TapOrderNum;
    [Column("GearPotentialPowerGroupIdList")] public List<int> GearPotentialPowerGroupIDList = [];
    public string TapString = "";
}

/// <summary>The tabs of hidden power.</summary>
public sealed class GearPotentialPowerTapContainer : TableContainer
{
    [Rows("GearPotentialPowerTapData")] public List<GearPotentialPowerTapData> items = [];
}

public sealed class GearPotentialPowerTapTable : BaseTable<int, GearPotentialPowerTapData, GearPotentialPowerTapContainer, GearPotentialPowerTapTable>
{
    public IReadOnlyDictionary<int, GearPotentialPowerTapData> GearPotentialPowerTapDataDictionary => Items;

    public GearPotentialPowerTapData? GetGearPotentialPowerTapData(int tapID) => Get(tapID);

    protected override bool Build(StringBuilder message, GearPotentialPowerTapContainer container, bool checkValidity) =>
        AddRows(message, container.items, tab => tab.TapID);
}
