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

    /// <summary>Puts gear into a place of a boxer. The callback gets that place as it is now, or none.</summary>
    public static void EquipGearSlot(int charId, byte slotIdx, long gearSn, Action<QuorinsResult, GearSlotItem?>? result)
    {
        var body = GetInputJsonData();
        body["CHARACTER_ID"] = charId;
        body["SLOT_IDX"] = (int)slotIdx;
        body["GEAR_SN"] = gearSn;
        ChangeGearSlot(ZRServiceAddress.url_requestUpdateGearSlot, body, result);
    }

    public static void ReleaseGloveSlot(int charId, byte slotIdx, Action<QuorinsResult, GearSlotItem?>? result)
    {
        var body = GetInputJsonData();
        body["CHARACTER_ID"] = charId;
        body["SLOT_IDX"] = (int)slotIdx;
        ChangeGearSlot(ZRServiceAddress.url_requestReleaseGearSlot, body, result);
    }

    static void ChangeGearSlot(string path, JsonData body, Action<QuorinsResult, GearSlotItem?>? result) => Send(path, body, (end, answer) =>
    {
        var slot = end.isSuccess ? answer.ToObject<GearSlotItem>("CHANGED_GEAR_SLOT") : null;
        if (end.isSuccess)
            ResetWealth(answer);
        if (slot != null)
            AccountDataManager.UserData?.GetCharacterData(slot.Character_id)?.SetGear(slot);
        result?.Invoke(end, slot);
    });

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
