namespace Game.Features.Matches.Rival;

/// <summary>A new cycle: for nothing once a day, else for a ticket.</summary>
public sealed class UIRivalGameOneCycleResetGuidePopup : UIPopupActivity
{
    static readonly IntentKey<Action> INTENT_ON_RESET_CALLBACK = new("ON_RESET_CALLBACK");

    const string NAME = "RivalGameOneCycleResetGuidePopup";

    int _resetCostValue, _costItemID;
    Action? _onClickReset;

    public UIPriceItem _priceItem = null!;

    public static void Show(Action onReset)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, new() { { INTENT_ON_RESET_CALLBACK, onReset } });
    }

    public override void OnCreate(Intent it)
    {
        var league = RivalLeagueManager.Instance;
        _onClickReset = it.Get(INTENT_ON_RESET_CALLBACK);
        _costItemID = league.CONST.RivalGameModeOneCycleResetTicketItemID;
        _resetCostValue = league.INFO.FreeChargeCount > 0 ? 0 : league.CONST.RivalGameModeOneCycleResetTicketCostValue;
        _priceItem.SetPrice(_costItemID, _resetCostValue);
    }

    public void OnClickResetButton()
    {
        if (QuorinsInventory.GetItemCount(_costItemID) < _resetCostValue)
            UIPopupUtil.ShowPopup(UIRivalGameTicketPurchasePopup.NAME,
                new() { { UIRivalGameTicketPurchasePopup.INTENT_BUY_ITEM_ACTION, () => _priceItem.SetPrice(_costItemID, _resetCostValue) } });
        else
            DoRetryProgress();
    }

    void DoRetryProgress() => RivalLeagueManager.Instance.SendPlayerDataRetry(isSuccess =>
    {
        if (!isSuccess)
            return;

        UIPopupUtil.ClosePopupAll();
        _onClickReset?.Invoke();
        RivalLeagueManager.ShowChargingCompletedNotification();
    });
}
