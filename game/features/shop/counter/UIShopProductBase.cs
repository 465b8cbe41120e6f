namespace Game.Features.Shop.Counter;

/// <summary>What a card tells of its product. Name and notice are keys of the string table, the description is a text.</summary>
/// <param name="count">0 for things that are sold by the piece.</param>
/// <param name="left">How often the player may still buy it; none without a limit.</param>
/// <param name="owned">How many of it he has, for things that he keeps.</param>
/// <param name="runsUntil">The player has it until then, and may buy it again afterwards.</param>
/// <param name="grade">Of gear; 0 for everything else.</param>
/// <param name="isLocked">The player must open its place first.</param>
/// <param name="rewards">What is in it, when that is more than its picture shows.</param>
/// <param name="box">Whose odds the player may look up; 0 for none.</param>
/// <param name="until">When the offer ends.</param>
/// <param name="after">What has to come first: a text and what stands in it.</param>
public sealed record ShopGoods(
    string icon, string name, string desc, int count, string notice = "", int? left = null, int? owned = null, DateTime? runsUntil = null,
    int grade = 0, bool isLocked = false, IReadOnlyList<RewardItem>? rewards = null, int box = 0, DateTime? until = null, (string text, object value)? after = null)
{
    /// <summary>How much there is of it, for whom that is known: a text and what stands in it.</summary>
    public (string text, object value)? Stock => this switch
    {
        { runsUntil: { } end } => ("Popup_TimeBox_Left", CommonUtil.GetRemainTime(end).ToString(length: 2)),
        { after: { } condition } => condition,
        { left: { } pieces } => ("Shop_Left", Math.Max(0, pieces)),
        { owned: { } pieces } => ("Popup_IntensiveTraining_MembershipItem_Amount", pieces),
        _ => null,
    };
}

/// <summary>The card of a product: what it is, what it costs, and the button that buys it. Each kind of product has a card of its own.</summary>
public abstract class UIShopProductBase : SceneComponent
{
    const string PRODUCT_PRICE_CACHING_KEY = "PRICE_PRODUCT_";

    public UISprite itemSprite = null!;
    public UILabelHelper itemName = null!, itemAmount = null!;
    public UILabelHelper? labelLimit, notice, soldOutText;
    public SceneObject? noticeObject, soldOut, chosen, locked;

    /// <summary>The ground of the picture, in the colour of the grade.</summary>
    public UISprite slot = null!;
    public UIPriceItem priceItem = null!;

    /// <summary>The player points at it; without a listener he buys with the price alone.</summary>
    [Runtime] public Action<UIShopProductBase>? onChoose { get; set; }

    /// <summary>Something of it changed.</summary>
    [Runtime] public Action? onRefresh { get; set; }

    [Runtime] public ShopBaseData Row { get; private set; } = null!;
    [Runtime] public int productId => Row.productID;

    public abstract ShopGoods Goods { get; }
    public bool IsSoldOut => Goods is { left: < 1 } or { runsUntil: not null } or { after: not null };

    /// <summary>Of the next piece.</summary>
    public virtual (string type, int amount) Price => (Row.priceType, Row.priceAmount);

    /// <summary>All pieces that are left, and what they cost together; none where there is one at most, or no end of them.</summary>
    public virtual (int pieces, int price)? Rest => null;

    /// <param name="look">Names another template of the same kind of card.</param>
    public static UIShopProductBase? CreateSlot(Transform parent, ShopBaseData row, string look = "")
    {
        var template = $"ShopProduct{row.category}{look}";
        var slot = parent.AttatchObject<UIShopProductBase>($"prefabs/ui/uiitems/{template}");
        if (slot == null)
            return null;

        slot.Row = row;
        slot.sceneObject.Add<ShopTraceLogComponent>().Set(row.productID, ShopTraceLogManager.GetPriceTypeToTraceType(row.priceType));
        slot.Refresh();
        return slot;
    }

    /// <summary>What the large button says.</summary>
    public virtual string Caption => Goods.isLocked ? "Shop_Unlock" : "Shop_Buy";

    /// <summary>The large button does something.</summary>
    public virtual bool CanPress => !IsSoldOut;

