namespace Game.Features.Shop;

// ShopManager.Offers.cs   which offers the player has, and which of them still sell something
// ShopManager.Alarms.cs   which of them are told where he is

/// <summary>What the game knows of the shop between two requests: its shelves, and what the player bought that still runs.</summary>
public sealed partial class ShopManager : MonoSingleton<ShopManager>
{
    public static readonly IntentKey<List<TermInfo>> TERMPRODUCT_INFO = new();
    public static readonly IntentKey<SubscriptionAutoInfo> SUBSCRIPTION_INFO = new();
    public static readonly IntentKey<List<AttendanceProductInfo>> ATTENDANCE_PRODUCT_INFO = new();

    /// <summary>The place where a film fills the changing shelf anew.</summary>
    public const string RotationAd = "RotationShop";

    /// <summary>Things that the shelves hold now, by the first shelf that sells them.</summary>
    readonly Dictionary<int, ShopCategory> itemSalesTable = [];
    List<TermInfo> _termInfos = [];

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
            SetRotationInfo(answer.ToObject<ShopRotationInfoData>("ROTATIONPRODUCT_LIST"));
        }

        public ShopRotationInfoData? rotationInfoData { get; private set; }

        /// <summary>The shop has a badge while something on the changing shelf is free.</summary>
        public void SetRotationInfo(ShopRotationInfoData? info)
        {
            if (info == null)
                return;

            rotationInfoData = info;
            var slots = info.GetRotationDataList();
            _products[ShopCategory.ROTATION] = [.. slots.Select(slot => new ShopProductData { order = slot.place, productId = slot.rotationProductId, buyCount = slot.rotationProductBuyCount })];
            var isFree = slots.Exists(slot =>
                slot.IsSlotOpen && RotationProductTable.Instance.Get(slot.rotationProductId) is { priceAmount: 0 } free && slot.rotationProductBuyCount < free.limitCount);
            NotificationManager.Shop.Set((int)ShopCategory.ROTATION, isFree);
        }

        /// <summary>In their order. Offers are the player's own, and the club is always there.</summary>
        public List<ShopProductData> GetShopProductList(ShopCategory category) => _products.TryGetValue(category, out var products) ? products : category switch
        {
            ShopCategory.SUBSCRIPTION => ListOf(ShopPurchaseTable.Instance.shopTableData.GetValueOrDefault(category, []).Where(row => row.used)),
            ShopCategory.ATTENDANCE => ListOf(instance.DistinctAttendanceProductDataList),
            _ when CoinShelves.RequestOf(category) != null => ListOf(CoinShelves.On(category)),
            _ => ListOf((AccountDataManager.WealthData?.CrmDataList(category) ?? []).Where(row => !HasEventShopData(row.productID))),
        };

        /// <summary>Takes a shelf whose prices grow with each purchase.</summary>
        public void SetGymPointInfo(List<ShopProductData> list) => _products[ShopCategory.GYMPOINT] = list;

        static List<ShopProductData> ListOf(IEnumerable<ShopBaseData> rows) => [.. rows.Select(row => new ShopProductData { productId = row.productID })];

        static List<ShopProductData> Read(JsonData answer, string key) => [.. (answer.ToObject<List<ShopProductData>>(key) ?? []).OrderBy(product => product.order)];
    }

    /// <summary>How often the changing shelf can still be filled anew today by everybody, and by members of the club beyond that.</summary>
    public static int RemainingRefreshCount => Math.Max(0, FreeRefreshes - CurrentRefreshedCount);

    public static int SubscripitonRemainingRefreshCount => Math.Max(0, SubscriptionManager.RotationExtraRefreshCount - Math.Max(0, CurrentRefreshedCount - FreeRefreshes));

    public static bool IsRotationProductListRefreshEnabled => RemainingRefreshCount + SubscripitonRemainingRefreshCount > 0;

    /// <summary>A film fills the shelf anew, but not for the last minutes of the day.</summary>
    public static bool IsAdReady => AdManager.instance.IsReady(RotationAd) && (adRotationShop?.Limit is not { } least || GetRemainingTimeSecs() > least);

    public static AdUnitData? adRotationShop => AdTable.Instance.Get(RotationAd);

    /// <summary>Until the shelf holds other things by itself.</summary>
    static double GetRemainingTimeSecs() => CommonUtil.GetRemainTime(ShopService.NextDay).TotalSeconds;

    static int CurrentRefreshedCount => ShopService.Rotation?.currentRefreshCount ?? 0;

    static int FreeRefreshes => (int)ConstantTable.Instance[ConstantsType.RotationProduct_RefreshCount];

    /// <summary>Cards that the player bought. Those that have run out are among them until the server forgets them.</summary>
    public List<AttendanceProductInfo> AttendanceProductInfoList { get; private set; } = [];

    /// <summary>Cards of the shop: first those that run, then those that are offered.</summary>
    public List<ShopBaseData> DistinctAttendanceProductDataList =>
    [
        .. AttendanceProductInfoList.Where(info => !info.IsExpired()).Select(info => info.id)
            .Union((AccountDataManager.WealthData?.AttendanceList ?? []).Where(offer => !offer.IsExpired()).Select(offer => offer.crm_id))
            .Select(AttendanceProductTable.Instance.GetAttendanceProductData).OfType<ShopBaseData>(),
    ];

    public override void Init(Intent it)
    {
        _earned.Clear();
        _termInfos = it.Get(TERMPRODUCT_INFO) ?? [];
        AttendanceProductInfoList = it.Get(ATTENDANCE_PRODUCT_INFO) ?? [];
        SetAttendanceNotification();
        ShopService.ResetShopProductData();
        ShopService.RequestShopProductData((_, _) => { });
    }

    /// <summary>A day that ended under the player's eyes takes him back to the lobby.</summary>
    public static OnClickAction? GetGoToMenuAction(QuorinsResult result) =>
        result.Equals(ExceptionCodes.COMMON_CHANGE_DAY) ? () => GameManager.Goto(GameSceneType.Menu) : null;

    /// <summary>What something costs while it is in the sale.</summary>
    public static int SalePrice(SaleEvent_Type type, int price) =>
        EventManager.instance.listSaleEvent.Find(sale => sale.event_type == $"{type}" && sale.start_date <= CommonUtil.UTCNow && sale.end_date > CommonUtil.UTCNow) is { } sale
            ? price - CommonLogicFunc.Discount_Amount(price, sale.discount_rate) : price;

    /// <summary>Which of the places that the player opens a product lies in.</summary>
    public static eRotationShopSlotType GetRotationShopSlotType(int productID) => ShopService.Rotation?.Find(productID)?.SlotType ?? eRotationShopSlotType.NONE;

    /// <summary>Where the shop has something now; none where it has not.</summary>
    public ShopCategory? IsForSale(int itemId) => itemSalesTable.TryGetValue(itemId, out var category) ? category : null;

    /// <summary>The shelves hold other things from now on.</summary>
    public void SetSalesTable(IEnumerable<ShopBaseData> items)
    {
        itemSalesTable.Clear();
        foreach (var row in items.Where(row => row.used).OrderBy(row => row.category))
            foreach (var item in row.GetContainedItems())
                itemSalesTable.TryAdd(item, row.category);
    }

    /// <summary>When a product ends that pays every day; none when it does not run.</summary>
    public DateTime? GetTermExpiredDate(int id) => _termInfos.Find(term => term.id == id && term.expired_datetime > CommonUtil.UTCNow)?.expired_datetime;

    public void RefreshTermProduct(JsonData? ack)
    {
        AccountDataManager.WealthData?.RefreshShop(ack);
        _termInfos = ack.ToObject<List<TermInfo>>("TERMPRODUCT_INFO") ?? _termInfos;
        if (ack.ToObject<List<AttendanceProductInfo>>("ATTENDANCE_PRODUCT_INFO") is not { } cards)
            return;
        AttendanceProductInfoList = cards;
        SetAttendanceNotification();
    }

    /// <summary>None when the card does not run.</summary>
    public AttendanceProductInfo? GetAttendanceProductInfoByProductID(int productID) => AttendanceProductInfoList.Find(info => info.id == productID && !info.IsExpired());

    /// <summary>Gifts of a card that the player has reached and not taken.</summary>
    public int CountWaitingRewards(int productID) =>
        GetAttendanceProductInfoByProductID(productID) is { } info ? Enumerable.Range(1, info.last_reward_number).Count(day => !info.IsRewarded(day)) : 0;

    /// <summary>Each card has a badge while a gift waits; one that has ended has none any more.</summary>
    public void SetAttendanceNotification()
    {
        foreach (var product in AttendanceProductTable.Items.Keys)
            NotificationManager.Attendance.Set(product, CountWaitingRewards(product) > 0);
    }

    /// <summary>A card that still brings something, today or later.</summary>
    public static bool HasGift(AttendanceProductInfo info) =>
        !info.IsExpired() && (instance.CountWaitingRewards(info.id) > 0 || info.last_reward_number < AttendanceProductTable.DaysOf(info.id).Count);
}
