namespace Rules.Items;

/// <summary>Why a product stands out.</summary>
public enum SalesType
{
    DEFAULT,
    SPECIAL,
    FIRST,
}

/// <summary>When a limit of purchases begins anew.</summary>
public enum PeriodResetType
{
    NO_RESET,
    MONTH_BEGINNING_RESET,
    LAST_WEEK_THURSDAY_RESET,
}

/// <summary>Something for real money.</summary>
public sealed class InAppItemData
{
    [Column("ProductID")] public string productID = "";
    [Column("ProductNo")] public int productNo;
    [Column("Market")] public MarketType MarketType;
    public eIAPGoodsType GoodsType;
    public int GoodsAmount;
    [Column("Active")] public bool active;
    [Column("ActiveInGame")] public bool activeInGame;
    [Column("OrderNo")] public short order;
    public int LogPriceKRW;
    [Column("LogPriceKorKakao")] public string LogPriceUnitKakao = "";
    [Column("LogPriceDrasikForKakao")] public string LogPriceKakao = "";
    [Column("SalesType")] public SalesType salesType;
    [Column("FamousItem")] public bool isHot;
    [Column("Giftable")] public bool isGiftable;
    [Column("BonusAmount")] public int bonusValue;
    public int PackageId;
    public int SaleLimitCount;
    [Column("PeriodResetType")] public PeriodResetType PeriodType;
    [Column("TAB")] public short tabIndex;
    [Column("PREFAB")] public string PrefabName = "";
    [Column("IMAGE")] public string ImageName = "";
    [Column("NAME_STRING")] public string NameString = "";
    [Column("DESC_STRING")] public string DescString = "";
    [Column("AMOUNT_STRING")] public string AmountString = "";
    [Column("BONUS_STRING")] public string BonusString = "";
}

/// <summary>Goods for real money.</summary>
public sealed class InAppItemContainer : TableContainer
{
    [Rows("InAppItems", "Item")] public List<InAppItemData> items = [];
}
