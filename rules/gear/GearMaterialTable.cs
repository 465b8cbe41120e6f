/*
 * Holds the materials that gear is improved with, the tabs that sort them, and the recipes by
 * which they are made and taken apart. GearMaterialContainer receives the three sets of rows;
 * GearMaterialTable.Build then indexes the materials by item id and copies each set into a list
 * for callers to read. Prices and ingredients stay as text in OmegaMaterialCraftData until they
 * are first asked for.
 */
namespace Rules.Gear;

/// <summary>What a material is for.</summary>
public enum eMaterialType
{
    All,
    GearUpgrade,
    GearOverPower,
    Omega,
    BIO,
}

/// <summary>Something that gear is improved with.</summary>
public sealed class GearMaterialData : GameItemData
{
    public string ItemType = "";
    public string ItemDesc = "";
    public int ConsumeTrigger;
    public string ThirdpartyData = "";
    public bool IsAddable;
    [Column("Rarity")] public int RarityValue;
    public GearItemType GearType;
    public int GearBrand;
    public eMaterialType MaterialType;
    public int MainOptionType;
    public string MaterialTypeDesc = "";
    public int Order;
    public bool Show;

    public override GameItemCategory category => GameItemCategory.MATERIAL;
}

/// <summary>A tab of the lists of materials.</summary>
public sealed class MaterialTabData
{
    public int TabID;
    public int Order;
    public eMaterialType MaterialType;
    public string TabName = "";
    public bool IsMaterialMillMenu;
}

/// <summary>How a material is made and taken apart.</summary>
public sealed class OmegaMaterialCraftData
{
    [Column("ItemID")] public int itemID;
    [Column("IsCraftable")] public bool isCraftable;
    [Column("IsDismantlable")] public bool isDismantlable;

    // Each amount is a kind, an id and a number with colons between them.
    [Column("CraftPrice")] public string craftPriceListString = "";
    [Column("DismantlePrice")] public string dismantlePriceListString = "";
    [Column("MaterialItems")] public string materialItemListString = "";
    [Column("DismantleItem")] public string dismantleItemString = "";
    public bool IsMaterialSwappable;
    public bool IsDismantleSwappable;

    /// <summary>
    /// Parsed at the first read and then kept, so a later change to the string has no effect and
    /// callers share one object. The three properties below work the same way.
    /// </summary>
    public CraftingItemData CraftPrice => field ??= new(craftPriceListString, ':');
    public CraftingItemData DismantlePrice => field ??= new(dismantlePriceListString, ':');
    public List<CraftingItemData> MaterialItemList => field ??= CraftingItemData.ParseList(materialItemListString);
    public List<CraftingItemData> DismantleItemList => field ??= CraftingItemData.ParseList(dismantleItemString);
}

/// <summary>What gear is improved with.</summary>
[Root("MaterialItemTable")]
public sealed class GearMaterialContainer : TableContainer
{
    [Rows("MaterialItem", "Material")] public List<GearMaterialData> items = [];
    [Rows("MaterialTab", "Material")] public List<MaterialTabData> MaterialTabList = [];
    [Rows("OmegaMaterialCraftData", "Material")] public List<OmegaMaterialCraftData> OmegaMaterialCraftList = [];
}

/// <summary>Materials, the tabs of their lists, and how they are made.</summary>
public sealed class GearMaterialTable : BaseTable<int, GearMaterialData, GearMaterialContainer, GearMaterialTable>
{
    /// <summary>
    /// The same row objects as in Items, but in the order of the container. The list itself is a
    /// copy, so adding to it leaves the container alone.
    /// </summary>
    public List<GearMaterialData> GearMaterialList { get; private set; } = [];

    public List<MaterialTabData> MaterialTabList { get; private set; } = [];

    public List<OmegaMaterialCraftData> OmegaMaterialCraftList { get; private set; } = [];

    /// <summary>
    /// Assigns new lists instead of clearing the old ones, so a caller that still holds one keeps
    /// its rows.
    /// </summary>
    public override void Release()
    {
        base.Release();
        (GearMaterialList, OmegaMaterialCraftList) = ([], []);
    }

    protected override bool Build(StringBuilder message, GearMaterialContainer container, bool checkValidity)
    {
        // Must come first: when AddRows refuses the rows, Build ends here and the three lists keep
        // what they held before.
        if (!AddRows(message, container.items, row => row.itemID))
            return false;

        (GearMaterialList, MaterialTabList, OmegaMaterialCraftList) = ([.. container.items], [.. container.MaterialTabList], [.. container.OmegaMaterialCraftList]);
        return true;
    }
}
