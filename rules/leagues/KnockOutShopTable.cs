/*
 * Holds the knockout shop's goods as plain rows: the container's list takes the rows named
 * KnockOutShop, and nothing here looks them up or checks them.
 */
namespace Rules.Leagues;

/// <summary>Something for knockout coins.</summary>
public sealed class KnockOutShopData
{
    public int KnockProductID;
    public int Order;
    [Column("Name")] public string NameStrID = "";
    public string Desc = "";
    public string Grade = "";
    public string Icon = "";
    public string BG = "";
    public int PriceAmount;
    public int RewardID;
    public ShopInfoType InfoType;
    public int InfoCatalogID;
    public eKnockoutShopUnlockType UnlockType;
    public string UnlockTypeParam1 = "";
    public string SubDesc = "";
    public int AddSaleCount;
    [Column("StartTime")] public string StartTimeString = "";
    [Column("EndTime")] public string EndTimeString = "";
    /// <summary>
    /// Starts at −1, as the day does, so a row that sets no month stays distinct from one that says
    /// 0.
    /// </summary>
    public int SaleMonth = -1;
    public int SaleDay = -1;
}

/// <summary>What knockout coins buy.</summary>
public sealed class KnockOutShopContainer : TableContainer
{
    [Rows("KnockOutShop")] public List<KnockOutShopData> items = [];
}
