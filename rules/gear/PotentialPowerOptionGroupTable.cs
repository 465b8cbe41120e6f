namespace Rules.Gear;

/// <summary>What an opened potential gives to one design of gear.</summary>
public sealed class PotentialPowerOptionGroupData
{
    public int PotentialPowerOptionGroupID;

    /// <summary>The design of gear.</summary>
    public int GearUniqueID;

    // The rarity and level that the gear needs before the potential can be opened.
    public int PotentialPowerUnlockGrade;
    public int PotentialPowerUnlockLevel;
    public string OptionIcon = "";
    public int OptionID;
    public string PotentailPowerString = "";
}

public sealed class PotentialPowerOptionGroupContainer : TableContainer
{
    [Rows("PotentialPowerOptionGroupData")] public List<PotentialPowerOptionGroupData> items = [];
}

/// <summary>The potentials that can be opened. Each is a group of rows, one for each design of gear.</summary>
public sealed class PotentialPowerOptionGroupTable
    : BaseTable<int, List<PotentialPowerOptionGroupData>, PotentialPowerOptionGroupContainer, PotentialPowerOptionGroupTable>
{
    readonly Dictionary<int, List<int>> _grades = [];

    /// <summary>The grades of each design of gear, in the order of the file.</summary>
    public IReadOnlyDictionary<int, List<int>> PotentialPowerUnlockGradeDictionary => _grades;

    public List<PotentialPowerOptionGroupData>? GetPotentialPowerOptionGroupDataList(int potentialPowerOptionGroupID) =>
        Get(potentialPowerOptionGroupID);

    public int GetPotentialPowerUnlockGrade(int potentialPowerOptionGroupID) =>
        Get(potentialPowerOptionGroupID)?[0].PotentialPowerUnlockGrade ?? 0;

    public int GetPotentialPowerUnlockLevel(int potentialPowerOptionGroupID) =>
        Get(potentialPowerOptionGroupID)?[0].PotentialPowerUnlockLevel ?? 0;

    /// <summary>The grade of the design's first row, 1 without any.</summary>
    public int GetMinimumPotentialPowerUnlockGrade(int gearUniqueID) => _grades.GetValueOrDefault(gearUniqueID)?[0] ?? 1;

    public override void Release()
    {
        base.Release();
        _grades.Clear();
    }

    protected override bool Build(StringBuilder message, PotentialPowerOptionGroupContainer container, bool checkValidity)
    {
        foreach (var group in container.items.GroupBy(row => row.PotentialPowerOptionGroupID))
            Items[group.Key] = [.. group];
        foreach (var group in container.items.GroupBy(row => row.GearUniqueID))
            _grades[group.Key] = [.. group.Select(row => row.PotentialPowerUnlockGrade)];

        return Succeed(message, Items.Count);
    }
}
