namespace Rules.Gear;

/// <summary>Gear that goes beyond its limit in a way that luck decides.</summary>
public sealed class GearRandomOverPowerData
{
    public int ID;

    // Pairs of a material and how many of it; more of them make one result likelier.
    [Column("MaterialItems")] public string materialItems = "";
    [Column("RandomMaterialItems")] public string randomMaterialItems = "";
    public int MaterialGearItemID;
    public int ResultGroupID;

    public List<UpgradeMaterialData>? MaterialItems => UpgradeMaterialData.Parse(materialItems);

    /// <summary>What it takes when one result shall come more often.</summary>
    public List<UpgradeMaterialData>? RandomMaterialItems => UpgradeMaterialData.Parse(randomMaterialItems);
}

/// <summary>Something that gear may become, and how likely.</summary>
public sealed class GearRandomOverPowerGroupData
{
    public int GroupID;
    public int ResultGearID;
    public int Rate;

    /// <summary>What its choice adds to the rate.</summary>
    public int ProbRate;

    /// <summary>The rates of all results of the group.</summary>
    public int RateSumByGroupID { get; internal set; }
}

/// <summary>Chances to push gear beyond its limit.</summary>
[Root("GearRandomOverPower")]
public sealed class GearRandomOverPowerContainer : TableContainer
{
    [Rows("GearRandomOverPowerData")] public List<GearRandomOverPowerData> items = [];
    [Rows("GearRandomOverPowerGroupData")] public List<GearRandomOverPowerGroupData> groups = [];
}

/// <summary>What may become of gear that is pushed beyond its limit at random. Of two recipes for one piece the first counts.</summary>
public sealed class GearRandomOverPowerTable : BaseTable<int, GearRandomOverPowerData, GearRandomOverPowerContainer, GearRandomOverPowerTable>
{
    readonly Dictionary<int, List<GearRandomOverPowerGroupData>> GearRandomOverPowerGroupDataDict = [];

    public GearRandomOverPowerData? GetRandomOverPowerDataByMaterialGearID(int gearID) => Items.Values.FirstOrDefault(row => row.MaterialGearItemID == gearID);

    public List<GearRandomOverPowerGroupData>? GetResultGearIDByRandomOverPowerGroupID(int groupID) => GearRandomOverPowerGroupDataDict.GetValueOrDefault(groupID);

    /// <summary>How likely a result is, from 0 to 1.</summary>
    /// <param name="rateUpGearID">The chosen one; 0 for none.</param>
    public float GetChance(GearRandomOverPowerGroupData result, int rateUpGearID) =>
        RateOf(result, rateUpGearID) / (float)Math.Max(1, result.RateSumByGroupID + (GearRandomOverPowerGroupDataDict[result.GroupID].Find(row => row.ResultGearID == rateUpGearID)?.ProbRate ?? 0));

    /// <summary>The weight of a result, with what its choice adds.</summary>
    public static int RateOf(GearRandomOverPowerGroupData result, int rateUpGearID) => result.Rate + (result.ResultGearID == rateUpGearID ? result.ProbRate : 0);

    public override void Release()
    {
        base.Release();
        GearRandomOverPowerGroupDataDict.Clear();
    }

    protected override bool Build(StringBuilder message, GearRandomOverPowerContainer container, bool checkValidity)
    {
        foreach (var row in container.items)
            Items[row.ID] = row;
        foreach (var group in container.groups.GroupBy(row => row.GroupID))
        {
            GearRandomOverPowerGroupDataDict[group.Key] = [.. group];
            foreach (var row in group)
                row.RateSumByGroupID = group.Sum(other => other.Rate);
        }

        return Succeed(message, GearRandomOverPowerGroupDataDict.Count);
    }
}
