namespace Game.Features.Shop.Offers;

/// <summary>Offers side by side, outside the shop. Their times run while it is open.</summary>
public abstract class UIOfferPopup : UIPopupActivity
{
    /// <summary>What guides and the lobby name: offers by their products, and the one or the group that they speak of.</summary>
    public static readonly IntentKey<List<int>> CRMIDList = new();
    public static readonly IntentKey<int> CRMTargetID = new();

    /// <summary>Fewer cards stand in the middle.</summary>
    const int Places = 3;

    protected readonly List<UIShopProductBase> products = [];

    /// <summary>How often each was bought when the popup last looked.</summary>
    readonly Dictionary<int, int> _bought = [];

    public UIGrid _itemGrid = null!;
    public ScrollView _scrollView = null!;

    public override void OnClose()
    {
        // The shelf below may have lost something.
        if (UIPanelManager.instance.IsPanelActive("UIShopPanel"))
            UIPanelManager.instance.TellCurrent<UIMainShopPanel>(shop => shop.RefreshAllProductLists());
    }

    protected void Add(UIShopProductBase? card)
    {
        if (card == null)
            return;
        products.Add(card);
        _bought[card.productId] = BoughtOf(card.productId);
    }

    /// <summary>When all cards are there.</summary>
    protected void Begin()
    {
        _itemGrid.Reposition();
        _scrollView.ResetPosition();
        if (products.Count < Places)
            _itemGrid.transform.localPosition += new System.Numerics.Vector3((Places - products.Count) * _itemGrid.cellWidth / 2, 0, 0);
        StartRoutine(UpdateTime());
    }

    protected virtual void Tick()
    {
        products.ForEach(card => card.UpdateTime());
        foreach (var (product, before) in _bought.ToList())
            if ((_bought[product] = BoughtOf(product)) > before)
                OnPurchaseSucceeded(product);
    }

    /// <summary>It was bought while the popup is open.</summary>
    protected virtual void OnPurchaseSucceeded(int productId)
    {
    }

    static int BoughtOf(int product) => ShopManager.GetCRMConditionInfo(product)?.buy_count ?? 0;

    IEnumerator UpdateTime()
    {
        while (true)
        {
            Tick();
            yield return new WaitFor.Seconds(1);
        }
    }
}

/// <summary>Offers that belong together: all of them, and how long they stand.</summary>
public class UICRMGroupPopup : UIOfferPopup
{
    public const string PREFAB_NAME = "CRMGroupPopup";
    public static readonly IntentKey<GroupCRM> CRMGROUPDATA = new();

    const string _CrmGroupItem = "prefabs/ui/uiitems/ShopProductCRM_Group";

    public UILabel title = null!, _contentsLabel = null!;
    public UIRemainTime _remainTime = null!;

    public static void Show(GroupCRM group) => UIPopupUtil.ShowPopup(PREFAB_NAME, new() { { CRMGROUPDATA, group } });

    public override void OnCreate(Intent it)
    {
        if ((it.Get(CRMGROUPDATA) ?? GroupCRMTable.Instance.Get(it.Get(CRMTargetID))) is not { } group)
        {
            OnCancel();
            return;
        }

        title.text = StringTable.Instance.GetItem(group.CRMGroupName);
        _contentsLabel.text = StringTable.Instance.GetItem(group.CRMGroupDesc);
        if (ShopManager.GetCRMConditionInfo(group.ProductID) is { } offer)
            _remainTime.Set(offer.expired_date);
        foreach (var id in it.Get(CRMIDList) ?? group.GroupProductIDs)
            CreateSlotItem(group, id);
        Begin();
    }

    /// <summary>Only what the player was offered.</summary>
    void CreateSlotItem(GroupCRM group, int productID)
    {
        if (ShopManager.GetCRMConditionInfo(productID) == null || ShopPurchaseTable.Instance.GetPurchaseData(productID) is not CRMProductData row)
            return;

        var card = _itemGrid.transform.AttatchObject<UIShopProductCRMGroup>(_CrmGroupItem);
        card?.SetGroupCrmData(group, row);
        Add(card);
    }
}

/// <summary>The same in the group's last hours.</summary>
public sealed class UICountDownGroupCrmPopup : UICRMGroupPopup
{
    public const string COUNT_DOWN_GROUP_CRM_POPUP_NAME = "CountDownGroupCrmPopup";

    public SimpleRenderTexture render = null!;

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        render.PlayAnimationHelper(UIBestSalePopup.eAniState.Brisco_Deadline01);
    }

    protected override void OnPurchaseSucceeded(int productId) => LogManager.UserAction(LogBase.ActionName.DEADLINE_POPUP_BUY, $"{productId}");
}

/// <summary>Tells of personal offers where the player is, and sells them there. The shop has them for as long as they stand.</summary>
public class UIShopAlarmPopup : UIOfferPopup
{
    public const string POPUP_NAME = "ShopAlarmPopup";
    public static readonly IntentKey<List<CRMConditionInfo>> INTENT_KEY_ITEMS = new();

    /// <summary>The player did not ask for it.</summary>
    public static readonly IntentKey<bool> INTENT_KEY_AUTO = new();

    public static readonly IntentKey<string> INTENT_KEY_SUBTITLE = new();

    bool openAuto, purchased;

    public UILabel title = null!, _labelSubTitle = null!;

    protected List<CRMConditionInfo> items { get; private set; } = [];

