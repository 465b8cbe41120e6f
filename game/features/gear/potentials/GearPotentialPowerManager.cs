namespace Game.Features.Gear.Potentials;

/// <summary>
/// Potentials: options that a design of gear gets for good once the player has raised it far enough. The server says which are open; this
/// says which could be, and lights the badges.
/// </summary>
public sealed class GearPotentialPowerManager : MonoSingleton<GearPotentialPowerManager>
{
    public static readonly IntentKey<List<GearPotentialInfo>> GEAR_POTENTIAL_INFO_LIST = new();

    public const int INVALID_GEAR_POTENTIAL_POWER_TAP_ID = -1, MIN_GEAR_POTENTIAL_OPEN_LEVEL = 1;

    /// <summary>Set on the device once the server knows what old gear has earned.</summary>
    const string REPORTED = "RefreshPotentialList";

    readonly Dictionary<int, int> _gearPotentialPowerGroupTapIds = [];

    /// <summary>What is open, by its number.</summary>
    [Runtime] public HashSet<int> MyGearPotentialInfosDictionary { get; } = [];

    /// <summary>The tab that the screen shows, or showed last.</summary>
    [Runtime] public int CurrentPotentialTabID { get; set; } = INVALID_GEAR_POTENTIAL_POWER_TAP_ID;

    static IEnumerable<GearPotentialPowerTapData> Tabs => GearPotentialPowerTapTable.Instance.GearPotentialPowerTapDataDictionary.Values;

    public override void Init(Intent it)
    {
        MyGearPotentialInfosDictionary.Clear();
        SetGearPotentialInfosDictionary(it.Get(GEAR_POTENTIAL_INFO_LIST));
        CheckAllOpeningPotentialOptionsPossible();
        _gearPotentialPowerGroupTapIds.Clear();
        foreach (var tab in Tabs)
            foreach (var group in tab.GearPotentialPowerGroupIDList)
                _gearPotentialPowerGroupTapIds.TryAdd(group, tab.TapID);
        CheckNewPotentialUnlockConditions();
    }

    public override void OnReset() => MyGearPotentialInfosDictionary.Clear();

    /// <summary>Takes the list of an answer; one without any changes nothing. What is open stays so.</summary>
    public void SetGearPotentialInfosDictionary(List<GearPotentialInfo>? infos)
    {
        if (infos == null)
            return;

        MyGearPotentialInfosDictionary.UnionWith(infos.Select(info => info.id));
        AccountDataManager.UserData?.SetGearPotentiallist(infos);
        QuorinsInventory.Instance.RefreshEquipGearPotential();
    }

    // ---- what is open ----

    public bool IsGearPotentialOptionUnlockedByIndividual(int individualPotentialID) => MyGearPotentialInfosDictionary.Contains(individualPotentialID);

    /// <summary>A design has its option of a group.</summary>
    public bool IsGearPotentialOptionUnlocked(int potentialPowerOptionGroupID, int gearUniqueID) =>
        GearOptionUnlockConditionTable.Instance.GetGearOptionUnlockConditionDatasByMatchID(potentialPowerOptionGroupID)?.Find(row => row.GearUniqueID == gearUniqueID) is { } condition
        && IsGearPotentialOptionUnlockedByIndividual(condition.IndividualPotentialID);

    /// <summary>All designs of it have a potential.</summary>
    public bool IsOpen(int potentialPowerOptionGroupID) => PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(potentialPowerOptionGroupID) is { Count: > 0 } rows
        && rows.TrueForAll(row => IsGearPotentialOptionUnlocked(potentialPowerOptionGroupID, row.GearUniqueID));

    /// <summary>All grades of a design, from the first that anybody can have.</summary>
    public static List<GearItemData> GradesOf(int gearUniqueID) =>
        [.. (GearItemTable.Instance.GearItemDataDictionaryWithUniqueUpgradeID.GetValueOrDefault(gearUniqueID) ?? [])
            .Where(row => row.rarity >= row.OriginRarity).OrderBy(row => row.rarity)];

    /// <summary>The best grade of a design that the player ever had, else its first.</summary>
    public static GearItemData? BestOf(int gearUniqueID) => GradesOf(gearUniqueID) is { Count: > 0 } grades
        ? grades.FindLast(row => QuorinsInventory.IsPurchasedItem(row.itemID)) ?? grades[0] : null;

    public static bool isPotentialGear(int gearUniqueId) => PotentialPowerOptionGroupTable.Instance.PotentialPowerUnlockGradeDictionary.ContainsKey(gearUniqueId);

    /// <summary>Of one piece. What the player has opened works on his own gear; somebody else's knows what its owner has opened.</summary>
    public int CountOpen(GearItem gear) =>
        GameItemManager.GetGearItemFromSn(gear.sn)?.id == gear.id ? CountOpen(gear.UniqueUpgradeID) : gear.activeGearPotentialCount;

