namespace Game.Features.Shop.Counter;

/// <summary>What a card tells of its product. Name and notice are keys of the string table, the description is a text.</summary>
/// <param name="count">0 for things that are sold by the piece.</param>
/// <param name="left">How often the player may still buy it; none without a limit.</param>
/// <param name="owned">How many of it he has, for things that he keeps.</param>
/// <param name="runsUntil">The player has it until then, and may buy it again afterwards.</param>
/// <param name="grade">Of gear; 0 for everything else.</param>
/// <param name="kind">What sort of thing it is: a text.</param>
/// <param name="isLocked">The player must open its place first.</param>
/// <param name="rewards">What is in it, when that is more than its picture shows.</param>
/// <param name="places">Of a package of one's own: what is in it anyway, and what the buyer chooses.</param>
/// <param name="productBoxID">Whose odds the player may look up; 0 for none.</param>
/// <param name="expiredTime">When the offer ends, or when there is more of it.</param>
/// <param name="after">What has to come first: a text and what stands in it.</param>
/// <param name="sale">Percent that it is cheaper than by itself.</param>
/// <param name="hasInfo">There is more to say of it than a card can, though nothing is in it.</param>
/// <param name="isOwned">The player has it, and needs it only once.</param>
public sealed record UIShopProductData(
    string icon, string name, string desc, int count, string notice = "", int? left = null, int? owned = null, DateTime? runsUntil = null,
    int grade = 0, string kind = "", bool isLocked = false, IReadOnlyList<RewardItem>? rewards = null, IReadOnlyList<CustomPackageData>? places = null,
    int productBoxID = 0, DateTime? expiredTime = null, (string text, object value)? after = null, int sale = 0, bool hasInfo = false, bool isOwned = false)
{
    /// <summary>Something opens that tells more.</summary>
    public bool HasInfo => hasInfo || rewards != null || places != null || productBoxID != 0;

    /// <summary>Said of what stands for a while.</summary>
    public const string Ends = "Shop_Ends";

    public const string SCENE_SHOP_ROTATION_PRODUCT_CLOSE = "Scene_Shop_RotationProduct_Close";
    const string POSSESSION_LABEL_KEY = "Popup_IntensiveTraining_MembershipItem_Amount";

    /// <summary>How much there is of it, or how long, for whom that is known: a text and what stands in it.</summary>
    public (string text, object value)? Stock => this switch
    {
        { runsUntil: { } end } => ("Popup_TimeBox_Left", CommonUtil.GetRemainTime(end).ToString(length: 2)),
        { after: { } condition } => condition,
        { IsOver: true } => (SCENE_SHOP_ROTATION_PRODUCT_CLOSE, 0),
        { left: { } pieces } when expiredTime == null || pieces != 1 => ("Scene_InApp_RemainSaleCount", Math.Max(0, pieces)),
        // Narrow cards break the line before a time, not in it.
        { expiredTime: { } last } => (Ends, CommonUtil.GetRemainTime(last).ToString(length: 2).Replace(' ', '\u00A0')),
        { owned: { } mine } => (POSSESSION_LABEL_KEY, mine),
        _ => null,
    };

    public bool IsSoldOut => this is { left: < 1 } or { runsUntil: not null } or { after: not null } or { IsOver: true } or { isOwned: true };

    /// <summary>Key of what stands in place of the price of what can't be bought.</summary>
    public string WhyNot => this switch
    {
        { isOwned: true } => "Shop_Owned",
        { runsUntil: not null } => "Shop_Running",
        { after: not null } => "Shop_Next",
        { IsOver: true } => SCENE_SHOP_ROTATION_PRODUCT_CLOSE,
        _ => "Shop_SoldOut",
    };

    /// <summary>The card changes by itself.</summary>
    public bool HasTime => runsUntil != null || expiredTime != null;

    bool IsOver => expiredTime is { } end && left != 0 && CommonUtil.IsExpired(end);
}

