namespace Game.Features.Passes.Mission;

/// <summary>The two tickets of the training pass, side by side. The dearer one brings something more at once.</summary>
public sealed class UICRMPassProductPopup : UIPopupActivity
{
    const string NAME = "CRMPassProductPopup";

    public static readonly IntentKey<int> PASS_PRODUCT_BUY_STATE = new(), PASS_PRODUCT_ID = new(), PASS_PRODUCT_PREMIUM_ID = new();
    public static readonly IntentKey<Action> PASS_PRODUCT_BUY_POPUP_CLOSE = new();

    /// <summary>What the player had when it opened: 1 is the first ticket, 2 both.</summary>
    int _buyState;
    int _passId, _passPremiumId;
    Action? _eventClose;

    public SceneObject _soldOutPass = null!, _soldOutPassPremium = null!;
    public UICustomButton _buttonBuyPass = null!, _buttonBuyPassPremium = null!;
    public UILabelHelper _passProductNameLabel = null!, _passPremiumProductNameLabel = null!, _passProductDescLabel = null!, _passPremiumProductDescLabel = null!;
    public UIPriceItem _priceItem = null!, _pricePremiumItem = null!;

    /// <summary>All that the second gifts of the pass are.</summary>
    public UIArcadeRewardContainer gifts = null!;
    public UILabel what = null!;

    public static void Show(int state, int pass, int premium, Action onClose) => UIPopupUtil.ShowPopup(NAME, new()
    {
        { PASS_PRODUCT_BUY_STATE, state }, { PASS_PRODUCT_ID, pass }, { PASS_PRODUCT_PREMIUM_ID, premium }, { PASS_PRODUCT_BUY_POPUP_CLOSE, onClose },
    });

    public override void OnCreate(Intent it)
    {
        _buyState = it.Get(PASS_PRODUCT_BUY_STATE);
        _passId = it.Get(PASS_PRODUCT_ID);
        _passPremiumId = it.Get(PASS_PRODUCT_PREMIUM_ID);
        _eventClose = it.Get(PASS_PRODUCT_BUY_POPUP_CLOSE);
        Show(_passId, _passProductNameLabel, _passProductDescLabel, _priceItem);
        Show(_passPremiumId, _passPremiumProductNameLabel, _passPremiumProductDescLabel, _pricePremiumItem);
        ShowGifts();
        ShowSoldOut(_buyState);
    }

    public override void OnCancel()
    {
        base.OnCancel();
        var close = _eventClose;
        _eventClose = null;
        close?.Invoke();
    }

    public void OnClickBuyPass()
    {
        if (_buyState < (int)MissionPassType.PURCHASE)
            MissionPassManager.instance.RequestBuyPass(_passId, () => ShowSoldOut((int)MissionPassType.PURCHASE));
    }

    public void OnClickBuyPremiumPass()
    {
        if (_buyState < (int)MissionPassType.PURCHASE_PREMIUM)
            MissionPassManager.instance.RequestBuyPass(_passPremiumId, () => ShowSoldOut((int)MissionPassType.PURCHASE_PREMIUM));
    }

    static void Show(int product, UILabelHelper name, UILabelHelper desc, UIPriceItem price)
    {
        if (SeasonPassProductTable.Instance.GetSeasonPassProductDataByProductID(product) is not { } row)
            return;

        name.SetTextWithId(row.ProductName);
        desc.SetTextWithId(row.ProductDesc);
        price.SetStorePrice(product);
    }

    void ShowSoldOut(int state)
    {
        if (isGone)
            return;

        (_soldOutPass.active, _soldOutPassPremium.active) = (state >= (int)MissionPassType.PURCHASE, state >= (int)MissionPassType.PURCHASE_PREMIUM);
        (_buttonBuyPass.isEnabled, _buttonBuyPassPremium.isEnabled) = (!_soldOutPass.active, !_soldOutPassPremium.active);

        // Whoever has the first ticket would pay for its gifts a second time.
        if (_soldOutPass.active)
            what.SetTextWithId("PassTicket_GiftsOwned");
        if (state == (int)MissionPassType.PURCHASE)
            _passPremiumProductDescLabel.SetTextWithId("PassTicket_FrontRow_Owner");
    }

    void ShowGifts()
    {
        var (pass, levels) = (MissionPassManager.instance, MissionPassManager.instance.Levels);
        what.text = StringTable.Instance.Format(pass.MissionPassLevel > 0 ? "PassTicket_GiftsNow" : "PassTicket_Gifts", levels.Count, pass.MissionPassLevel) ?? "";
        gifts.Set(levels.SelectMany(level => RewardTable.Instance.GetPackageItem(level.PaidRewardPackageID) ?? []));
    }
}
