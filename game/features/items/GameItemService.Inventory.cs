namespace Game.Features.Items;

public sealed partial class GameItemService
{
    /// <summary>Buys the next extension of the inventory.</summary>
    public static void RequestPurchaseInventory(bool isShopPurchase, Action<QuorinsResult>? result)
    {
        var body = GetInputJsonData();
        body["IS_SHOP_PURCHASED"] = isShopPurchase;
        Send(ZRServiceAddress.url_requestPurchaseInventory, body, (end, answer) =>
        {
            if (end.isSuccess)
                ResetWealth(answer);
            result?.Invoke(end);
        });
    }
}
