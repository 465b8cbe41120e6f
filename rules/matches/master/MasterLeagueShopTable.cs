/*
 * Does for master coins what a coin shop needs: each row fills the common product's number and
 * overrides its category, package and star points, and the table finds rows by that number.
 */
namespace Rules.Matches.Master;

/// <summary>Something for master coins.</summary>
public sealed class MasterLeagueShopData : CoinProductData
{
    /// <summary>
    /// Shares its value with the inherited productID, so filling this column also sets the key that
    /// Build uses.
    /// </summary>
    [Column("MLShopProductID")] public int MLShopProductID { get => productID; set => productID = value; }
    public eMasterLeagueShopUnlockType UnlockType;
    public string UnlockTypeParam1 = "";
    [Column("Set_PackageID")] public int PackageID;

    public override ShopCategory category => ShopCategory.MASTERCOIN;
    public override int Package => PackageID;
    /// <summary>
    /// UnlockTypeParam1 is passed for other unlock types too; the first argument is true only for
    /// Starpoint.
    /// </summary>
    public override int StarPoints => PointsOf(UnlockType == eMasterLeagueShopUnlockType.Starpoint, UnlockTypeParam1);
}

/// <summary>What master coins buy.</summary>
public sealed class MasterLeagueShopContainer : TableContainer
{
    [Rows("MasterLeagueShopData")] public List<MasterLeagueShopData> items = [];
}

/// <summary>The master league's shop by its products.</summary>
public sealed class MasterLeagueShopTable : BaseTable<int, MasterLeagueShopData, MasterLeagueShopContainer, MasterLeagueShopTable>
{
    protected override bool Build(StringBuilder message, MasterLeagueShopContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
