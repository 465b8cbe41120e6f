namespace Rules.Gear;

/// <summary>Gear that goes beyond its limit, and what it becomes.</summary>
public sealed class GearOverPowerData
{
    public int ID;

    // Pairs of a material and how many of it: 7001:3;7002:1.
    public string MaterialItems = "";
    public int MaterialGearItemID;
    public int ResultGearID;
}

/// <summary>How gear is pushed beyond its limit.</summary>
[Root("GearOverPower")]
public sealed class GearOverPowerContainer : TableContainer
{
    [Rows("GearOverPowerData")] public List<GearOverPowerData> items = [];
}
