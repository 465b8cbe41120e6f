namespace Rules.Gear;

/// <summary>One design of gear at one rarity.</summary>
public sealed partial class GearItemData : GameItemData
{
    [Column("Parts")] public string partsName = "";
    [Column("GearType")] public GearItemType gearItemType;
    [Column("Color")] public string color = "";

    /// <summary>A number of <see cref="Rarity"/>.</summary>
    [Column("Rarity")] public int rarity;
    [Column("Order")] public int order;

    // Growth that the gear can't undergo, and growth that it can't be used up for.
    [Column("DisableUpgrade")] public DisableUpgrade disableUpgrade;
    [Column("DisableMaterial")] public DisableMaterial disableMaterial;
    [Column("DisableEquip")] public bool disableEquip;

    // The option groups of the six slots; 0 or less for none.
    [Column("Option_01")] public int MainOption_GroupID;
    [Column("Option_02")] public int Option1_GroupID;
    [Column("Option_03")] public int Option2_GroupID;
    [Column("Option_04")] public int Option3_GroupID;
    [Column("Option_05")] public int Option4_GroupID;
    [Column("Option_06")] public int Option5_GroupID;

    [Column("Achievement")] public int achievementID;
    [Column("GearBrand")] public GearBrandType brandtype;
    [Column("MainOptionType")] public MainOptionType mainOptionType;
    [Column("MainOptionTypeString")] public string mainOptionTypeString = "";
    [Column("Gear_AcquisitionPath_Desc")] public string acquisitionPath = "";
    [Column("PremiumGear")] public PremiumGearType premiumGear;
    public int VIPCollectID;
    [Column("Hide")] public bool isHide;

    /// <summary>The row that the gear becomes when its grade rises.</summary>
    public int GradeUpID;

    // What an upgrade uses up: the list, or else the single material.
    public int MaterialID;
    public int MaterialValue;
    public string MaterialList = "";

    /// <summary>Shared by all rarities of one design.</summary>
    public int UniqueUpgradeID;
    public int HappyPointValue;
    public int SellPrice;
    public int DonationBrandType;
    [Column("ClanEXPValue")] public int clan_exp_valuie;
    [Column("ClanSponsorValue")] public int clan_sponsor_value;
    public int SetVipCaseID;

    /// <summary>The rarity at which the design starts.</summary>
    public int OriginRarity;

    /// <summary>What a boxer carries with a pair: its grade. Those beyond legendary have high numbers, but weigh only a little more.</summary>
    public int Weight => (Rarity)rarity switch { Rarity.OverPower => (int)Rarity.Legendary + 1, Rarity.OmegaFusion => (int)Rarity.Legendary + 2, _ => rarity };

    GameItemCategory _category = GameItemCategory.GEAR;

    public override GameItemCategory category => _category;

    /// <summary>The option groups that are filled, in the order of the slots.</summary>
    public List<int> OptionGroupIDs => [.. Enumerable.Range(0, GearItem.OptionCountMax).Select(GetOptionGroupId).Where(id => id > 0)];

    /// <summary>What an upgrade uses up; none for a list that names nothing.</summary>
    public List<UpgradeMaterialData>? UpgradeMaterials =>
        MaterialList.Length > 0 ? UpgradeMaterialData.Parse(MaterialList) : [new UpgradeMaterialData(MaterialID, MaterialValue)];

    public int GetOptionGroupId(int index) => index switch
    {
        0 => MainOption_GroupID,
        1 => Option1_GroupID,
        2 => Option2_GroupID,
        3 => Option3_GroupID,
        4 => Option4_GroupID,
        5 => Option5_GroupID,
        _ => 0,
    };

    public int GetSubOptionCount() => Enumerable.Range(1, GearItem.OptionCountMax - 1).Count(index => GetOptionGroupId(index) > 0);

    public int GetMaxLevel() => CommonLogicFunc.GetGearCurMaxUpgradeLevel(rarity);

    public override string GetPartsName() => partsName;

    public override void CompilePartsName(string[] partsNames)
    {
        if (partsNames.Length > (int)CostumeType.GLOVES)
            partsNames[(int)CostumeType.GLOVES] = partsName;
    }

    public override void initCategory(GameItemCategory type) => _category = type;
}

public sealed partial record UpgradeMaterialData(int MaterialId, int Count)
{
    /// <summary>Reads a list such as 501:3;502:10; none when it holds no pair.</summary>
    public static List<UpgradeMaterialData>? Parse(string? text)
    {
        var pairs = Pair().Matches(text ?? "");
        return pairs.Count == 0 ? null : [.. pairs.Select(pair => new UpgradeMaterialData(Number(pair.Groups[1]), Number(pair.Groups[2])))];

        static int Number(Capture digits) => int.TryParse(digits.ValueSpan, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    public override string ToString() => $"Material ID: {MaterialId} / Count: {Count}";

    [GeneratedRegex(@"(\d+):(\d+);?")]
    private static partial Regex Pair();
}

[Root("GearTable")]
public sealed class GearItemContainer : TableContainer
{
    [Rows("GearItems", "Gears")] public List<GearItemData> items = [];
}

/// <summary>The gear that exists.</summary>
public sealed class GearItemTable : BaseTable<int, GearItemData, GearItemContainer, GearItemTable>
{
    /// <summary>The rarities of each design, one row each.</summary>
    public Dictionary<int, List<GearItemData>> GearItemDataDictionaryWithUniqueUpgradeID { get; } = [];

    public override void Release()
    {
        base.Release();
        GearItemDataDictionaryWithUniqueUpgradeID.Clear();
    }

    protected override bool Build(StringBuilder message, GearItemContainer container, bool checkValidity)
    {
        foreach (var row in container.items)
        {
            if (!Items.TryAdd(row.itemID, row))
                return Fail(message, $"Duplicate Item ID : {row.itemID}");

            var design = GearItemDataDictionaryWithUniqueUpgradeID.GetOrAdd(row.UniqueUpgradeID);
            if (!design.Exists(other => other.rarity == row.rarity))
                design.Add(row);
        }

        return true;
    }
}
