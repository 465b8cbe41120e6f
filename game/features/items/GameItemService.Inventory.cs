namespace Game.Features.Items;

public sealed partial class GameItemService
{
    /// <summary>All gear, as the server knows it.</summary>
    public static void RequestGloves(Action<QuorinsResult, List<GearItem>?>? result) => Send(ZRServiceAddress.url_requestGears, GetInputJsonData(), answer =>
    {
        var gears = answer.ToObject<List<GearItem>>("MY_GEARS");
        foreach (var gear in gears?.FindAll(gear => gear.GearItemData != null) ?? [])
            QuorinsInventory.Instance.Refresh(gear);
        QuorinsInventory.Instance.RefreshEquipBrandItems();
        QuorinsInventory.Instance.RefreshEquipGearPotential();
        return gears;
    }, result);

    /// <summary>Takes something out of a box that lets the player choose.</summary>
    public static void UseGearSelectInventory(int catalogId, int itemId, int count, Action<List<GameItemReward>>? onTaken)
    {
        var body = GetInputJsonData();
        (body["ITEM_ID"], body["CATALOG_ID"], body["COUNT"]) = (itemId, catalogId, count);
        Send(ZRServiceAddress.url_RequestUseGearSelect, body, answer =>
        {
            var rewards = answer.ToObject<List<GameItemReward>>("REWARD_LIST") ?? [];
            RewardService.ApplyReward(rewards);
            return rewards;
        }, (end, rewards) => GameItemManager.Told(() => onTaken?.Invoke(rewards!))(end));
    }

    /// <summary>Has an item deleted that ran out. The caller takes it out of the inventory.</summary>
    public static void RequestDeleteExpiredItem(Action<QuorinsResult>? result, InventoryItem gameItem)
    {
        var body = GetInputJsonData();
        body["DELETE_EXPIRED_ITEM_SN"] = gameItem.sn;
        Send(ZRServiceAddress.url_requestDeleteExpiredItems, body, TakeCostumes, (end, _) => result?.Invoke(end));
    }

    /// <summary>Buys the next extension of the inventory.</summary>
    public static void RequestPurchaseInventory(bool isShopPurchase, Action<QuorinsResult>? result)
    {
        var body = GetInputJsonData();
        body["IS_SHOP_PURCHASED"] = isShopPurchase;
        Send(ZRServiceAddress.url_requestPurchaseInventory, body, _ => true, (end, _) => result?.Invoke(end));
    }

    /// <param name="isUsed">The clan had one left.</param>
    public delegate void OnConsumeClanItem(QuorinsResult result, bool isUsed);

    /// <summary>Uses something that a clan has in stock for its fights.</summary>
    /// <param name="slot">0 for the one who attacks; the breaks after rounds 1 and 2 for the defender.</param>
    public static void RequestConsumeClanItem(long clanIdx, long memberIdx, int slot, eIAPGoodsType goodsType, OnConsumeClanItem onConsumeClanItem) =>
        Ask<bool>(ZRServiceAddress.url_requestConsumeClanitem, Body(("CLAN_IDX", clanIdx), ("MEMBER_IDX", memberIdx), ("GOODS_TYPE", (int)goodsType), ("SLOT_NO", slot)),
            "CONSUME_RESULT", onConsumeClanItem.Invoke, quiet: true);
}
