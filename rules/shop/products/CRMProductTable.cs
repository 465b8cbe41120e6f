namespace Rules.Shop.Products;

/// <summary>How an offer is sold.</summary>
public enum CRMCategory
{
    DefaultType,
    SelectType,
    EventType,
    NormalizationType,
    EliteType,
    GroupType,
    CustomType,
}

/// <summary>The tab that shows an offer.</summary>
public enum ShopCrmOrderType
{
    CRM,
    CRMMONTHLY,
    CRMWEEKLY,
    CRMCOSTUME,
    CRMADDSHOP1,
    CRMADDSHOP2,
    CRMADDSHOP3,
    CRMADDSHOP4,
    CRMADDSHOP5,
    ATTENDANCE,
    CUSTOMPACK,
}

/// <summary>An offer made to some players for a while.</summary>
public sealed class CRMProductData : ShopBaseData
{
    public string InAppID = "";
    [Column("OrderNo")] public int orderNo;
    public int CRMTypeTier;
    public bool ActivePopup;
    public CRMCategory CRMType;
    public int CRMGroup;
    public int GroupCRMID;
    [Column("RollUpImage")] public string Rollupimage = "";
    public string Icon = "";
    public string Image = "";
    public string Name = "";
    public string ProductName = "";
    public string CRMSubDesc = "";
    public string Notice = "";
    public string CRMDesc = "";
    public string ValueLabel = "";

    [Column("PackageID")] public List<int> packageidlist = [];
    [Column("StartTime")] public string StartTimestring = "";
    [Column("EndTime")] public string EndTimestring = "";
    public ShopCrmOrderType ShopOrderType;
    /// <summary>Of an event: it comes each so many weeks, for the last so many days.</summary>
    public int SaleTime, SaleDay;
    public int SaleMonth;
    public int AddSaleCount;
    public int CRMCountDown;
    public bool DiscountItem;
    public int DiscountRate;
    public bool Alarm;
    public bool ioscheck;
    public ShopInfoType InfoType;
    public int InfoCatalogID;
    public FeedbackType FeedbackType;

    public override ShopCategory category => ShopCategory.CRM;

    /// <summary>Where it stands in the shop. Offers of an event have a shelf of their own.</summary>
    public ShopCategory Shelf => CRMType == CRMCategory.EventType ? ShopCategory.CRMEVENT : Enum.Parse<ShopCategory>($"{ShopOrderType}");
}

/// <summary>What personal offers contain.</summary>
public sealed class CRMProductContainer : TableContainer
{
    [Rows("CRMProduct")] public List<CRMProductData> items = [];
}

/// <summary>Personal offers, as the game has them and as the server corrects them after a login.</summary>
public sealed class CRMProductTable : BaseTable<int, CRMProductData, CRMProductContainer, CRMProductTable>
{
    /// <summary>Where the answer to a login has the corrections.</summary>
    public const string INTENT_KEY_UPDATE_LIST = "WEB_CRM_PRODUCT_LIST";

    public CRMProductData? GetCRMData(int id) => Get(id);

    /// <summary>Changes the rows that the shop has already, so that its shelves show the same.</summary>
    public void UpdateTable(List<CrmProductInfo>? infoList)
    {
        foreach (var info in infoList ?? [])
            if (Get(info.ProductID) is { } row)
                (row.Image, row.Name, row.CRMDesc, row.packageidlist) = (info.Image, info.Name, info.CRMDesc, [.. info.PackageID.Split(',').Select(int.Parse)]);
    }

    protected override bool Build(StringBuilder message, CRMProductContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
