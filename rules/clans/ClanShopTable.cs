namespace Rules.Clans;

/// <summary>Something for clan coins.</summary>
public sealed class ClanShopData : CoinProductData
{
    [Column("ClanProductID")] public int ClanProductID { get => productID; set => productID = value; }

    // The sponsor and his level that open it.
    [Column("UnlockSponsor")] public ClanSponsorType Unlock_Sponsor;
    [Column("UnlockLv")] public int unlock_level;
    public int RewardID;

    public override ShopCategory category => ShopCategory.CLANCOIN;
    public override int Package => RewardID;
}

/// <summary>What clan coins buy.</summary>
public sealed class ClanShopContainer : TableContainer
{
    [Rows("ClanShop")] public List<ClanShopData> clanShopData = [];
}

/// <summary>The clan's shop by its products.</summary>
public sealed class ClanShopTable : BaseTable<int, ClanShopData, ClanShopContainer, ClanShopTable>
{
    protected override bool Build(StringBuilder message, ClanShopContainer container, bool checkValidity) =>
        AddRows(message, container.clanShopData, row => row.productID);
}
