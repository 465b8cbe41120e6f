namespace Rules.Items.Records;

/// <summary>What a <see cref="CatalogItem"/> is a choice of.</summary>
public enum CatalogItemType
{
    ConsumeItem = 0,
    GearSelectItem = 1,
}

/// <summary>An owned catalogue entry.</summary>
public sealed class CatalogItem
{
    [JsonAttrib(Name = "item_sn")] public long ItemSn { get; set; }
    [JsonAttrib(Name = "member_idx")] public long MemberIdx { get; set; }
    [JsonAttrib(Name = "catalog_item_type")] public CatalogItemType CatalogItemType { get; set; }
    [JsonAttrib(Name = "item_id")] public int ItemId { get; set; }
    [JsonAttrib(Name = "item_value")] public int ItemValue { get; set; }
}

/// <summary>What the client keeps of a <see cref="CatalogItem"/>.</summary>
public sealed class CatalogItemView
{
    public CatalogItemView()
    {
    }

    public CatalogItemView(CatalogItem item) =>
        (CatalogItemType, ItemId, ItemValue) = (item.CatalogItemType, item.ItemId, item.ItemValue);

    [JsonAttrib] public CatalogItemType CatalogItemType { get; set; }
    [JsonAttrib] public int ItemId { get; set; }
    [JsonAttrib] public int ItemValue { get; set; }
}

/// <summary>Something that the game shop sells.</summary>
public sealed class GameShopProduct
{
    [JsonAttrib(Name = "PRODUCT_ID")] public int ProductID { get; set; }
    [JsonAttrib(Name = "ITEM_ID")] public int ItemID { get; set; }
    [JsonAttrib(Name = "PRODUCT_GROUP")] public int ProductGroup { get; set; }

    /// <summary>A price code: "G" gold, "C" diamonds …</summary>
    [JsonAttrib(Name = "PRICE_TYPE")] public string PriceType { get; set; } = "";
    [JsonAttrib(Name = "PRICE_AMOUNT")] public int PriceAmount { get; set; }
    [JsonAttrib(Name = "ITEM_COUNT")] public int ItemCount { get; set; }
    [JsonAttrib(Name = "CAN_BUY_MIN_LEVEL")] public short CanBuyMinLevel { get; set; }
    [JsonAttrib(Name = "CAN_BUY_MAX_LEVEL")] public short CanBuyMaxLevel { get; set; }
    [JsonAttrib(Name = "PRODUCT_TYPE")] public string ProductTypeDBCode { get; set; } = "";
    [JsonAttrib(Name = "USE_ALLOWED_TIME")] public long UseAllowedTime { get; set; }
}
