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

    /// <summary>The answer tells what all boxers wear now.</summary>
    public static void RequestItemEquip(int charId, long itemSn, CostumeType type, Action<QuorinsResult, List<CostumeSlotItem>?>? result)
    {
        var body = GetInputJsonData();
        body["ITEM_SN"] = itemSn;
        body["COSTUME_TYPE"] = (int)type;
        body["CHARACTER_ID"] = charId;
        Send(ZRServiceAddress.url_requestItemEquip, body, (end, answer) => result?.Invoke(end, answer.ToObject<List<CostumeSlotItem>>("PRESET_EQUIPPED_COSTUMES")));
    }
}
