namespace Rules.Gear;

/// <summary>Gear that goes beyond its limit in a way that luck decides.</summary>
public sealed class GearRandomOverPowerData
{
    public int ID;

    // Pairs of a material and how many of it; more of them make one result likelier.
    public string MaterialItems = "";
    public string RandomMaterialItems = "";
    public int MaterialGearItemID;
    public int ResultGroupID;
}

/// <summary>Something that gear may become, and how likely.</summary>
public sealed class GearRandomOverPowerGroupData
{
    public int GroupID;
    public int ResultGearID;
    public int Rate;
    public int ProbRate;
}

/// <summary>Chances to push gear beyond its limit.</summary>
[Root("GearRandomOverPower")]
public sealed class GearRandomOverPowerContainer : TableContainer
{
    [Rows("GearRandomOverPowerData")] public List<GearRandomOverPowerData> items = [];
    [Rows("GearRandomOverPowerGroupData")] public List<GearRandomOverPowerGroupData> groups = [];
}
