/*
 * Holds the master coin shop's goods as bare rows, gathered in one list under the name
 * MasterLeagueShopData, with no lookup or check of its own.
 */
namespace Rules.Leagues;

/// <summary>Something for master coins.</summary>
public sealed class MasterLeagueShopData
{
    public int MLShopProductID;
    public int Order;
    public eMasterLeagueShopUnlockType UnlockType;
    public string UnlockTypeParam1 = "";
    public string Name = "";
    public string Desc = "";
    public string SubDesc = "";
    public int AddSaleCount;
    /// <summary>
    /// Month and day start at −1, so an unset one differs from 0.
    /// </summary>
    public int SaleMonth = -1;
    public int SaleDay = -1;
    /// <summary>
    /// Both ends stay text here, so whoever compares times must parse them first.
    /// </summary>
    [Column("StartTime")] public string StartTimeString = "";
    [Column("EndTime")] public string EndTimeString = "";
    public string Grade = "";
    public string Icon = "";
    public string BG = "";
    public int PriceAmount;
    [Column("Set_PackageID")] public int PackageID;
    public ShopInfoType InfoType;
    public int InfoCatalogID;
}

/// <summary>What master coins buy.</summary>
public sealed class MasterLeagueShopContainer : TableContainer
{
    [Rows("MasterLeagueShopData")] public List<MasterLeagueShopData> items = [];
}
