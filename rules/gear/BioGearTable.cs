namespace Rules.Gear;

public sealed class BioGearItemData
{
    public int BioGearItemID;
    public int BioGearGrade;

    /// <summary>Who may wear it: 4 anybody, 1 to 3 boxers of that <see cref="eTargetBody"/>, above 4 the boxer with that id.</summary>
    public int BioGearEquipCondition;
    public int UpgradeKey;
    public int BioGearMileageValue;

    // Both options work at the level of the bio gear.
    public int BioGearMainOptionID;
    public int BioGearFixedOptionID;
    public int SuperComboSkill_ID;
    public string BioGearName = "";
    public string BioGearDesc = "";
    public string BioGearIcon = "";
    public int BioGearItemOrder;

    /// <summary>A count that screens show with a copy of the row.</summary>
    [NotInFile] public int Value;

    public bool Suits(int charId) => Suits(BioGearEquipCondition, charId);

    public static bool Suits(int condition, int charId) => condition switch
    {
        (int)eTargetBody.all_Body => true,
        > (int)eTargetBody.all_Body => condition == charId,
        _ => CharacterTable.Instance.GetBodyData(charId)?.BodyType == condition,
    };
}

/// <summary>The step to one level.</summary>
public sealed class BioGearUpgradeData
{
    List<RewardItem>? _materials;

    public int UpgradeKey;
    public int UpgradeLevel;
    public int RequiredBioGearAmount;

    /// <summary>Copies that are still of use from the level before on.</summary>
    public int BioGearMaxAmount;

    /// <summary>Amounts such as I:7001:3, with commas between.</summary>
    public string? KeyRequiredMaterial;
    public int GoldPrice;

    public List<RewardItem>? GetMaterialItems() => KeyRequiredMaterial == null
        ? null
        : _materials ??= [.. KeyRequiredMaterial.Split(',').Select(amount => amount.Split(':') is [var type, var id, var value, ..]
            ? new RewardItem(type, int.Parse(id, CultureInfo.InvariantCulture), int.Parse(value, CultureInfo.InvariantCulture))
            : throw new TableException($"Level {UpgradeLevel} of bio gear upgrade {UpgradeKey} has a material '{amount}', not one such as I:7001:3"))];
}

public sealed class BioGearContainer : TableContainer
{
    [Rows("BioGearItemData")] public List<BioGearItemData> BioGearItem_List = [];
    [Rows("BioGearUpgradeData")] public List<BioGearUpgradeData> BioGearUpgrade_List = [];
}

/// <summary>The bio gears and how they grow.</summary>
public sealed class BioGearTable : BaseTable<int, BioGearItemData, BioGearContainer, BioGearTable>
{
    readonly Dictionary<int, List<BioGearUpgradeData>> _upgrades = [];

    public IReadOnlyDictionary<int, BioGearItemData> BioGearItemDataDict => Items;
    public IReadOnlyDictionary<int, List<BioGearUpgradeData>> BioGearUpgradeDataDic => _upgrades;

    public BioGearItemData? GetBioGear(int bioGearItemID) => Get(bioGearItemID);

    public BioGearUpgradeData? GetBioUpgradeData(int bioUpgradeKey, int upgradeLevel) =>
        _upgrades.GetValueOrDefault(bioUpgradeKey)?.Find(step => step.UpgradeLevel == upgradeLevel);

    public int GetMaxCapableBioGearAmount(int bioUpgradeKey, int targetLevel) =>
        GetBioUpgradeData(bioUpgradeKey, targetLevel)?.BioGearMaxAmount ?? 0;

    public override void Release()
    {
        base.Release();
        _upgrades.Clear();
    }

    protected override bool Build(StringBuilder message, BioGearContainer container, bool checkValidity)
    {
        foreach (var group in container.BioGearUpgrade_List.GroupBy(step => step.UpgradeKey))
            _upgrades[group.Key] = [.. group];
        foreach (var step in container.BioGearUpgrade_List)
            step.GetMaterialItems();

        return AddRows(message, container.BioGearItem_List, row => row.BioGearItemID);
    }
}