// UIShopProductBase.ProductInfo.cs   what it costs

/// <summary>The card of a product: what it is, what it costs, and the button that buys it. Each kind of product has a card of its own.</summary>
public abstract partial class UIShopProductBase : SceneComponent
{
    /// <summary>What is said of every card of a shelf at once.</summary>
    public const string SaleNotice = "Shop_Notice_Sale";

    public UISprite itemSprite = null!;
    public UILabelHelper itemName = null!, itemAmount = null!;
    public UILabelHelper? labelLimit, noticeLabel, soldOutText;
    public UILabel? itemDesc;
    public SceneObject? noticeObject, soldOut, chosen, locked;

    /// <summary>Nobody should walk past what costs nothing.</summary>
    public SceneObject? _effectFree;

    /// <summary>It brings a gift to whoever was brought along by a friend.</summary>
    public SceneObject? _purchaseFriendInvite;
    public UIPriceSale? _sale;

    /// <summary>What is in it, piece by piece.</summary>
    public UIShopProductCRMSubItems? itemGrid;

    /// <summary>Says what is in it.</summary>
    public SceneObject? _objInfoBtn;

    /// <summary>The ground of the picture, in the colour of the grade.</summary>
    public UISprite? slot;
    public UIPriceItem priceItem = null!;

    /// <summary>The player points at it; without a listener he buys with the price alone.</summary>
    [Runtime] public Action<UIShopProductBase>? onChoose { get; set; }

    /// <summary>Something of it changed.</summary>
    [Runtime] public Action? onRefresh { get; set; }

    [Runtime] public ShopBaseData Row { get; private set; } = null!;
    [Runtime] public int productId => Row.productID;

    public abstract UIShopProductData Goods { get; }

    public bool IsSoldOut => Goods.IsSoldOut;

    public bool IsFriendInvite => FriendInviteManager.Instance.IsShowInviteFriendObject(productId);

    /// <summary>A friend may get it too.</summary>
    public bool isGiftable => ShopTable.Instance.Get(productId) is { isGiftable: true } && !IsSoldOut;

    /// <summary>Said to whoever has too few of the coins that pay for it.</summary>
    protected virtual string Lack => "";

    /// <summary>Gear needs room in the bag.</summary>
    protected virtual bool IsGearItem => false;

    /// <summary>Of the next piece.</summary>
    public virtual ProductInfo productInfo => new(Row);

    /// <summary>All pieces that are left, and what they cost together; none where there is one at most, or no end of them.</summary>
    public (int pieces, int price)? Rest => GetProductCount(rotationPackage: true) is > 1 and var left ? (left, PriceOf(left)) : null;

    /// <param name="rotationPackage">All pieces that are left, not one.</param>
    protected virtual int GetProductCount(bool rotationPackage) => 1;

    /// <summary>Of so many pieces together.</summary>
    protected virtual int PriceOf(int count) => productInfo.Amount * count;

    /// <param name="look">Names another template of the same kind of card.</param>
    public static UIShopProductBase? CreateSlot(Transform parent, ShopBaseData row, string look = "")
    {
        var kind = row is CRMProductData { Shelf: ShopCategory.CUSTOMPACK or ShopCategory.CRMEVENT } offer ? offer.Shelf : row.category;
        var template = $"ShopProduct{kind}{look}";
        var slot = parent.AttatchObject<UIShopProductBase>($"prefabs/ui/uiitems/{template}");
        if (slot == null)
            return null;

        slot.Init(row);
        return slot;
    }

    public void Init(ShopBaseData row)
    {
        Row = row;
        (sceneObject.Get<ShopTraceLogComponent>() ?? sceneObject.Add<ShopTraceLogComponent>()).Set(row.productID, ShopTraceLogManager.GetPriceTypeToTraceType(row.priceType));
        RefreshSlotUI();
    }

    /// <summary>What the large button says.</summary>
    public virtual string Caption => Goods.isLocked ? "Shop_Unlock" : "Shop_Buy";

