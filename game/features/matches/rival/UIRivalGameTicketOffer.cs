namespace Game.Features.Matches.Rival;

/// <summary>Some tickets and their price.</summary>
public sealed class UIRivalGameTicketOffer : SceneComponent
{
    ShopItemData? _row;
    Action? _onBought;

    /// <summary>Its text has a place for the count.</summary>
    public UILabelHelper count = null!;
    public UIPriceItem price = null!;

    public void Set(ShopItemData row, Action onBought)
    {
        (_row, _onBought) = (row, onBought);
        count.DoRefresh([row.itemCount]);
        price.SetPrice(row.priceType, row.priceAmount);
    }

    public void OnClickBuy()
    {
        if (_row is not { } row)
            return;
        ResourceShortage.CheckHardCurrency(row.priceAmount, () => GameItemService.RequestPurchaseGameshopProduct(row.productID, (result, _, _, _) => GameItemManager.Told(() =>
        {
            Toast.Create(StringTable.Instance.GetItem("FeedbackToast_TicketsBought"), "ticket_rival", Toast.eBgColorType.Blue).Show();
            if (!isGone)
                _onBought?.Invoke();
        })(result)));
    }
}