    public override void OnCreate(Intent it)
    {
        openAuto = it.Get(INTENT_KEY_AUTO);
        items = [.. it.Get(INTENT_KEY_ITEMS) ?? [], .. (it.Get(CRMIDList) ?? []).Select(ShopManager.GetCRMConditionInfo).OfType<CRMConditionInfo>().Where(offer => !offer.buy)];
        if (it.Get(TITLE) is { } own)
            title.text = StringTable.Instance.GetItem(own);
        _labelSubTitle.text = StringTable.Instance.GetItem(it.Get(INTENT_KEY_SUBTITLE) ?? "Shop_Alarm_Desc");
        if (items.Count == 0)
        {
            OnCancel();
            return;
        }

        // The one that the opener speaks of comes first.
        var target = it.Get(CRMTargetID);
        foreach (var offer in items.OrderByDescending(offer => offer.crm_id == target))
        {
            ShopManager.SetSeen(offer);
            if (ShopPurchaseTable.Instance.GetPurchaseData(offer.crm_id) is { } row)
                Add(UIShopProductBase.CreateSlot(_itemGrid.transform, row, "_Offer"));
        }
        Begin();
        LogManager.UserAction(openAuto ? LogBase.ActionName.STARTERPACK_POPUP_OPEN_AUTO : LogBase.ActionName.STARTERPACK_POPUP_OPEN_MANUAL);
    }

    public override void OnClose()
    {
        base.OnClose();
        if (items.Count > 0 && !purchased)
            LogManager.UserAction(openAuto ? LogBase.ActionName.STARTERPACK_POPUP_CLOSE_AUTO : LogBase.ActionName.STARTERPACK_POPUP_CLOSE_MANUAL);
    }

    protected virtual LogBase.ActionName BuyAction => openAuto ? LogBase.ActionName.STARTERPACK_POPUP_BUY_AUTO : LogBase.ActionName.STARTERPACK_POPUP_BUY_MANUAL;

    protected override void OnPurchaseSucceeded(int productId)
    {
        purchased = true;
        LogManager.UserAction(BuyAction, $"{productId}");
    }
}

/// <summary>Packages that the buyer puts together.</summary>
public sealed class UIShopCustomPackageAlarmPopup : UIShopAlarmPopup
{
    public new const string POPUP_NAME = "ShopCustomPackageAlarmPopup";
}

/// <summary>Offers in their last hours, over a clock that runs down to the next end.</summary>
public sealed class UICountDownShopAlarmPopup : UIShopAlarmPopup
{
    public new const string POPUP_NAME = "CountDownShopAlarmPopup";

    public UILabelHelper deadlineTime = null!;
    public SimpleRenderTexture render = null!;

    public override void OnCreate(Intent it)
    {
        base.OnCreate(it);
        render.PlayAnimationHelper(UIBestSalePopup.eAniState.Brisco_Deadline01);
    }

    protected override LogBase.ActionName BuyAction => LogBase.ActionName.DEADLINE_POPUP_BUY;

    IEnumerable<CRMConditionInfo> NotExpiredItemList => items.Where(offer => !offer.IsExpired());

    protected override void Tick()
    {
        base.Tick();
        deadlineTime.DoRefresh([NotExpiredItemList.MinBy(offer => offer.expired_date) is { } firstItem ? CommonUtil.GetRemainTime(firstItem.expired_date).ToString(length: 2) : "---"]);
    }
}

/// <summary>Shows the events of the shop in turn, and leads to the one that is pressed.</summary>
public sealed class UIBestSalePopup : UIPopupActivity
{
    const string POPUP_NAME = "BestSalePopup";

    /// <summary>What the shopkeeper does, by the names of his clips.</summary>
    public enum eAniState
    {
        Brisco_idle_loop,
        Brisco_Deadline01,
        Brisco_CRMShop,
    }

    Routine? _turn;

    public UIShopEvent _srcShopEvent = null!;
    public SimpleRenderTexture _sRenderTexture = null!;

    public static void Show()
    {
        if (!UIPopupManager.instance.IsShowPopup(POPUP_NAME))
            UIPopupUtil.ShowPopup(POPUP_NAME);
    }

    public override void OnCreate(Intent it)
    {
        var count = ShopManager.GetActiveEventData().Count;
        if (!_srcShopEvent.Init(count == 0 ? 0 : RandomSource.looks.Range(0, count)))
        {
            OnCancel();
            return;
        }
        _srcShopEvent.SetClickEvent(OnEvent_ClickEventItem);
        StartRoutine(Praise());
        OnClick_ChangeEventItem();
    }

    public override void OnClose() => StopRoutine(_turn);

    /// <summary>Who turns a page himself has all the time for it.</summary>
    public void OnClick_ChangeEventItem()
    {
        StopRoutine(_turn);
        _turn = StartRoutine(TurnPages());
    }

    void OnEvent_ClickEventItem()
    {
        OnCancel();
        UIMainShopPanel.Open(ShopCategory.EVENT, focusIndex: _srcShopEvent.CUR_ITEM_INDEX);
    }

    /// <summary>The shopkeeper waits, and praises what he has, in turn.</summary>
    IEnumerator Praise()
    {
        for (var state = eAniState.Brisco_idle_loop; ; state = state == eAniState.Brisco_idle_loop ? eAniState.Brisco_CRMShop : eAniState.Brisco_idle_loop)
        {
            _sRenderTexture.PlayAnimationHelper(state, 0.5f);
            yield return new WaitFor.Seconds(RandomSource.looks.Range(5f, 10f));
        }
    }

    IEnumerator TurnPages()
    {
        while (true)
        {
            yield return new WaitFor.Seconds((float)ConstantTable.Instance[ConstantsType.EventInfoTractionPopupListAutoSwitchTime]);
            _srcShopEvent.OnClickNextPage();
        }
    }
}
