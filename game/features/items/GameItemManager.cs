namespace Game.Features.Items;

/// <summary>What the player bought, and how often.</summary>
public sealed class GameItemManager : MonoSingleton<GameItemManager>
{
    public List<PurchaseCountInfo> purchases { get; private set; } = [];

    public int subscriptionStatus { get; private set; }

    /// <summary>Something can be told about the reward beyond its name.</summary>
    public static bool IsGameItemDetailInfoEnable(string type, int itemId) => type switch
    {
        RewardTypes.REWARD_ITEM => GearItemTable.Instance.Exists(itemId) || CostumeItemTable.Instance.Exists(itemId) || ProfileFrameItemTable.Instance.Exists(itemId)
            || ProfileNicknameItemTable.Instance.Exists(itemId) || PerformanceCoordinationManager.Instance.IsPerformanceCoordinationItem(itemId),
        RewardTypes.REWARD_BOX => BoxTable.Instance.Exists(itemId),
        RewardTypes.REWARD_GEAR_SELECT or RewardTypes.REWARD_PROFILE_FRAME or RewardTypes.REWARD_SUPERRICH or RewardTypes.REWARD_PROFILE => true,
        _ => false,
    };

    /// <summary>Some entry is another thing than the first.</summary>
    public static bool IsMultipleRewards(List<RewardItem> rewards) => rewards.Exists(reward => reward.ID != rewards[0].ID);

    /// <summary>Where the shop sells a costume; none when it does not.</summary>
    public static ShopItemData? GetPurchaseData(CostumeItemData costume) => GameItemTable.Instance.FindShopItemByItemId(costume.itemID).FirstOrDefault();

    /// <summary>Puts an owned costume on a boxer. A refusal changes nothing.</summary>
    public void RequestItemEquip(int charId, long itemSn, CostumeType type, Action? onSuccess) => GameItemService.RequestItemEquip(charId, itemSn, type, (result, slots) =>
    {
        if (!result.isSuccess || AccountDataManager.UserData is not { } player)
            return;

        var owned = QuorinsInventory.GetItems(GameItemCategory.COSTUME)?.OfType<InventoryItem>().ToList();
        player.InitCharactersCostumes(AccountPlayerDataBuilder.ConvertCostumeSlotListToDict(slots, owned));
        AccountDataManager.InitViewCharacter(charId);
        onSuccess?.Invoke();
    });

    /// <summary>Whether a boxer may wear a piece there. If not, a toast says why.</summary>
    public static (bool ok, string? toastKey) CanEquip(GearItem? gear, GearSlotType place) => gear?.GearItemData switch
    {
        null or { disableEquip: true } => (false, "FeedBackToast_GearEquip_Fail"),
        var row when !GearPlaces.IsFor(place, row) => (false, "FeedBackToast_GearEquip_Fail"),
        _ => IsOpen(place) ? (true, null) : (false, "FeedbackToast_ArmorSlotUnlock"),
    };

    public static bool IsOpen(GearSlotType place) => (AccountDataManager.UserData?.Level ?? 0) >= GearPlaces.OpensAt(place);

    /// <summary>Puts gear on a boxer, who fights and looks accordingly at once.</summary>
    public void RequestEquipGearSlot(int charId, GearSlotType place, long gearSn, Action? onSuccess) =>
        GameItemService.EquipGearSlot(charId, (byte)place, gearSn, (result, _) => OnGearSlot(charId, result, onSuccess));

    public void RequestReleaseGloveSlot(int charId, GearSlotType place, Action? onSuccess) =>
        GameItemService.ReleaseGloveSlot(charId, (byte)place, (result, _) => OnGearSlot(charId, result, onSuccess));

    static void OnGearSlot(int charId, QuorinsResult result, Action? onSuccess)
    {
        if (!result.isSuccess)
        {
            UIPopupShortcut.CreateServerRequestFailed(result);
            return;
        }

        AccountDataManager.UserData?.RefreshEquipGearItem();
        AccountDataManager.InitViewCharacter(charId);
        onSuccess?.Invoke();
    }

    public override void Init(Intent it)
    {
        purchases = it.GetValue<List<PurchaseCountInfo>>("PURCHASEINFO_LIST") ?? [];
        subscriptionStatus = it.GetValue<int>("SUBSCRIPTION_STATUS");
    }

    public void SetPurchaseinfoList(List<PurchaseCountInfo> counts) => purchases = counts;

    /// <summary>The next game data replace everything.</summary>
    public override void OnReset()
    {
    }
}
