namespace Rules.Clans;

/// <summary>Something for clan coins.</summary>
public sealed class ClanShopData
{
    public int ClanProductID;
    public int Order;
    public string Name = "";
    public string Desc = "";
    public string SubDesc = "";
    [Column("StartTime")] public string StartTimeString = "";
    [Column("EndTime")] public string EndTimeString = "";
    public string Grade = "";
    public string Icon = "";
    public string BG = "";

    // The sponsor and his level that open it.
    [Column("UnlockSponsor")] public int Unlock_Sponsor;
    [Column("UnlockLv")] public int unlock_level;
    public int SaleMonth;
    public int SaleDay;
    public int AddSaleCount;
    public int PriceAmount;
    public int RewardID;
    public ShopInfoType InfoType;
    public int InfoCatalogID;
}

/// <summary>What clan coins buy.</summary>
public sealed class ClanShopContainer : TableContainer
{
    [Rows("ClanShop")] public List<ClanShopData> clanShopData = [];
}
