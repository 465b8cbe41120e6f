namespace Game.Features.Matches.Knockout;

/// <summary>A further run on the same day, for diamonds. Some weeks it costs less, and nothing while the day's own run is still to come.</summary>
public sealed class UIKnockoutAgainPopup : UIPopupActivity
{
    public const string NAME = "KnockoutAgainPopup";

    int _retryPrice;

    public UIPriceItem priceItem = null!;
    public SceneObject _sale = null!;
    public UILabel _notSaledPriceText = null!, _saleText = null!;
    public UIRemainTime _remainSaleTime = null!;

    static int _retryNotSalePrice => (int)ConstantTable.Instance[ConstantsType.KnockOutRetryPrice];

    public override void OnCreate(Intent it)
    {
        var percent = KnockoutManager.instance.RETRY_SALE_PERCENT;
        _retryPrice = _retryNotSalePrice - CommonLogicFunc.Discount_Amount(_retryNotSalePrice, percent);
        priceItem.SetPrice(RewardTypes.REWARD_CASH, _retryPrice);
        _sale.active = percent > 0;
        _notSaledPriceText.text = $"{_retryNotSalePrice}";
        if (_retryPrice == 0)
            _saleText.SetTextWithId("Popup_KnockoutAgain_Free");
        else
            _saleText.SetTextWithId("Popup_KnockoutAgain_Sale", [percent]);
        _notSaledPriceText.sceneObject.active = _retryPrice > 0;
        _remainSaleTime.sceneObject.active = _retryPrice > 0;
        _remainSaleTime.Set(Constants.NextWeekDateTime);
    }

    public void OnClickButton() => ResourceShortage.CheckHardCurrency(_retryPrice, () => KnockoutService.RequestKnockoutRetry(result =>
    {
        if (!result.isSuccess)
            return;

        OnCancel();
        KnockoutManager.instance.ResetInformation();
        NotificationManager.KnockOut.SetCanPlay(Constants.instance.KnockoutCharContinueLimit);
        KnockoutManager.instance.RequestPlayerInfo(() =>
        {
            // The screen goes dark on the way, and what was told before is gone.
            GameManager.Goto("KnockoutMode");
            "Toast_Knockout_EnermyRefreshed".ShowToast(Toast.eBgColorType.Gray);
        });
    }));
}
