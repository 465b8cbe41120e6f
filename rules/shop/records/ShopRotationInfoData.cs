namespace Rules.Shop.Records;

/// <summary>The places that a player opens for good.</summary>
public enum eRotationShopSlotType
{
    NONE, SLOT_7, SLOT_8,
}

/// <summary>One place of the shelf that changes.</summary>
/// <param name="place">From 1 to 8.</param>
/// <param name="rotationProductBuyCount">How often the player bought what lies there.</param>
public readonly record struct ShopRotationData(int place, int rotationProductId, int rotationProductBuyCount, bool IsSlotOpen)
{
    public eRotationShopSlotType SlotType => (eRotationShopSlotType)Math.Max(0, place - (ShopRotationInfoData.ProductCount - ShopRotationInfoData.LockedSlotCount));
}

/// <summary>What lies on the shelf that changes. The last two places are closed until the player opens them for good.</summary>
public sealed class ShopRotationInfoData
{
    public const int ProductCount = 8, LockedSlotCount = 2;

    readonly int[] productIds = new int[ProductCount], purchasableCount = new int[ProductCount];
    readonly bool[] slotOpen = new bool[LockedSlotCount];

    [JsonAttrib] public int rotationProductId_1 { get => productIds[0]; set => productIds[0] = value; }
    [JsonAttrib] public int rotationProductId_2 { get => productIds[1]; set => productIds[1] = value; }
    [JsonAttrib] public int rotationProductId_3 { get => productIds[2]; set => productIds[2] = value; }
    [JsonAttrib] public int rotationProductId_4 { get => productIds[3]; set => productIds[3] = value; }
    [JsonAttrib] public int rotationProductId_5 { get => productIds[4]; set => productIds[4] = value; }
    [JsonAttrib] public int rotationProductId_6 { get => productIds[5]; set => productIds[5] = value; }
    [JsonAttrib] public int rotationProductId_7 { get => productIds[6]; set => productIds[6] = value; }
    [JsonAttrib] public int rotationProductId_8 { get => productIds[7]; set => productIds[7] = value; }
    [JsonAttrib] public int rotationProductBuyCount_1 { get => purchasableCount[0]; set => purchasableCount[0] = value; }
    [JsonAttrib] public int rotationProductBuyCount_2 { get => purchasableCount[1]; set => purchasableCount[1] = value; }
    [JsonAttrib] public int rotationProductBuyCount_3 { get => purchasableCount[2]; set => purchasableCount[2] = value; }
    [JsonAttrib] public int rotationProductBuyCount_4 { get => purchasableCount[3]; set => purchasableCount[3] = value; }
    [JsonAttrib] public int rotationProductBuyCount_5 { get => purchasableCount[4]; set => purchasableCount[4] = value; }
    [JsonAttrib] public int rotationProductBuyCount_6 { get => purchasableCount[5]; set => purchasableCount[5] = value; }
    [JsonAttrib] public int rotationProductBuyCount_7 { get => purchasableCount[6]; set => purchasableCount[6] = value; }
    [JsonAttrib] public int rotationProductBuyCount_8 { get => purchasableCount[7]; set => purchasableCount[7] = value; }
    [JsonAttrib] public bool rotationProductSlotOpen_7 { get => slotOpen[0]; set => slotOpen[0] = value; }
    [JsonAttrib] public bool rotationProductSlotOpen_8 { get => slotOpen[1]; set => slotOpen[1] = value; }

    /// <summary>How often the player had the shelf filled anew since its last day began.</summary>
    [JsonAttrib] public int currentRefreshCount { get; set; }
    [JsonAttrib(Name = "last_update_date")] public DateTime lastUpdateDate { get; set; }

    /// <summary>How often he still may today.</summary>
    [JsonAttrib] public int remainRefreshCount { get; set; }

    public List<ShopRotationData> GetRotationDataList() => [.. productIds.Select((id, i) =>
        new ShopRotationData(i + 1, id, purchasableCount[i], i < ProductCount - LockedSlotCount || slotOpen[i - (ProductCount - LockedSlotCount)]))];

    /// <summary>What lies there, closed places too.</summary>
    public List<ShopBaseData> GetProductList() => [.. productIds.Select(ShopPurchaseTable.Instance.GetPurchaseData).OfType<ShopBaseData>()];

    /// <summary>None when it does not lie there now.</summary>
    public ShopRotationData? Find(int productId) => GetRotationDataList().Cast<ShopRotationData?>().FirstOrDefault(slot => slot!.Value.rotationProductId == productId);

    public void Put(int place, int productId) => (productIds[place - 1], purchasableCount[place - 1]) = (productId, 0);

    public void AddPurchase(int place, int count) => purchasableCount[place - 1] += count;

    public void Open(eRotationShopSlotType slot) => slotOpen[(int)slot - 1] = true;
}
