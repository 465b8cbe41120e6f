namespace Game.Features.Gym;

/// <summary>Sells points of the gym to whoever lacks them: packs, each dearer than the one before, and only some a day.</summary>
public sealed class UIGymPointPopup : UIPopupActivity
{
    public const string INTENT_NAME = "GymPointPopup";

    public static readonly IntentKey<Action> INTENT_BUY_BUTTON = new();
    public static readonly IntentKey<GympointProduct> INTENT_DB_DATA = new();

    GympointProduct _row = null!;
    Action? _done;
    int _bought, _currentStep = 1;

    public UIStatsSlider _progress = null!;
    public UILabelHelper _points = null!, _left = null!;
    public UIPriceItem _buy = null!;

    int Left => _row.BuyCount - _bought;

    int Price => CommonLogicFunc.GetGymPointPrice(_row.priceAmount, _bought, _currentStep);

    public override void OnCreate(Intent it)
    {
        (_row, _done) = (it.Get(INTENT_DB_DATA) ?? GympointProductTable.Items.Values.First(), it.Get(INTENT_BUY_BUTTON));
        _bought = ShopService.CountOf(ShopCategory.GYMPOINT, _row.productID);
        _progress.onSliderChange = SetProgressBar;
        SetProgressBar(1);
    }

    public override void OnClose()
    {
    }

    public void PlusProgressBar() => SetProgressBar(_currentStep + 1);

    public void MinusProgressBar() => SetProgressBar(_currentStep - 1);

    public void OnClickBuyButton() => ResourceShortage.CheckHardCurrency(Price, () => ShopService.RequestPurchaseShopProduct(_row.productID, (_, _) =>
    {
        ShopService.ResetShopProductData();
        OnCancel();
        _done?.Invoke();
    }, packageID: 0, productCount: _currentStep, repurchase: false, customPackIds: null));

    void SetProgressBar(int packs)
    {
        _currentStep = Math.Clamp(packs, 1, Math.Max(1, Left));
        _progress.InitSliderValue(_currentStep, Left);
        _points.DoRefresh([_currentStep * _row.ItemCount]);
        _left.DoRefresh([Left]);
        _buy.SetPrice(_row.priceType, Price);
    }
}