    /// <summary>The large button does something.</summary>
    public virtual bool CanPress => !IsSoldOut;

    /// <summary>That of the store, or else that of the shop.</summary>
    public virtual void ShowPrice(UIPriceItem price)
    {
        if (price.SetStorePrice(productId))
            return;
        if (productInfo.IsFree)
            price.SetPrice(Text("Common_Cost_Free"));
        else if (productInfo.priceItemId != 0)
            price.SetPrice(productInfo.priceItemId, productInfo.Amount);
        else
            price.SetPrice(productInfo.priceType, productInfo.Amount, isSolded: IsSoldOut);
    }

    public virtual void RefreshSlotUI()
    {
        var goods = Goods;
        itemSprite.SetSprite(goods.icon);
        slot?.spriteName = goods.grade > 0 ? $"grade{goods.grade}" : "iconslot_Else";
        locked?.active = goods.isLocked;
        itemName.SetTextWithId(goods.name);
        itemDesc?.text = goods.desc;
        itemAmount.DoRefresh([goods.count]);
        itemAmount.sceneObject.active = goods.count > 0;
        _effectFree?.active = !goods.IsSoldOut && productInfo.IsFree;
        noticeObject?.active = goods.notice.Length > 0;
        if (goods.notice.Length > 0)
            noticeLabel?.SetTextWithId(goods.notice);
        _purchaseFriendInvite?.active = IsFriendInvite;
        _sale?.SetSale(goods.IsSoldOut ? 0 : goods.sale);
        itemGrid?.Set(goods, OnClickBuyItem);
        _objInfoBtn?.active = goods.HasInfo;

        labelLimit?.sceneObject.active = goods.Stock != null;
        if (goods.Stock is { } stock)
            labelLimit?.SetTextWithId(stock.text, [stock.value]);
        ShowSoldOut(goods);
        ShowPrice(priceItem);
        onRefresh?.Invoke();
    }

    /// <summary>Once a second, while it is on the screen.</summary>
    public void UpdateTime()
    {
        if (Goods.HasTime)
            RefreshSlotUI();
    }

    public void OnClickCard() => onChoose?.Invoke(this);

    /// <summary>Tells more of what is in it than the card can.</summary>
    public virtual void OnClickInfoPopupButton()
    {
        if (Goods.productBoxID != 0)
            UIPopupShortcut.ShowBoxDetailViewPopup(Goods.productBoxID);
        else if (Goods.rewards is { } inside)
            UIPopupShortcut.ShowPackageDetailViewPopup(inside, Goods.name);
    }

    /// <summary>The small button of a card: it asks before it spends. The store asks by itself.</summary>
    public virtual void OnClickPurchase()
    {
        if (IsSoldOut || InAppPurchaseTable.Instance.Exists(productId) || productInfo.Amount == 0)
            OnClickBuyItem();
        else
            UIPurchaseInAppPopup.Show(this);
    }

    public virtual void OnClickBuyItem()
    {
        if (!IsSoldOut)
            BuyItem(rotationPackage: false, null);
    }

    public void OnClickGift() => UIGiftInAppPopup.Show(this);

    /// <summary>All that is left.</summary>
    public void OnClickBuyRest() => BuyItem(rotationPackage: true, null);

    /// <summary>Whoever lacks money, tickets or room is told, and led to where there is more.</summary>
    /// <param name="rotationPackage">All pieces that are left, not one.</param>
    /// <param name="customPackageIds">What the buyer put together.</param>
    public void BuyItem(bool rotationPackage, List<int>? customPackageIds)
    {
        var count = GetProductCount(rotationPackage);
        if ((InAppPurchaseTable.Instance.Exists(productId) || CanPay(PriceOf(count))) && (!IsGearItem || UIPopupShortcut.CheckGearInventory(count, skipPopup: true, () => LeadToMoney(isCash: true))))
            Request(0, count, customPackageIds);
    }

