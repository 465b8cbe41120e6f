namespace Game.Features.Shop.Offers;

/// <summary>Tells of personal offers where the player is, and sells them there. The shop has them for as long as they stand.</summary>
public class UIShopAlarmPopup : UIOfferPopup
{
    public const string POPUP_NAME = "ShopAlarmPopup";
    public static readonly IntentKey<List<CRMConditionInfo>> INTENT_KEY_ITEMS = new();

    /// <summary>The player did not ask for it.</summary>
    public static readonly IntentKey<bool> INTENT_KEY_AUTO = new();

    public static readonly IntentKey<string> INTENT_KEY_TITLE = new(), INTENT_KEY_SUBTITLE = new();

    public static readonly IntentKey<Action> INTENT_KEY_ON_CLOSE = new();

    bool openAuto, purchased;
    Action? _eventClose;

    public UILabelHelper title = null!;
    public UILabel _labelSubTitle = null!;

    protected List<CRMConditionInfo> items { get; private set; } = [];

    public override void OnCreate(Intent it)
    {
        (openAuto, _eventClose) = (it.Get(INTENT_KEY_AUTO), it.Get(INTENT_KEY_ON_CLOSE));
        items = [.. it.Get(INTENT_KEY_ITEMS) ?? [], .. (it.Get(CRMIDList) ?? []).Select(ShopManager.GetCRMConditionInfo).OfType<CRMConditionInfo>().Where(offer => !offer.buy)];
        if (it.Get(INTENT_KEY_TITLE) is { } own)
            title.SetTextWithId(own);
        _labelSubTitle.text = StringTable.Instance.GetItem(it.Get(INTENT_KEY_SUBTITLE) ?? "Shop_Alarm_Desc");
        if (items.Count == 0)
        {
            OnCancel();
            return;
        }

        foreach (var offer in items)
        {
            ShopManager.SetSeen(offer);
            if (ShopPurchaseTable.Instance.GetPurchaseData(offer.crm_id) is { } row)
                Add(UIShopProductBase.CreateSlot(_itemGrid.transform, row, "_Offer"));
        }
        Begin();

        // The one that the opener speaks of comes into sight.
        if (items.FindLastIndex(offer => offer.crm_id == it.Get(CRMTargetID)) is > 0 and var focusItemIndex && products.Count > Places)
            _scrollView.NaturalHorizontalScroll(products[Math.Min(focusItemIndex, products.Count - 1)].transform, strength: 6);
        LogManager.UserAction(openAuto ? LogBase.ActionName.STARTERPACK_POPUP_OPEN_AUTO : LogBase.ActionName.STARTERPACK_POPUP_OPEN_MANUAL);
    }

    public override void OnClose()
    {
        base.OnClose();
        _eventClose?.Invoke();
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
