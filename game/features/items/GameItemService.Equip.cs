namespace Game.Features.Items;

public sealed partial class GameItemService
{
    /// <summary>Boxers swapped their gear.</summary>
    public static event Action? OnGearExchanged;

    /// <summary>Puts gear into a place of a boxer. The callback gets that place as it is now, or none.</summary>
    public static void EquipGearSlot(int charId, byte slotIdx, long gloveSn, Action<QuorinsResult, GearSlotItem?>? result)
    {
        var body = GetInputJsonData();
        (body["CHARACTER_ID"], body["SLOT_IDX"], body["GEAR_SN"]) = (charId, (int)slotIdx, gloveSn);
        Send(ZRServiceAddress.url_requestUpdateGearSlot, body, TakeSlot, result);
    }

    public static void ReleaseGloveSlot(int charId, byte slotIdx, Action<QuorinsResult, GearSlotItem?>? result)
    {
        var body = GetInputJsonData();
        (body["CHARACTER_ID"], body["SLOT_IDX"]) = (charId, (int)slotIdx);
        Send(ZRServiceAddress.url_requestReleaseGearSlot, body, TakeSlot, result);
    }

    /// <summary>Two boxers swap all their gear, chips included. The callback hears whether chips moved.</summary>
    public static void ExchangeGears(int charId, int targetCharId, Action<QuorinsResult, bool>? result)
    {
        var body = GetInputJsonData();
        (body["MAIN_CHARACTER_ID"], body["TARGET_CHARACTER_ID"]) = (charId, targetCharId);
        Send(ZRServiceAddress.url_requestChangeCharacterGear, body, answer =>
        {
            TakeGearSlots(answer);
            return answer.ToObject<List<BioInfo>>("BIO_INFO_LIST") is { Count: > 0 };
        }, (end, isChangeBioGear) =>
        {
            AccountDataManager.RefreshViewCharacter();
            OnGearExchanged?.Invoke();
            result?.Invoke(end, isChangeBioGear);
        });
    }

    /// <summary>Nothing is called after a failure but the usual popup.</summary>
    public static void RequestItemEquip(int targetCharId, long itemSn, CostumeType costumeType, Action<QuorinsResult>? result)
    {
        var body = GetInputJsonData();
        (body["ITEM_SN"], body["COSTUME_TYPE"], body["CHARACTER_ID"]) = (itemSn, (int)costumeType, targetCharId);
        Send(ZRServiceAddress.url_requestItemEquip, body, TakeCostumes, (end, _) => GameItemManager.Told(() => result?.Invoke(end))(end));
    }

    public static void RequestItemEquipAll(int charId, List<(long sn, CostumeType type)> costumes, Action<QuorinsResult>? resultAction)
    {
        var body = GetInputJsonData();
        body["EQUIP_LIST"] = ToNode(costumes.ConvertAll(costume => new EquipmentItemData { itemsn = costume.sn, itemType = costume.type }));
        body["CHARACTER_ID"] = charId;
        Send(ZRServiceAddress.url_requestItemEquipAll, body, TakeCostumes, (end, _) => resultAction?.Invoke(end));
    }

    /// <summary>Another colour for a costume or, on a face, for the skin.</summary>
    /// <param name="colorIdx">0 for its own.</param>
    public static void RequestItemColorUpdate(long itemSn, int colorIdx, Action<QuorinsResult>? result) =>
        Ask(ZRServiceAddress.url_requestItemColorUpdate, Body(("ITEM_SN", itemSn), ("COLOR_IDX", colorIdx)), (end, _) =>
        {
            if (end.isSuccess && QuorinsInventory.GetItem(GameItemCategory.COSTUME, itemSn) is InventoryItem item)
                item.ColorIdx = colorIdx;
            result?.Invoke(end);
        });

    /// <summary>Gives a boxer the bonus of a set that the player owns, or takes it away.</summary>
    public static void SelectOmegaSet(int charId, int setId, byte rarity, bool isEquip, Action<QuorinsResult>? result)
    {
        var body = GetInputJsonData();
        body["SET_ID"] = setId;
        body["RARITY_ID"] = (int)rarity;
        body["EQUIP"] = isEquip;
        body["CHARACTER_ID"] = charId;
        Send(ZRServiceAddress.url_requestSelectOmegaSet, body, _ =>
        {
            AccountDataManager.UserData?.RefreshEquipGearItem();
            return true;
        }, (end, _) => result?.Invoke(end));
    }

    /// <summary>The server wants to know which gloves players change to.</summary>
    public static void RequestEquipGloveLog(GearItem before, GearItem after)
    {
        var body = GetInputJsonData();
        body["USER_LEVEL"] = AccountDataManager.UserData?.Level ?? 0;
        (body["BEFORE_GLOVE_ID"], body["BEFORE_GLOVE_LEVEL"]) = (before.id, (int)before.level);
        (body["AFTER_GLOVE_ID"], body["AFTER_GLOVE_LEVEL"]) = (after.id, (int)after.level);
        Tell(ZRServiceAddress.url_requestLogChangeGlove, body);
    }

    static GearSlotItem? TakeSlot(JsonData answer)
    {
        var slot = answer.ToObject<GearSlotItem>("CHANGED_GEAR_SLOT");
        if (slot != null && AccountDataManager.UserData is { } player)
        {
            player.GetCharacterData(slot.Character_id)?.SetGear(slot);
            if (player.HasBorrowed)
                player.RefreshEquipGearItem();
        }

        return slot;
    }

    /// <summary>The answer tells what all boxers wear now.</summary>
    static bool TakeCostumes(JsonData answer)
    {
        var owned = QuorinsInventory.GetItems(GameItemCategory.COSTUME)?.OfType<InventoryItem>().ToList();
        AccountDataManager.UserData?.InitCharactersCostumes(
            AccountPlayerDataBuilder.ConvertCostumeSlotListToDict(answer.ToObject<List<CostumeSlotItem>>("PRESET_EQUIPPED_COSTUMES"), owned));
        CostumeSetManager.instance.Refresh();
        return true;
    }

    /// <summary>What all boxers wear now, if an answer says so.</summary>
    static void TakeGearSlots(JsonData answer)
    {
        if (answer.ToObject<List<GearSlotItem>>("EQUIPPED_GEAR_SLOT") is { } slots && AccountDataManager.UserData is { } player)
            player.InitCharactersGears(
                AbstractPlayerDataBuilder.ConvertGearSlotListToDict(slots),
                AbstractPlayerDataBuilder.Group(slots, slot => slot.Character_id, slot => (GearSlotType)slot.SlotIdx, slot => GameItemManager.GetGearItemFromSn(slot.GloveSn)));
    }
}