    /// <param name="packageID">What was chosen of an offer; 0 for none.</param>
    protected void Request(int packageID, int count = 1, List<int>? customPackageIds = null)
    {
        ShopService.RequestPurchaseShopProduct(productId, OnProductBuyResult, packageID, count, repurchase: false, customPackageIds);
        ShopTraceLogManager.instance.AddTraceLog(sceneObject.Get<ShopTraceLogComponent>());
    }

    /// <summary>It went through, and the card is still there.</summary>
    protected virtual void OnSuccessBuyItem()
    {
    }

    /// <summary>Shows while a sale of this kind runs.</summary>
    protected void ShowSale(UIDiscountBox box, SaleEvent_Type type)
    {
        box.CheckDiscountEvent(type);
        box.sceneObject.active = box.IsOnSale && !IsSoldOut;
        box.UpdateUI(productInfo.price);
    }

    /// <summary>Its own, or that it is cheaper now.</summary>
    protected string NoticeOf(string own) => own.Length == 0 && productInfo.isDiscount ? SaleNotice : own;

    protected static string Text(string key) => key.Length == 0 ? "" : StringTable.Instance.GetItem(key);

    /// <summary>Leads to more when it is not enough.</summary>
    public bool CanPay(int amount)
    {
        var info = productInfo;
        if (AccountDataManager.WealthData?.CanPurchase(info.priceType, amount, info.priceItemId) == true)
            return true;

        if (info.priceItemId == 0)
            LeadToMoney(info.IsCash);
        else if (Lack.Length > 0)
            Toast.Create(Text(Lack), Toast.eBgColorType.Gray).Show();
        else if (TicketOf(info) is { } ticket)
            UIPopupUtil.ShowCommonPopupWithStringID($"Common_Popup_Title_{ticket}Lag", $"Common_Popup_Desc_{ticket}Lag", isOK: true, null);
        else
            UIPopupShortcut.ToastNotEnoughResource();
        return false;
    }

    /// <summary>Who has never bought diamonds hears once a day that the first ones count twice.</summary>
    static void LeadToMoney(bool isCash)
    {
        if (isCash && AccountDataManager.WealthData is { IsFirstPurchase: true } && ShopManager.CanSpeak)
        {
            ShopManager.SetSpoken();
            UICRMPopup.ShowFirstPurchase(CRMButtonType.MOVE_PREMIUM_SHOP);
            return;
        }

        UIPopupShortcut.ShowNotEnoughResource(isCash, isShowCancel: true, () =>
        {
            UIPopupUtil.ClosePopupAll();
            UIMainShopPanel.Open(isCash ? ShopCategory.CASH : ShopCategory.GOLD);
        });
    }

    static string? TicketOf(ProductInfo info) =>
        info.IsGiftReceit ? "CostumeTicket" : info.IsBioGearMileage ? "BioGearMileage" : info.IsSkillTimeTicket ? "SkillTimeTicket" : null;

    void ShowSoldOut(UIShopProductData goods)
    {
        soldOut?.active = goods.IsSoldOut;
        soldOutText?.SetTextWithId(goods.WhyNot);
        priceItem.sceneObject.active = !goods.IsSoldOut || soldOut == null;
        priceItem.IsEnabled = !goods.IsSoldOut;
    }

    /// <summary>The first purchase in the store is over for all its cards, and limits may have changed for others.</summary>
    void OnProductBuyResult(QuorinsResult result, List<int>? customPackIds)
    {
        if (InAppPurchaseTable.Instance.Exists(productId))
            AccountDataManager.WealthData?.IsFirstPurchase = false;
        if (isGone)
            return;
        OnSuccessBuyItem();
        sceneObject.GetAbove<UIMainShopPanel>()?.OnPurchaseSucceeded(productId);
        foreach (var card in transform.parent!.sceneObject.AllBelow<UIShopProductBase>(hiddenToo: true))
            card.RefreshSlotUI();
    }
}
