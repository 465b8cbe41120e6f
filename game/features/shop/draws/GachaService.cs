namespace Game.Features.Shop.Draws;

/// <summary>Requests about draws. After a failure everything but the result is null.</summary>
public sealed class GachaService : ServiceBase
{
    public delegate void OnDownloadGachaInfo(QuorinsResult result, Dictionary<int, List<GachaPriceItem>>? shopInfo, Dictionary<int, List<GachaItemSaleInfo>>? gachaTable);

    public delegate void OnBuyGachaItem(QuorinsResult result, List<GameItemReward>? rewardList, GachaItemSaleInfo? bonusItem);

    public delegate void OnDownloadGachaTicketHoldings(QuorinsResult result, Dictionary<int, GachaTicketHoldingAmount>? ticketList);

    /// <summary>Of these machines: the prices, and what comes out with its chances.</summary>
    public static void DownloadGachaInfo(OnDownloadGachaInfo? result, List<int> idx) =>
        Ask(ZRServiceAddress.url_requestDownloadGachaInfoByIdx, Body(("IDX_LIST", ToNode(idx))), (end, answer) => result?.Invoke(
            end, answer.ToObject<Dictionary<int, List<GachaPriceItem>>>("GACHA_SHOP_INFO"), answer.ToObject<Dictionary<int, List<GachaItemSaleInfo>>>("GACHA_TABLE_INFO")));

    public static void BuyGachaItem(int gachaItemIdx, int gachaSaleIdx, OnBuyGachaItem? result) =>
        Ask(ZRServiceAddress.url_requestBuyGachaItem, Body(("GACHAITEM_IDX", gachaItemIdx), ("GACHA_SALE_IDX", gachaSaleIdx)), (end, answer) => result?.Invoke(
            end, answer.ToObject<List<GameItemReward>>("REWARD_LIST"), answer.ToObject<GachaItemSaleInfo>("BONUS_GACHA_ITEM")));

    public static void GetUserTicketHoldings(OnDownloadGachaTicketHoldings? result) =>
        Ask(ZRServiceAddress.url_requestDownloadGachaTicketHoldings, null, (end, answer) => result?.Invoke(
            end, answer.ToObject<List<GachaTicketHoldingAmount>>("GACHA_TICKET_HOLDINGS")?.ToDictionary(ticket => ticket.TicketId)));
}
