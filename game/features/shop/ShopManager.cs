namespace Game.Features.Shop;

/// <summary>Offers of the shop, and when the player hears of them.</summary>
public sealed class ShopManager : MonoSingleton<ShopManager>
{
    public static readonly IntentKey<List<TermInfo>> TERMPRODUCT_INFO = new();
    public static readonly IntentKey<SubscriptionAutoInfo> SUBSCRIPTION_INFO = new();

    /// <summary>The place where a film fills the changing shelf anew.</summary>
    public const string RotationAd = "RotationShop";

    /// <summary>What the server has on its shelves now.</summary>
    public sealed class ShopProductInfo
    {
        readonly Dictionary<ShopCategory, List<ShopProductData>> _products;

        public ShopProductInfo(JsonData answer)
        {
            _products = new()
            {
                [ShopCategory.BOX] = Read(answer, "BOXPRODUCT_LIST"), [ShopCategory.OTHER] = Read(answer, "OTHERPRODUCT_LIST"),
                [ShopCategory.GOLD] = Read(answer, "GOLDPRODUCT_LIST"), [ShopCategory.CASH] = Read(answer, "CASHPRODUCT_LIST"),
                [ShopCategory.TERM] = Read(answer, "TERMPRODUCT_LIST"), [ShopCategory.COSTUMEBOX] = Read(answer, "COSTUMEBOXPRODUCT_LIST"),
                [ShopCategory.GYMPOINT] = Read(answer, "GYMPOINTPRODUCT_LIST"),
            };
            SetRotationInfo(answer);
        }

        public ShopRotationInfoData? Rotation { get; private set; }

        /// <summary>Takes the changing shelf from an answer that tells of it. The shop has a badge while something there is free.</summary>
        public void SetRotationInfo(JsonData answer)
        {
            if (answer.ToObject<ShopRotationInfoData>("ROTATIONPRODUCT_LIST") is not { } shelf)
                return;

            Rotation = shelf;
            var slots = shelf.GetRotationDataList();
            _products[ShopCategory.ROTATION] = [.. slots.Select(slot => new ShopProductData { order = slot.place, productId = slot.productId, buyCount = slot.buyCount })];
            NotificationManager.MainMenuShop.Set(slots.Exists(slot =>
                slot.isOpen && RotationProductTable.Instance.Get(slot.productId) is { priceAmount: 0 } free && slot.buyCount < free.limitCount));
        }

        /// <summary>In their order. Offers are the player's own, and cards and the club are always there.</summary>
        public List<ShopProductData> GetShopProductList(ShopCategory category) => _products.TryGetValue(category, out var products) ? products : category switch
        {
            ShopCategory.SUBSCRIPTION or ShopCategory.ATTENDANCE =>
                [.. ShopPurchaseTable.Instance.shopTableData.GetValueOrDefault(category, []).Where(row => row.used).Select(row => new ShopProductData { productId = row.productID })],
            _ when CoinShelves.RequestOf(category) != null => [.. CoinShelves.On(category).Select(row => new ShopProductData { productId = row.productID })],
            _ => [.. OfferManager.On(category).Select(offer => new ShopProductData { productId = offer.productID })],
        };

        /// <summary>Takes a shelf whose prices grow with each purchase.</summary>
        public void SetGymPoints(JsonData answer)
        {
            if (answer.ContainsKey("GYMPOINTPRODUCT_LIST"))
                _products[ShopCategory.GYMPOINT] = Read(answer, "GYMPOINTPRODUCT_LIST");
        }

        static List<ShopProductData> Read(JsonData answer, string key) =>
            [.. (answer.ToObject<List<ShopProductData>>(key) ?? []).OrderBy(product => product.order)];
    }

    public List<TermInfo> termProducts { get; private set; } = [];

    /// <summary>How often the changing shelf can still be filled anew today by everybody, and by members of the club beyond that.</summary>
    public static int RemainingRefreshCount => Math.Max(0, FreeRefreshes - Refreshed);

    public static int SubscripitonRemainingRefreshCount => Math.Max(0, ExtraRefreshes - Math.Max(0, Refreshed - FreeRefreshes));

    public static bool IsRotationProductListRefreshEnabled => RemainingRefreshCount + SubscripitonRemainingRefreshCount > 0;

    static int Refreshed => ShopService.Rotation?.currentRefreshCount ?? 0;

    static int FreeRefreshes => (int)ConstantTable.Instance[ConstantsType.RotationProduct_RefreshCount];

    static int ExtraRefreshes => SubscriptionManager.BenefitOf(eSubscriptionBenefitType.ROTATIONSHOP_EXTRA_REFRESH);

    public override void Init(Intent it)
    {
        termProducts = it.Get(TERMPRODUCT_INFO) ?? [];
        AttendanceProductManager.Init(it);
        ShopService.ResetShopProductData();
        ShopService.RequestShopProductData((_, _) => { });
    }

    /// <summary>What something costs while it is in the sale.</summary>
    public static int SalePrice(SaleEvent_Type type, int price) =>
        EventManager.instance.saleEvents.Find(sale => sale.event_type == $"{type}" && sale.start_date <= CommonUtil.UTCNow && sale.end_date > CommonUtil.UTCNow) is { } sale
            ? price - CommonLogicFunc.Discount_Amount(price, sale.discount_rate) : price;

    /// <summary>When a product ends that pays every day; none when it does not run.</summary>
    public DateTime? GetTermExpiredDate(int productId) =>
        termProducts.Find(term => term.id == productId && term.expired_datetime > CommonUtil.UTCNow)?.expired_datetime;

    public void RefreshTermProduct(JsonData answer)
    {
        AttendanceProductManager.Refresh(answer);
        SubscriptionManager.instance.Refresh(answer);
        if (answer.ToObject<List<TermInfo>>("TERMPRODUCT_INFO") is { } terms)
            termProducts = terms;
    }
}