    /// <summary>How many potentials work on a design.</summary>
    public int CountOpen(int gearUniqueId) => !isPotentialGear(gearUniqueId) ? 0
        : GearOptionUnlockConditionTable.Instance.GetGearOptionUnlockConditionDatas(gearUniqueId)?.Count(row => IsGearPotentialOptionUnlockedByIndividual(row.IndividualPotentialID)) ?? 0;

    // ---- what could be opened ----

    /// <summary>The player has a piece of that design at the grade and level, or at a higher grade.</summary>
    public static bool CanOpenPotentialOptionGroup(int gearUniqueID, int unlockGrade, int unlockLevel) =>
        (GearItemTable.Instance.GearItemDataDictionaryWithUniqueUpgradeID.GetValueOrDefault(gearUniqueID) ?? [])
            .Exists(row => QuorinsInventory.FindAll(row.itemID)?.OfType<GearItem>().Any(gear => gear.HasReached(unlockGrade, unlockLevel)) == true);

    /// <summary>All designs of an option group are far enough.</summary>
    public static bool CanOpenPotentialPowerOptionGroup(int potentialPowerOptionGroupId) =>
        (PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(potentialPowerOptionGroupId) ?? []).TrueForAll(IsReached);

    /// <summary>One design of it is.</summary>
    public static bool CanOpenPotentialPowerOptionGroup(int potentialPowerOptionGroupId, int gearUniqueId) =>
        (PotentialPowerOptionGroupTable.Instance.GetPotentialPowerOptionGroupDataList(potentialPowerOptionGroupId) ?? []).Exists(row => row.GearUniqueID == gearUniqueId && IsReached(row));

    /// <summary>Something of the group is ready to be opened now.</summary>
    public bool CheckOpeningPotentialOptionPossible(GearPotentialPowerGroupData group) => group.PotentialPowerOptionGroupList.Exists(option =>
        group.GearUniqueIDList.TrueForAll(gear => !IsGearPotentialOptionUnlocked(option, gear)) && CanOpenPotentialPowerOptionGroup(option));

    /// <summary>A season lowers it for its own groups, never below the first level.</summary>
    public static int GetPotentialPowerUnlockLevel(int gearPotentialPowerGroupId, int optionGroupId) =>
        LevelFor(gearPotentialPowerGroupId, PotentialPowerOptionGroupTable.Instance.GetPotentialPowerUnlockLevel(optionGroupId));

    static bool IsReached(PotentialPowerOptionGroupData row) =>
        GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupDataByGearUniqueID(row.GearUniqueID) is { } group
        && CanOpenPotentialOptionGroup(row.GearUniqueID, row.PotentialPowerUnlockGrade, LevelFor(group.GearPotentialPowerGroupID, row.PotentialPowerUnlockLevel));

    static int LevelFor(int group, int level) => Math.Max(
        MIN_GEAR_POTENTIAL_OPEN_LEVEL, GearSeasonManager.instance.IsSeasonSetList(group, out _) ? GearSeasonManager.instance.GetSeasonGearUnlockLevel(level) : level);

    // ---- tabs and badges ----

    public int GetGearPotentialPowerGroupTapId(int gearPotentialPowerGroupId) =>
        _gearPotentialPowerGroupTapIds.GetValueOrDefault(gearPotentialPowerGroupId, INVALID_GEAR_POTENTIAL_POWER_TAP_ID);

    /// <summary>After gear came or grew.</summary>
    public void CheckAllOpeningPotentialOptionsPossible()
    {
        foreach (var tab in Tabs)
            CheckPotentialPowerTapNotification(tab);
    }

    /// <summary>The badge of a tab is lit while something there is ready to be opened.</summary>
    void CheckPotentialPowerTapNotification(GearPotentialPowerTapData tapData)
    {
        if (tapData.GearPotentialPowerGroupIDList.Exists(id => GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupData(id) is { } group && CheckOpeningPotentialOptionPossible(group)))
            NotificationManager.GearPotentialPower.SetTap(tapData.TapID);
        else
            NotificationManager.GearPotentialPower.ResetTap(tapData.TapID);
    }

    /// <summary>Tells the server once what gear has earned that was raised before there were potentials.</summary>
    void CheckNewPotentialUnlockConditions()
    {
        if (CommonUtil.GetBool(REPORTED))
            return;

        List<int> earned = [.. GearOptionUnlockConditionTable.Instance.GearOptionUnlockConditionDictionary.Values.SelectMany(rows => rows)
            .Where(row => !IsGearPotentialOptionUnlockedByIndividual(row.IndividualPotentialID)
                && CanOpenPotentialOptionGroup(row.GearUniqueID, row.OptionUnlockRarity, row.OptionUnlockLevel))
            .Select(row => row.IndividualPotentialID).Distinct()];
        if (earned.Count > 0)
            GameItemService.UpdatePotentialPowerInfo(earned, _ => CommonUtil.SetBool(REPORTED, true));
    }
}
