namespace Game.Features.Items;

public sealed partial class GameItemManager
{
    static readonly GearSlotType[] _gloveSlots = [GearSlotType.GLOVE_SLOT1, GearSlotType.GLOVE_SLOT2, GearSlotType.GLOVE_SLOT3];

    // ---- rules ----

    /// <summary>Whether a boxer may wear a piece. If not, a toast says why.</summary>
    public static (bool ok, string? toastKey) CanEquip(GearItem? gear, int charId)
    {
        if (gear == null)
            return (false, CantWear);

        if (gear.id == DefaultGlove)
            return (true, null);

        if (gear.GearItemData is not { disableEquip: false } row)
            return (false, CantWear);

        if (GearPlaces.All.FirstOrDefault(place => GearPlaces.IsFor(place, row)) is var first && first != default && !IsOpen(first))
            return (false, PlaceLocked);

        return IsWornWithSource(row, AccountDataManager.UserData?.GetCharacterData(charId)) ? (false, WornWithFusion) : (true, null);
    }

    /// <summary>The player's level has opened the place.</summary>
    public static bool IsOpen(GearSlotType place) => (AccountDataManager.UserData?.Level ?? 0) >= GearPlaces.OpensAt(place);

    /// <summary>Nobody wears fused gear together with one of the pieces that it can be made of.</summary>
    static bool IsWornWithSource(GearItemData row, BaseCharacterData? boxer)
    {
        var sets = GearSetTable.Instance;
        bool Wears(int setId) => sets.Get(setId)?.GetTargetAllIDs().Exists(boxer!.IsEquippedGearWithItemId) == true;

        return boxer != null
            && (sets.GetGearSetCombineDataByResultGearUniqueId(row.UniqueUpgradeID) is { } recipe && Wears(recipe.ID)
                || sets.GearSetCombineList.Exists(made => boxer.IsEquippedGearWithItemId(made.resultGearID) && sets.Get(made.ID)?.GetTargetAllIDs().Contains(row.itemID) == true));
    }

    /// <summary>What all gloves weigh that a boxer wears.</summary>
    public static int GetGloveCost(int charId, GearSlotType? excludeSlotIndex = null) =>
        _gloveSlots.Where(place => place != excludeSlotIndex).Sum(place => AccountDataManager.UserData?.GetCharacterData(charId)?.GetEquippedGearItem(place)?.Weight ?? 0);

    public static int GetGloveCostMax() => AccountDataManager.WealthData?.GloveCost ?? 0;

    /// <summary>Whether a boxer's gloves stay within the limit with another one in a place. If not, a popup says so.</summary>
    public static bool CheckGloveCost(long itemSn, GearSlotType place, int charId)
    {
        if (GetGearItemFromSn(itemSn) is not { } glove)
            return false;

        var cost = GetGloveCost(charId, place) + glove.Weight;
        // Without a limit from the server everything goes.
        if (GetGloveCostMax() == 0 || cost <= GetGloveCostMax())
            return true;

        UIPopupUtil.ShowCostOverPopup(isInfo: false, cost);
        return false;
    }

    // ---- dressing ----

    /// <summary>Puts gear on a boxer, who fights and looks accordingly at once.</summary>
    public void RequestEquipGearSlot(int charId, GearSlotType place, long gearSn, Action<QuorinsResult, GearSlotItem?>? result) =>
        GameItemService.EquipGearSlot(charId, (byte)place, gearSn, (end, changedSlot) =>
        {
            if (end.isSuccess)
                UpdateGearSlot(charId);
            result?.Invoke(end, changedSlot);
        });

    public void RequestReleaseGloveSlot(int charId, GearSlotType place, Action<QuorinsResult, GearSlotItem?>? result) =>
        GameItemService.ReleaseGloveSlot(charId, (byte)place, (end, changedSlot) =>
        {
            if (end.isSuccess)
                UpdateGearSlot(charId);
            result?.Invoke(end, changedSlot);
        });

    /// <summary>Puts an owned costume on a boxer. A refusal changes nothing.</summary>
    public void RequestItemEquip(int targetCharId, long itemSn, CostumeType costumeType, Action? equipSuccess) =>
        GameItemService.RequestItemEquip(targetCharId, itemSn, costumeType, _ =>
        {
            AccountDataManager.InitViewCharacter(targetCharId);
            equipSuccess?.Invoke();
        });

    /// <summary>Changes the whole outfit at once.</summary>
    public void RequestItemEquipAll(int charId, List<(long sn, CostumeType type)> costumes, Action? equipSuccess) =>
        GameItemService.RequestItemEquipAll(charId, costumes, result =>
        {
            if (!result.isSuccess)
            {
                UIPopupShortcut.CreateServerRequestFailed(result);
                return;
            }

            AccountDataManager.InitViewCharacter(charId);
            equipSuccess?.Invoke();
        });

    /// <summary>Reads the gear anew, if it must be.</summary>
    public void RequestRefreshGloves(Action? done)
    {
        if (!needRefreshGloves)
            return;

        GameItemService.RequestGloves((result, _) =>
        {
            if (!result.isSuccess)
                return;

            needRefreshGloves = false;
            done?.Invoke();
        });
    }

    // ---- after answers ----

    /// <summary>Another piece is worn: the boxer's sponsor lifts it, and all of the gear works together anew.</summary>
    public void UpdateGearSlot(int charId)
    {
        QuorinsInventory.Instance.RefreshEquipBrandItems();
        RefreshGearOptions(charId);
    }

    /// <summary>One of the player's boxers fights with his gear as it is now. Whichever of them stands on the screen stays there.</summary>
    public void RefreshGearOptions(int charId)
    {
        var shown = GameManager.player.OrNull()?.characterData;
        AccountDataManager.InitViewCharacter(charId);
        if (shown != null && shown.Owner == AccountDataManager.UserData && shown.ID != charId)
            AccountDataManager.InitViewCharacter(shown.ID);
    }

    /// <summary>A piece changed; the boxer who wears it changes with it.</summary>
    public void RefreshGearItem(int charId, GearItem? gear)
    {
        if (AccountDataManager.UserData?.GetCharacterData(charId)?.IsEquippedGear(gear) == true)
            RefreshGearOptions(charId);
    }

    /// <summary>A piece became another one, with another serial: whoever wore it wears the new one.</summary>
    public void UpdateSlot(int charId, long from, long to)
    {
        var boxer = AccountDataManager.UserData?.GetCharacterData(charId);
        foreach (var (place, slot) in boxer?.EquippedGearSlotDict.Where(entry => entry.Value.GloveSn == from).ToList() ?? [])
            boxer!.SetGear(new() { Character_id = charId, SlotIdx = (byte)place, MainSlot = slot.MainSlot, GloveSn = to });
        UpdateGearSlot(charId);
    }
}
