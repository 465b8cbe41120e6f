namespace Game.Model;

public sealed partial class WealthAccountData
{
    public static readonly IntentKey<List<CRMConditionInfo>> CRM_LIST = new(), ATTENDANCE_PRODUCT_CRM_LIST = new();
    public static readonly IntentKey<List<CRMImageUrlData>> CRM_URL_INFO = new();
    public static readonly IntentKey<List<ShopEventData>> SHOP_EVENT_DATA = new();
    public static readonly IntentKey<List<LimitedProduct>> OTHER_SHOP_INFO = new();
    public static readonly IntentKey<List<CoinShopInfo>> CLAN_SHOP_INFO = new(), KOUT_SHOP_INFO = new(), MASTERLEAGUE_SHOP_INFO = new();
    public static readonly IntentKey<bool> FIRST_BILL_STATE = new();

    List<CRMImageUrlData> _crmImageUrls = [];

    public List<CRMConditionInfo> CrmConditionInfoList { get; set; } = [];

    /// <summary>Cards that are on sale, and how long.</summary>
    public List<CRMConditionInfo> AttendanceList { get; set; } = [];
    public List<ShopEventData> ShopEventDataList { get; set; } = [];
    public List<LimitedProduct> LimitedProducts { get; set; } = [];

    /// <summary>What was bought for coins of the clan, the knock-out and the master league.</summary>
    public List<CoinShopInfo> CoinShopInfoList { get; set; } = [];

    /// <summary>None before the first subscription.</summary>
    public SubscriptionAutoInfo? SubscriptionInfo { get; set; }

    /// <summary>The player has not bought diamonds for money yet: his first ones count double.</summary>
    public bool IsFirstPurchase { get; private set; }

    /// <summary>None while the player has bought none of it since its shelf was filled.</summary>
    public CoinShopInfo? GetCoinShopInfo(int productId) => CoinShopInfoList.Find(info => info.ProductId == productId && info.ExpiredDate > CommonUtil.UTCNow);

    /// <summary>None while the player has bought none of it in the present period.</summary>
    public LimitedProduct? GetLimitedProductInfo(int productId) => LimitedProducts.Find(info => info.ProductID == productId && info.ExpireDate > CommonUtil.UTCNow);

    public CRMConditionInfo? GetCrmInfo(int crmId) => CrmConditionInfoList.Find(info => info.crm_id == crmId);

    /// <summary>Where the server's own picture of an offer lies; none for most.</summary>
    /// <param name="shopEventType">Empty for what is no event. Events of passes name the pass, not its ticket.</param>
    public string? GetCrmImageUrl(int productId, string shopEventType = "")
    {
        var product = shopEventType switch
        {
            "SEASONPASS" => SeasonPassProductTable.Instance.GetSeasonPassProductDataByTargetSeasonPassID(productId)?.productID,
            "STEPSEASONPASS" => StepSeasonPassManager.Instance.FindProductID(productId),
            _ => productId,
        };
        return _crmImageUrls.Find(row => row.productID == product)?.ImageURL;
    }

    /// <summary>For the buttons of the lobby: an offer that still sells something (1 and 3), or one that ends soon (2).</summary>
    public bool IsAlarmSequenceStatusDataActivated(int status, int crmGroupID)
    {
        if (GetCrmInfo(crmGroupID) is not { } offer || CRMProductTable.Instance.GetCRMData(crmGroupID) is not { } row || !ShopManager.IsCRMProductAvailable(row))
            return false;
        return status is 1 or 3
            || status == 2 && (offer.expired_date - CommonUtil.UTCNow).TotalSeconds <= (double)ConstantTable.Instance[ConstantsType.SaleNearfinishGuideProductRemainTime];
    }

    /// <summary>Offers that stand on a shelf and still sell something, in its order. Members of a group only show behind their group.</summary>
    public List<CRMProductData> CrmDataList(ShopCategory category) =>
    [
        .. CrmConditionInfoList.Select(offer => CRMProductTable.Instance.GetCRMData(offer.crm_id)).OfType<CRMProductData>()
            .Where(row => row.Shelf == category && row is not { CRMType: CRMCategory.GroupType, GroupCRMID: 0 } && !ShopManager.IsClosed(row)).OrderBy(row => row.orderNo),
    ];

    public void RefreshShop(JsonData? answer)
    {
        foreach (var info in new[] { CLAN_SHOP_INFO, KOUT_SHOP_INFO, MASTERLEAGUE_SHOP_INFO }.SelectMany(key => answer.ToObject<List<CoinShopInfo>>($"{key}") ?? []))
        {
            CoinShopInfoList.RemoveAll(old => old.ProductId == info.ProductId);
            CoinShopInfoList.Add(info);
        }
        if (answer.ToObject<List<CRMConditionInfo>>("CRM_LIST") is { } offers)
        {
            ShopManager.SetEarned(offers.Where(offer => GetCrmInfo(offer.crm_id) is not { } old || old.expired_date < offer.expired_date));
            CrmConditionInfoList = offers;
        }
        LimitedProducts = answer.ToObject<List<LimitedProduct>>("OTHER_SHOP_INFO") ?? LimitedProducts;
        SubscriptionInfo = answer.ToObject<SubscriptionAutoInfo>("SUBSCRIPTION_INFO") ?? SubscriptionInfo;
        if (answer.ContainsKey(FIRST_BILL_STATE.ToString()))
            IsFirstPurchase = answer.ToObject<bool>($"{FIRST_BILL_STATE}");
    }

    void InitShop(Intent it)
    {
        CrmConditionInfoList = it.Get(CRM_LIST) ?? [];
        _crmImageUrls = it.Get(CRM_URL_INFO) ?? [];
        AttendanceList = it.Get(ATTENDANCE_PRODUCT_CRM_LIST) ?? [];
        ShopEventDataList = it.Get(SHOP_EVENT_DATA) ?? [];
        LimitedProducts = it.Get(OTHER_SHOP_INFO) ?? [];
        CoinShopInfoList = [.. it.Get(CLAN_SHOP_INFO) ?? [], .. it.Get(KOUT_SHOP_INFO) ?? [], .. it.Get(MASTERLEAGUE_SHOP_INFO) ?? []];
        SubscriptionInfo = it.Get(ShopManager.SUBSCRIPTION_INFO);
        IsFirstPurchase = it.Get(FIRST_BILL_STATE);
    }
}
