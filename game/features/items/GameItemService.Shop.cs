namespace Game.Features.Items;

/// <summary>Buying for game money, and using things up.</summary>
public sealed partial class GameItemService
{
    /// <summary>Black gold is none, not 0, when the answer says nothing of it.</summary>
    public delegate void OnPurchaseGameshopProduct(QuorinsResult result, InventoryItem? item, long? blackGold, ClanExpChangeInfo? clanExpInfo);

    public delegate void OnConsumeGameItem(QuorinsResult result, InventoryItem? item);

    public static void RequestDownloadGameItemInfo(Action<QuorinsResult, List<GameItemInfo>?>? result) =>
        Send(ZRServiceAddress.url_requestDownloadGameiteminfos, GetInputJsonData(), (end, answer) =>
            result?.Invoke(end, answer.ToObject<List<GameItemInfo>>("ITEM_INFO")));

    public static void RequestDownloadGameshopProduct(int productGroup, Action<QuorinsResult, List<GameShopProduct>?>? result)
    {
        var body = GetInputJsonData();
        body["PRODUCT_GROUP"] = productGroup;
        Send(ZRServiceAddress.url_requestDownloadGameshopProductList, body, (end, answer) =>
            result?.Invoke(end, answer.ToObject<List<GameShopProduct>>("SHOP_PRODUCT")));
    }

    public static void RequestPurchaseGameshopProduct(int productId, OnPurchaseGameshopProduct? result)
    {
        var body = GetInputJsonData();
        body["PRODUCT_ID"] = productId;
        Send(ZRServiceAddress.url_requestPurchaseGameShopProduct, body, (end, answer) =>
        {
            if (!end.isSuccess)
            {
                result?.Invoke(end, null, null, null);
                return;
            }

            var item = answer.ToObject<InventoryItem>("INVENTORY_ITEM");
            QuorinsInventory.Instance.Refresh(item);
            ResetWealth(answer);
            result?.Invoke(
                end, item, answer.ContainsKey("SHARE_CASH_RESULT") ? (long)answer["SHARE_CASH_RESULT"] : null,
                answer.ToObject<ClanExpChangeInfo>("CLAN_EXP_INFO"));
        });
    }

    public static void RequestConsumeGameItem(long itemSn, int count, OnConsumeGameItem? result)
    {
        var body = GetInputJsonData();
        body["ITEM_SN"] = itemSn;
        Consume(body, count, result);
    }

    /// <summary>Buys one piece and uses it at once, whatever the count says.</summary>
    public static void RequestUseItemByCash(int productId, int consumeCount, OnConsumeGameItem? result)
    {
        var body = GetInputJsonData();
        body["PRODUCT_ID"] = productId;
        Consume(body, 1, result);
    }

    public static void RequestExchangeGoldByCash(int gold, Action<QuorinsResult>? result)
    {
        var body = GetInputJsonData();
        body["EXCHANGE_GOLD"] = gold;
        Send(ZRServiceAddress.url_requestExchangeGoldByCash, body, (end, answer) =>
        {
            if (end.isSuccess)
                ResetWealth(answer);

            result?.Invoke(end);
        });
    }

    static void Consume(JsonData body, int count, OnConsumeGameItem? result)
    {
        body["CONSUME_COUNT"] = count;
        body["MATCH_TYPE"] = (int)GameManager.matchType;
        Send(ZRServiceAddress.url_requestConsumeGameitem, body, (end, answer) =>
        {
            var item = end.isSuccess ? answer.ToObject<InventoryItem>("CONSUME_RESULT") : null;
            if (end.isSuccess)
            {
                QuorinsInventory.Instance.Refresh(item);
                ResetWealth(answer);
            }

            result?.Invoke(end, item);
        });
    }
}
