namespace Game.Model;

public sealed partial class WealthAccountData
{
    public static readonly IntentKey<List<CRMConditionInfo>> CRM_LIST = new();
    public static readonly IntentKey<List<CRMImageUrlData>> CRM_URL_INFO = new();
    public static readonly IntentKey<List<ShopEventData>> SHOP_EVENT_DATA = new();
    public static readonly IntentKey<List<ShopConditionInfo>> SHOP_CONDITION_LIST = new();
    public static readonly IntentKey<List<LimitedProduct>> OTHER_SHOP_INFO = new();
    public static readonly IntentKey<List<ClanShopInfo>> CLAN_SHOP_INFO = new();
    public static readonly IntentKey<List<KoutShopInfo>> KOUT_SHOP_INFO = new();
    public static readonly IntentKey<List<MasterLeagueShopInfo>> MASTERLEAGUE_SHOP_INFO = new();
    public static readonly IntentKey<bool> FIRST_BILL_STATE = new();

    public List<CRMConditionInfo> CrmConditionInfoList { get; set; } = [];
    public List<CRMImageUrlData> crmImageUrls { get; set; } = [];
    public List<ShopEventData> ShopEventDataList { get; set; } = [];
    public List<ShopConditionInfo> ShopConditionInfoList { get; set; } = [];
    public List<LimitedProduct> LimitedProducts { get; set; } = [];
    public List<ClanShopInfo> ClanShopInfoList { get; set; } = [];
    public List<KoutShopInfo> KnockOutShopInfoList { get; set; } = [];
    public List<MasterLeagueShopInfo> MasterLeagueShopInfoList { get; set; } = [];

    /// <summary>None before the first subscription.</summary>
    public SubscriptionAutoInfo? SubscriptionInfo { get; set; }

    /// <summary>The player has not bought anything for money yet.</summary>
    public bool IsFirstPurchase { get; set; }

    /// <summary>The free product of the black market can be taken.</summary>
    public bool IsBlackMarketFreeProduct { get; set; }

    /// <summary>Group offers that still want to open their popup.</summary>
    public List<CRMConditionInfo> CurIntroOpenPopupGroupCRMIDs { get; } = [];

    /// <summary>The personal offers were replaced.</summary>
    public event Action? OnCrmChanged;

    public ClanShopInfo? GetClanShopInfo(int productId) => ClanShopInfoList.Find(info => info.product_id == productId);

    public KoutShopInfo? GetKnockOutShopInfo(int productId) => KnockOutShopInfoList.Find(info => info.ProductId == productId);

    public MasterLeagueShopInfo? GetMasterLeagueShopInfo(int productId) =>
        MasterLeagueShopInfoList.Find(info => info.ProductId == productId);

    public LimitedProduct? GetLimitedProductInfo(int productId) => LimitedProducts.Find(info => info.ProductID == productId);

    public CRMConditionInfo? GetCrmInfo(int crmId) => CrmConditionInfoList.Find(info => info.crm_id == crmId);

    public void RefreshShop(JsonData? answer)
    {
        if (answer.ParseArray<CRMConditionInfo>("CRM_LIST") is not { } conditions)
            return;

        CrmConditionInfoList = conditions!;
        OnCrmChanged?.Invoke();
    }

    void InitShop(Intent it)
    {
        CrmConditionInfoList = it.Get(CRM_LIST) ?? [];
        crmImageUrls = it.Get(CRM_URL_INFO) ?? [];
        ShopEventDataList = it.Get(SHOP_EVENT_DATA) ?? [];
        ShopConditionInfoList = it.Get(SHOP_CONDITION_LIST) ?? [];
        LimitedProducts = it.Get(OTHER_SHOP_INFO) ?? [];
        ClanShopInfoList = it.Get(CLAN_SHOP_INFO) ?? [];
        KnockOutShopInfoList = it.Get(KOUT_SHOP_INFO) ?? [];
        MasterLeagueShopInfoList = it.Get(MASTERLEAGUE_SHOP_INFO) ?? [];
        SubscriptionInfo = it.Get(ShopManager.SUBSCRIPTION_INFO);
        IsFirstPurchase = it.Get(FIRST_BILL_STATE);
    }
}
