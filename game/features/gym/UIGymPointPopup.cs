namespace Game.Features.Gym;

/// <summary>Sells points of the gym to whoever lacks them: packs, each dearer than the one before, and only some a day.</summary>
public sealed class UIGymPointPopup : UIPopupActivity
{
    public const string INTENT_NAME = "GymPointPopup";

    const string TOAST_STRINGID_SOLDOUT = "Toast_GympointProductSoldOuted";

    public static readonly IntentKey<Action> INTENT_BUY_BUTTON = new();
    public static readonly IntentKey<GympointProduct> INTENT_DB_DATA = new();
    static readonly IntentKey<int> PACKS = new();

    GympointProduct _tableData = null!;
    Action? _onBuyButton;
    int _currentBuyCount, _currentStep = 1;

    public UIStatsSlider _progress = null!;
    public UILabelHelper _points = null!, _left = null!;
    public UIPriceItem _priceItem = null!;

    /// <summary>Packs of a day.</summary>
    int _maxBuyCount => _tableData.BuyCount;

    int _leftBuyChance => _maxBuyCount - _currentBuyCount;

    int Price => CommonLogicFunc.GetGymPointPrice(_tableData.priceAmount, _currentBuyCount, _currentStep);

    public override void OnCreate(Intent it)
    {
        (_tableData, _onBuyButton) = (it.Get(INTENT_DB_DATA) ?? GympointProductTable.Items.Values.First(), it.Get(INTENT_BUY_BUTTON));
        _currentBuyCount = ShopService.CountOf(ShopCategory.GYMPOINT, _tableData.productID);
        _progress.onSliderChange = SetProgressBar;
        SetProgressBar(it.Get(PACKS));
    }

    /// <summary>Whoever fetched diamonds finds as many packs chosen.</summary>
    public override Intent Backup() => new() { { PACKS, _currentStep } };

    public void PlusProgressBar()
    {
        if (_currentStep >= _leftBuyChance)
            TOAST_STRINGID_SOLDOUT.ShowToast(_maxBuyCount);
        SetProgressBar(_currentStep + 1);
    }

    public void MinusProgressBar() => SetProgressBar(_currentStep - 1);

    public void OnClickBuyButton() => ResourceShortage.CheckHardCurrency(Price, () => ShopService.RequestPurchaseShopProduct(_tableData.productID, (_, _) =>
    {
        ShopService.ResetShopProductData();
        OnCancel();
        _onBuyButton?.Invoke();
    }, packageID: 0, productCount: _currentStep, repurchase: false, customPackIds: null));

    void SetProgressBar(int packs)
    {
        _currentStep = Math.Clamp(packs, 1, Math.Max(1, _leftBuyChance));
        _progress.InitSliderValue(_currentStep, _leftBuyChance);
        _points.DoRefresh([_currentStep * _tableData.ItemCount]);
        _left.DoRefresh([_leftBuyChance]);
        _priceItem.SetPrice(_tableData.priceType, Price);
    }
}
