namespace Game.Features.Items;

/// <summary>
/// Requests about items. <c>Shop</c> buys them for game money and uses them up. A failed request changes nothing; its callback
/// gets the failure with empty values.
/// </summary>
public sealed partial class GameItemService : ServiceBase
{
    /// <summary>Has an item deleted that ran out. The caller takes it out of the inventory.</summary>
    public static void RequestDeleteExpiredItem(Action<QuorinsResult>? result, InventoryItem gameItem)
    {
        var body = GetInputJsonData();
        body["DELETE_EXPIRED_ITEM_SN"] = gameItem.sn;
        Send(ZRServiceAddress.url_requestDeleteExpiredItems, body, (end, _) => result?.Invoke(end));
    }

    static void Send(string path, JsonData body, Action<QuorinsResult, JsonData?> onEnd) =>
        QuorinsKitController.Instance.SendPacket(path, body, (end, _, answer) => onEnd(end, answer));

    /// <summary>Money and other account values that an answer carries.</summary>
    static void ResetWealth(JsonData? answer) => AccountDataManager.instance.ResetData(answer);
}
