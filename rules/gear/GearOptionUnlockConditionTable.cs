namespace Rules.Gear;

/// <summary>A potential that the server grants once a design of gear is good enough.</summary>
public sealed class GearOptionUnlockConditionData
{
    public int GearUniqueID;
    public int GearOptionID;

    // A higher rarity will do at any level.
    public int OptionUnlockRarity;
    public int OptionUnlockLevel;

    /// <summary>The group of potential options that opens for the design.</summary>
    public int PotentialPowerIDMatch;
    public int IndividualPotentialID;
}

public sealed class GearOptionUnlockConditionContainer : TableContainer
{
    [Rows("GearOptionUnlockCondition")] public List<GearOptionUnlockConditionData> items = [];
}

/// <summary>The conditions of each design of gear.</summary>
public sealed class GearOptionUnlockConditionTable
    : BaseTable<int, List<GearOptionUnlockConditionData>, GearOptionUnlockConditionContainer, GearOptionUnlockConditionTable>
{
    readonly Dictionary<int, List<GearOptionUnlockConditionData>> _matches = [];

    public IReadOnlyDictionary<int, List<GearOptionUnlockConditionData>> GearOptionUnlockConditionDictionary => Items;

    public List<GearOptionUnlockConditionData>? GetGearOptionUnlockConditionDatas(int gearUniqueID) => Get(gearUniqueID);

    public List<GearOptionUnlockConditionData>? GetGearOptionUnlockConditionDatasByMatchID(int matchID) =>
        _matches.GetValueOrDefault(matchID);

    public override void Release()
    {
        base.Release();
        _matches.Clear();
    }

    protected override bool Build(StringBuilder message, GearOptionUnlockConditionContainer container, bool checkValidity)
    {
        foreach (var group in container.items.GroupBy(row => row.GearUniqueID))
            Items[group.Key] = [.. group];
        foreach (var group in container.items.GroupBy(row => row.PotentialPowerIDMatch))
            _matches[group.Key] = [.. group];

        return Succeed(message, Items.Count);
    }
}
