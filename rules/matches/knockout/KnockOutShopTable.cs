/*
 * Binds the rows of the knockout coin shop to the common coin product, so that shared code reads
 * category, package and star points through overrides, and keys them by product number.
 */
namespace Rules.Matches.Knockout;

/// <summary>Something for knockout coins.</summary>
public sealed class KnockOutShopData : CoinProductData
{
    /// <summary>
    /// Writes through to the inherited productID, which Build takes as the key; a separate field
    /// would leave that key unset.
    /// </summary>
    [Column("KnockProductID")] public int KnockProductID { get => productID; set => productID = value; }
    public int RewardID;
    public eKnockoutShopUnlockType UnlockType;
    public string UnlockTypeParam1 = "";

    public override ShopCategory category => ShopCategory.KNOCKOUTCOIN;
    public override int Package => RewardID;
    /// <summary>
    /// The parameter goes along as text; the flag tells PointsOf whether the unlock type is
    /// Starpoint.
    /// </summary>
    public override int StarPoints => PointsOf(UnlockType == eKnockoutShopUnlockType.Starpoint, UnlockTypeParam1);
}

/// <summary>What knockout coins buy.</summary>
public sealed class KnockOutShopContainer : TableContainer
{
    [Rows("KnockOutShop")] public List<KnockOutShopData> items = [];
}

/// <summary>The knock-out's shop by its products.</summary>
public sealed class KnockOutShopTable : BaseTable<int, KnockOutShopData, KnockOutShopContainer, KnockOutShopTable>
{
    protected override bool Build(StringBuilder message, KnockOutShopContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
