namespace Rules.Gear;

/// <summary>What a piece of gear gives and costs when it is used up to improve another.</summary>
public sealed class GearUpgradeItemData
{
    /// <summary>Rarity and level of the improved piece, then of the material: 6|10|2|0.</summary>
    [Column("Key")] public string key = "";
    [Column("Rate")] public int UpgradeExp;
    [Column("Price")] public int UpgradePrice;
}

/// <summary>What material of the better lines gives on top, in percent.</summary>
public sealed class GearUpgradeAddRateData
{
    [Column("Gear_SubGrade")] public PremiumGearType GearSubGrade;
    [Column("Add_Rate")] public int AddRate;
}

/// <summary>What it costs to renovate a piece of gear at a level.</summary>
public sealed class CombineUpgradeData
{
    [Column("ItemID")] public int itemID;
    [Column("Level")] public int level;
    [Column("UpgradePrice")] public string upgradePriceString = "";
    [Column("UpgradeMaterials")] public string upgradeMaterialsListString = "";

    public CraftingItemData UpgradePrice => field ??= new(upgradePriceString, ':');
    public List<CraftingItemData> UpgradeMaterials => field ??= CraftingItemData.ParseList(upgradeMaterialsListString);
}

[XmlOption(Server | Optional)]
public sealed class GearUpgradeContainer : TableContainer
{
    [Rows("Items", "Item")] public List<GearUpgradeItemData> items = [];
    [Rows("AddRate", "Item")] public List<GearUpgradeAddRateData> addRates = [];
    [Rows("CombineUpgradeData", "Item")] public List<CombineUpgradeData> combineUpgradeDataList = [];
}

/// <summary>How gear is improved with other gear. Read on demand, since it is large.</summary>
public sealed class GearUpgradeTable : BaseTable<string, GearUpgradeItemData, GearUpgradeContainer, GearUpgradeTable>
{
    readonly Dictionary<PremiumGearType, GearUpgradeAddRateData> addRateData = [];

    public Dictionary<int, List<CombineUpgradeData>> CombineUpgradeDataList { get; } = [];

    public static string? GetKey(GearItem? target, GearItem? material) =>
        target is null || material is null ? null : GetKey(GradeOf(target), target.level, GradeOf(material), material.level);

    public static string GetKey(int targetGrade, int targetLevel, int materialGrade, int materialLevel) =>
        string.Create(CultureInfo.InvariantCulture, $"{targetGrade}|{targetLevel}|{materialGrade}|{materialLevel}");

    public GearUpgradeItemData? GetUpgradeData(GearItem? target, GearItem? material) => GetKey(target, material) is { } key ? Get(key) : null;

    public int GetUpgradeExp(GearItem? target, GearItem? material) => GetUpgradeData(target, material)?.UpgradeExp ?? 0;

    public int GetUpgradePrice(GearItem? target, GearItem? material) => GetUpgradeData(target, material)?.UpgradePrice ?? 0;

    /// <summary>What a line of gear gives on top, as a part of the whole.</summary>
    public float GetAddRate(int subGrade) => (addRateData.GetValueOrDefault((PremiumGearType)subGrade)?.AddRate ?? 0) * 0.01f;

    public CombineUpgradeData? GetCombineUpgradeData(int itemID, int level) =>
        CombineUpgradeDataList.GetValueOrDefault(itemID)?.Find(row => row.level == level);

    public override void Release()
    {
        base.Release();
        addRateData.Clear();
        CombineUpgradeDataList.Clear();
    }

    protected override bool Build(StringBuilder message, GearUpgradeContainer container, bool checkValidity)
    {
        foreach (var row in container.items)
        {
            if (checkValidity && Items.ContainsKey(row.key))
                return Fail(message, $"Duplicate Key : {row.key}");
            Items[row.key] = row;
        }

        addRateData.Clear();
        foreach (var row in container.addRates)
            addRateData.Add(row.GearSubGrade, row);
        CombineUpgradeDataList.Clear();
        foreach (var rows in container.combineUpgradeDataList.GroupBy(row => row.itemID))
            CombineUpgradeDataList[rows.Key] = [.. rows];
        return true;
    }

    /// <summary>Gear beyond its limit counts as legendary here.</summary>
    static int GradeOf(GearItem gear) => gear.Rarity == (int)Rarity.OverPower ? (int)Rarity.Legendary : gear.Rarity;
}
