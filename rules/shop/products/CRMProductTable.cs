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

/// <summary>A picture that whoever runs the server gives an offer, in place of the game's own.</summary>
public sealed class CRMImageUrlData
{
    [JsonAttrib] public int productID { get; set; }
    [JsonAttrib] public string ImageURL { get; set; } = "";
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

    /// <summary>Nobody gets it before and after. Most have no such days.</summary>
    public DateTime StartTime => DateOf(StartTimestring, DateTime.MinValue);
    public DateTime EndTime => DateOf(EndTimestring, DateTime.MaxValue);

    /// <summary>Where it stands in the shop. Offers of an event have a shelf of their own.</summary>
    public ShopCategory Shelf => CRMType == CRMCategory.EventType ? ShopCategory.CRMEVENT : Enum.Parse<ShopCategory>($"{ShopOrderType}");

    /// <summary>It brings clothes only, and the player has them all.</summary>
    public bool IsOwned(Func<int, bool> has) =>
        packageidlist?.SelectMany(id => RewardTable.Instance.GetPackageItem(id) ?? []).ToList() is { Count: > 0 } rewards && rewards.TrueForAll(reward => IsOwned(reward, has));

    /// <summary>One of these is enough, and the player has it.</summary>
    public static bool IsOwned(RewardItem reward, Func<int, bool> has) => reward.TYPE == RewardTypes.REWARD_ITEM && ItemTable.Instance.IsOnce(reward.ID) && has(reward.ID);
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

    /// <summary>Takes over what the server sends. Rows that the shop has already stay the same objects, so its shelves show the same.</summary>
    public void UpdateTable(List<CrmProductInfo>? infoList)
    {
        foreach (var info in infoList ?? [])
        {
            // A slip in a date shows here, and not to a player who would get the offer.
            _ = (ShopBaseData.DateOf(info.StartTimestring, default), ShopBaseData.DateOf(info.EndTimestring, default));
            ConvertData(info, Items.TryGetValue(info.ProductID, out var known) ? known : Items[info.ProductID] = new() { productID = info.ProductID });
        }
    }

    /// <summary>None takes the offer out.</summary>
    internal void Put(int productId, CrmProductInfo? info)
    {
        if (info != null)
            UpdateTable([info]);
        else
            Items.Remove(productId);
    }

    /// <summary>What it costs stays with the shop.</summary>
    static void ConvertData(CrmProductInfo info, CRMProductData row)
    {
        row.GroupCRMID = info.GroupCRMID;
        row.InAppID = info.InAppID;
        row.orderNo = info.OrderNo;
        row.CRMTypeTier = info.CRMTypeTier;
        row.CRMGroup = info.CRMGroup;
        (row.CRMType, row.ShopOrderType, row.FeedbackType) = (Parse<CRMCategory>(info.CRMType), Parse<ShopCrmOrderType>(info.ShopOrderType), Parse<FeedbackType>(info.FeedbackType));
        row.Alarm = info.Alarm;
        row.CRMCountDown = info.CRMCountDown;
        row.Rollupimage = info.RollUpImage;
        row.Icon = info.Icon;
        row.Image = info.Image;
        row.Name = info.Name;
        row.CRMDesc = info.CRMDesc;
        row.Notice = info.Notice;
        row.ValueLabel = info.ValueLabel;
        row.packageidlist = IdsIn(info.PackageID);
        row.SaleTime = info.SaleTime;
        row.SaleMonth = info.SaleMonth;
        row.SaleDay = info.SaleDay;
        row.AddSaleCount = info.AddSaleCount;
        row.StartTimestring = info.StartTimestring;
        row.EndTimestring = info.EndTimestring;
        row.DiscountItem = info.DiscountItem;
        row.DiscountRate = info.DiscountRate;
        row.ProductName = info.ProductName;
        row.InfoType = Parse<ShopInfoType>(info.InfoType);
        row.CRMSubDesc = info.CRMSubDesc;
        row.InfoCatalogID = info.InfoCatalogID;
        row.ioscheck = info.ioscheck;

        // A name that nobody knows stands for the first value.
        static T Parse<T>(string name) where T : struct, Enum => Enum.TryParse(name, out T value) ? value : default;
    }

    /// <summary>Numbers with commas between them.</summary>
    internal static List<int> IdsIn(string text) => XmlUtil.Numbers(text).FindAll(id => id > 0);

    protected override bool Build(StringBuilder message, CRMProductContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.productID);
}
