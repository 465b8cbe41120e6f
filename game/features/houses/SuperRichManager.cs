namespace Game.Features.Houses;

/// <summary>What the player owns beside his gear: houses, vehicles and servants, and which of them he shows.</summary>
public sealed class SuperRichManager : NormalSingleton<SuperRichManager>
{
    readonly Dictionary<int, SuperRichInfo> retainSuperRichDic = [];
    SuperRichSlot equipSuperRich = new();

    /// <summary>The player owns other things than before.</summary>
    public static event Action? onChangeSuperRichCount;

    /// <summary>He shows something else.</summary>
    public static event Action? onChangeSlot;

    public IReadOnlyCollection<SuperRichInfo> retainSuperRichList => retainSuperRichDic.Values;

    /// <summary>What he will show after the purchase that is being shown; none without one.</summary>
    public SuperRichSlot? purchaseSuperRich { get; private set; }

    IEnumerable<SuperRichData> Retained => retainSuperRichDic.Keys.Select(SuperRichTable.Instance.GetSuperRichData).OfType<SuperRichData>();

    public void InitSuperRich(List<SuperRichInfo>? retain)
    {
        retainSuperRichDic.Clear();
        foreach (var item in retain ?? [])
            retainSuperRichDic[item.id] = item;
        onChangeSuperRichCount?.Invoke();
    }

    public bool IsOwnSuperRich(int id) => retainSuperRichDic.ContainsKey(id);

    public List<SuperRichData> GetRetainList(eSuperRichType type) => [.. Retained.Where(row => row.Category == type)];

    public int GetRetainCount(eSuperRichType type) => GetRetainList(type).Count;

    /// <summary>How many of them bring something.</summary>
    public int GetRealRetainEffectCount(eSuperRichType type) => Retained.Count(row => row.Category == type && row.RewardValue != 0);

    /// <summary>Servants who bet on matches.</summary>
    public int GetTotalStaffCount() => Bettors.Count();

    /// <summary>Those who have not done so today.</summary>
    public int GetAvailableStaffCount() => Bettors.Count(servant => servant.update_date.Date < CommonUtil.UTCNow.Date);

    /// <summary>When the others do again.</summary>
    public static DateTime GetNextStaffUpdateTime() => CommonUtil.UTCNow.Date.AddDays(1);

    IEnumerable<SuperRichInfo> Bettors => retainSuperRichDic.Values.Where(owned => SuperRichMissionTable.Items.Values.Any(row => row.Condition_SuperRichID == owned.id));

    /// <summary>What all that he owns brings of one kind.</summary>
    public int GetRealRetainEffectTotalValue(eRewardType rewardType) => Retained.Where(row => row.RewardType == rewardType).Sum(row => row.RewardValue);

    public SuperRichSlot GetMyEquipData() => equipSuperRich;

    public void SetEquipInfo(SuperRichSlot slot)
    {
        equipSuperRich = slot;
        onChangeSlot?.Invoke();
    }

    /// <summary>Of a kind of which he shows nothing, the plain thing that everybody has counts as shown.</summary>
    public bool IsEquipSuperRich(int itemID) =>
        equipSuperRich.IsEquipSuperRich(itemID)
            || Enumerable.Range(0, (int)eSuperRichType.MAX).Any(type => equipSuperRich.Get((eSuperRichType)type) == -1 && PlainOf((eSuperRichType)type) == itemID);

    public SuperRichData? GetEquipSuperRich(eSuperRichType type) => SuperRichTable.Instance.GetSuperRichData(equipSuperRich.Get(type));

    /// <summary>What somebody else shows; the plain thing that everybody has if it is none.</summary>
    public static SuperRichData? GetShown(SuperRichSlot? slot, eSuperRichType type) =>
        SuperRichTable.Instance.GetSuperRichData(slot?.Get(type) ?? -1) ?? SuperRichTable.Instance.GetSuperRichData(PlainOf(type));

    /// <summary>The scene of the house that the player lives in, or an empty name.</summary>
    public string GetCurEquipHouseScene() => GetHouseScene(equipSuperRich);

    public string GetHouseScene(SuperRichSlot? slot) =>
        SuperRichTable.Instance.GetSuperRichData(slot?.equipped_house_item_id ?? -1) is { SceneHouse.Length: > 0 } house ? house.SceneHouse
        : SuperRichTable.Instance.GetSuperRichData(PlainOf(eSuperRichType.HOUSE))?.SceneHouse ?? "";

    /// <summary>How the boxer passes the time in the house that he lives in, or has just bought.</summary>
    public string GetHouseAnimation() => $"{GetHouseScene(purchaseSuperRich ?? equipSuperRich)}_pc";

    /// <summary>Shows a purchase in its place, beside what he shows already.</summary>
    public void SetPurchaseData(int itemID)
    {
        purchaseSuperRich = null;
        if (SuperRichTable.Instance.GetSuperRichData(itemID) is not { } item)
            return;

        var slot = new SuperRichSlot();
        equipSuperRich.copyTo(slot);
        if (slot.SetItem(item))
            purchaseSuperRich = slot;
    }

    public void ClearPurchaseData() => purchaseSuperRich = null;

    static int PlainOf(eSuperRichType type) => (int)ConstantTable.Instance[ConstantsType.SuperRich_Dummy_House + (int)type];
}
