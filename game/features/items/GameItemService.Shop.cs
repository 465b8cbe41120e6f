namespace Game.Features.Items;

/// <summary>Buying for game money, and using things up.</summary>
public sealed partial class GameItemService
{
    /// <summary>Black gold is none, not 0, when the answer says nothing of it.</summary>
    public delegate void OnPurchaseGameshopProduct(QuorinsResult result, InventoryItem? item, long? blackGold, ClanExpChangeInfo? clanExpInfo);

    public delegate void OnConsumeGameItem(QuorinsResult result, InventoryItem? item);

    public static void RequestDownloadGameshopProduct(int productGroup, Action<QuorinsResult, List<GameShopProduct>?>? result) =>
        Ask(ZRServiceAddress.url_requestDownloadGameshopProductList, Body(("PRODUCT_GROUP", productGroup)), "SHOP_PRODUCT", result);

    /// <summary>Buys something for game money.</summary>
    public static void RequestPurchaseGameshopProduct(int productId, OnPurchaseGameshopProduct? result) =>
        Ask(ZRServiceAddress.url_requestPurchaseGameShopProduct, Body(("PRODUCT_ID", productId)), (end, answer) =>
        {
            var item = answer.ToObject<InventoryItem>("INVENTORY_ITEM");
            QuorinsInventory.Instance.Refresh(item);
            result?.Invoke(end, item, answer.ToObject<long?>("SHARE_CASH_RESULT"), answer.ToObject<ClanExpChangeInfo>("CLAN_EXP_INFO"));
        });

    /// <summary>Uses something up. Whoever asks tells of a refusal, since a match may wait for it.</summary>
    public static void RequestConsumeGameItem(long itemSn, int count, OnConsumeGameItem? result) =>
        Consume(("ITEM_SN", itemSn), count, result);

    /// <summary>Buys one piece and uses it at once, whatever the count says.</summary>
    public static void RequestUseItemByCash(int productId, int consumeCount, OnConsumeGameItem? result) =>
        Consume(("PRODUCT_ID", productId), 1, result);

    public static void RequestExchangeGoldByCash(int gold, Action<QuorinsResult>? result) =>
        Do(ZRServiceAddress.url_requestExchangeGoldByCash, Body(("EXCHANGE_GOLD", gold)), result);

    static void Consume((string Key, JsonData Value) what, int count, OnConsumeGameItem? result)
    {
        var body = Body(what, ("CONSUME_COUNT", count), ("MATCH_TYPE", (int)GameManager.matchType));
        Ask<InventoryItem>(ZRServiceAddress.url_requestConsumeGameitem, body, "CONSUME_RESULT", (end, item) =>
        {
            QuorinsInventory.Instance.Refresh(item);
            result?.Invoke(end, item);
        }, quiet: true);
    }
}