    /// <summary>The store's own price, or the last one that it told, or that of the shop.</summary>
    public virtual void ShowPrice(UIPriceItem price)
    {
        var key = $"{PRODUCT_PRICE_CACHING_KEY}{productId}";
        if (QuorinsPurchase.GetProductInfo(productId) is { } known)
        {
            price.SetPrice(known.price);
            if (CommonUtil.GetLocalPrefs(key) != known.price)
                CommonUtil.SetLocalPrefs(key, known.price);
        }
        else if (CommonUtil.GetLocalPrefs(key) is { Length: > 0 } last)
            price.SetPrice(last);
        else if (Price is (not UIPriceItem.INAPP_PRICE_TYPE, 0))
            price.SetPrice(Text("Common_Cost_Free"));
        else if (Row.priceItemId != 0)
            price.SetPrice(Row.priceItemId, Price.amount);
        else
            price.SetPrice(Price.type, Price.amount);
    }

    public void Refresh()
    {
        var goods = Goods;
        itemSprite.SetSprite(goods.icon);
        slot.spriteName = goods.grade > 0 ? $"grade{goods.grade}" : "iconslot_Else";
        locked?.active = goods.isLocked;
        itemName.SetTextWithId(goods.name);
        itemAmount.DoRefresh([goods.count]);
        itemAmount.sceneObject.active = goods.count > 0;
        noticeObject?.active = goods.notice.Length > 0;
        if (goods.notice.Length > 0)
            notice?.SetTextWithId(goods.notice);

        labelLimit?.sceneObject.active = goods.Stock != null;
        if (goods.Stock is { } stock)
            labelLimit?.SetTextWithId(stock.text, [stock.value]);

        soldOut?.active = IsSoldOut;
        soldOutText?.SetTextWithId(goods.runsUntil != null ? "Shop_Running" : goods.after != null ? "Shop_Next" : "Shop_SoldOut");
        priceItem.sceneObject.active = !IsSoldOut || soldOut == null;
        priceItem.IsEnabled = !IsSoldOut;
        ShowPrice(priceItem);
        onRefresh?.Invoke();
    }

    public void OnClickCard() => onChoose?.Invoke(this);

    public virtual void OnClickBuyItem()
    {
        if (!IsSoldOut && (InAppPurchaseTable.Instance.Exists(productId) || CanPay()))
            Buy(0, null);
    }

    /// <summary>All that is left.</summary>
    public void OnClickBuyRest()
    {
        if (Rest is { } rest && CanPay(rest.price))
            Buy(0, null, rest.pieces);
    }

    /// <param name="package">What was chosen of an offer; 0 for none.</param>
    /// <param name="packages">What the buyer put together.</param>
    protected void Buy(int package, List<int>? packages, int count = 1)
    {
        ShopService.RequestPurchaseShopProduct(productId, OnProductBuyResult, package, count, repurchase: false, packages);
        ShopTraceLogManager.instance.AddTraceLog(sceneObject.Get<ShopTraceLogComponent>());
    }

    /// <summary>What is said of every card of a shelf at once.</summary>
    public const string SaleNotice = "Shop_Notice_Sale";

    /// <summary>Its own, or that it is cheaper now.</summary>
    protected string NoticeOf(string own) => own.Length == 0 && Price.amount < Row.priceAmount ? SaleNotice : own;

    protected static string Text(string key) => key.Length == 0 ? "" : StringTable.Instance.GetItem(key);

    /// <summary>Short of money, the player is led to where there is more.</summary>
    /// <param name="amount">That of the next piece, unless it is told.</param>
    protected bool CanPay(int? amount = null)
    {
        if (AccountDataManager.WealthData?.CanPurchase(Price.type, amount ?? Price.amount, Row.priceItemId) == true)
            return true;
        if (Row.priceItemId != 0)
        {
            Toast.Create(Text("FeedbackToast_NotEnoughResources")).Show();
            return false;
        }

        var isCash = Price.type == RewardTypes.REWARD_CASH;
        UIPopupShortcut.ShowNotEnoughResource(isCash, isShowCancel: true, () => UIMainShopPanel.Open(isCash ? ShopCategory.CASH : ShopCategory.GOLD));
        return false;
    }

    /// <summary>The first purchase in the store is over for all its cards, and limits may have changed for others.</summary>
    void OnProductBuyResult(QuorinsResult result, List<int>? customPackIds)
    {
        if (InAppPurchaseTable.Instance.Exists(productId))
            AccountDataManager.WealthData?.IsFirstPurchase = false;
        if (isGone)
            return;
        foreach (var card in transform.parent!.sceneObject.AllBelow<UIShopProductBase>(hiddenToo: true))
            card.Refresh();
    }
}
