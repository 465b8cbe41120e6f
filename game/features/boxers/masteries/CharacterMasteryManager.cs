namespace Game.Features.Boxers.Masteries;

/// <summary>What a mastery or its place is to the player now.</summary>
public enum eMasteryState
{
    Closed,
    Equipped,
    Equipable,
}

/// <summary>What each boxer became a master of, as the server last told it, and what he uses of it.</summary>
public sealed class CharacterMasteryManager : MonoSingleton<CharacterMasteryManager>
{
    public const int HighesMasteryLevel = 4;

    /// <summary>Those whose mission it is, by the mission.</summary>
    readonly Dictionary<int, CharacterMasteryData> _missionMasteryDataDict = [];

    /// <summary>All masteries of each boxer, in the order of the table.</summary>
    public Dictionary<int, List<CharacterMasteryData>> AllMasteryTreeDataDict { get; } = [];

    /// <summary>All masteries that are open, of all boxers; none until the server has told them.</summary>
    [Runtime] public List<CharacterMasteryInfo>? CharacterMasteryInfoList { get; private set; }

    static CharacterMasteryTable Table => CharacterMasteryTable.Instance;

    public override void Init(Intent it)
    {
        CharacterMasteryService.RequsetMasteryInfoData(_ => CharacterMasteryMissionManager.instance.CheckAll());
        SetMasteryData();
        GameManager.contentsUnlock?.onUnlock["Mastery"] = MarkUsable;
    }

    public override void OnReset() => CharacterMasteryInfoList = null;

    public void SetInfos(List<CharacterMasteryInfo>? infos)
    {
        CharacterMasteryInfoList = infos;
        AccountDataManager.UserData?.SetMasteryInfoList(infos);
    }

    /// <summary>All masteries that a boxer can have at a level, in the order of the table.</summary>
    public List<CharacterMasteryData> GetMasteries(int characterID, int level) =>
        AllMasteryTreeDataDict.GetValueOrDefault(characterID)?.FindAll(row => row.MasteryLevel == level) ?? [];

    /// <summary>What he uses, the lowest level first.</summary>
    public List<CharacterMasteryData>? GetEquippedMasteryList(int characterID) =>
        Table.GetCharacterMasteryDataListByInfoList(CharacterMasteryInfoList?.FindAll(info => info.character_id == characterID))?.OrderBy(row => row.MasteryLevel).ToList();

    public bool IsTagrgetLevelEquipMastery(int characterID, int level) => GetEquippedMasteryList(characterID)?.Exists(row => row.MasteryLevel == level) ?? false;

    /// <summary>Where the player has got with a boxer.</summary>
    public int GetHighestMasteryLevelAchieved(int characterID)
    {
        var highest = 1;
        foreach (var info in CharacterMasteryInfoList ?? [])
        {
            if (info.character_id == characterID && Table.Get(info.mastery_id) is { } row && row.MasteryLevel > highest && IsMasteryLevelFullyOpened(characterID, highest))
                highest = row.MasteryLevel;
        }

        return highest;
    }

    /// <summary>All of a level are open; only then is the next one.</summary>
    public bool IsMasteryLevelFullyOpened(int characterID, int level) =>
        CharacterMasteryInfoList != null && GetMasteries(characterID, level).TrueForAll(row => IsOwnedMastery(row.CharacterMasteryId));

    /// <summary>The player has the boxer, and all masteries of the level before are open.</summary>
    public bool IsMasteryLevelOpen(int characterID, int level) =>
        AccountDataManager.UserData?.GetCharacterData(characterID) != null && (level == 1 || IsMasteryLevelFullyOpened(characterID, level - 1));

    public bool IsEquipped(int masteryID) => Find(masteryID)?.equip ?? false;

    public bool IsOwnedMastery(int masteryID) => Find(masteryID) != null;

    public bool IsThisSlotOpened(int masteryID) =>
        Table.Get(masteryID) is { } row && (row.MasteryLevel == 1 || IsMasteryLevelFullyOpened(row.CharacterID, row.MasteryLevel - 1));

    /// <summary>A mastery has opened: its badges light up, and those of what it opened on the way.</summary>
    public void RefreshNotificationIcons(int masteryID)
    {
        if (!ContentsUnlock.IsUnlock("Mastery") || !IsThisSlotOpened(masteryID) || Table.Get(masteryID) is not { } row)
            return;

        SetNotifictions([row]);

        // Behind a level that is finished now, more than one may have waited.
        for (var level = row.MasteryLevel; level < HighesMasteryLevel && IsMasteryLevelFullyOpened(row.CharacterID, level); level++)
            SetNotifictions(GetMasteries(row.CharacterID, level + 1).FindAll(next => IsOwnedMastery(next.CharacterMasteryId)));
    }

    /// <summary>Some have opened before the player could use any.</summary>
    void MarkUsable()
    {
        foreach (var info in CharacterMasteryInfoList ?? [])
            if (IsThisSlotOpened(info.mastery_id) && Table.Get(info.mastery_id) is { } row)
                NotificationManager.Once.Set(GetNoticeKey(row));
    }

    static void SetNotifictions(List<CharacterMasteryData> dataList)
    {
        foreach (var row in dataList.Where(row => NotificationManager.Once.Set(GetNoticeKey(row))))
            NotificationManager.TellMastery(row);
    }

    /// <summary>The key of its badge; those of its level and its boxer are the paths above.</summary>
    public static string GetNoticeKey(CharacterMasteryData row) =>
        NotificationManager.Once.GetKey(NotificationManager.Once.eType.MASTERY_OPEN, row.CharacterID, row.MasteryLevel, row.CharacterMasteryId);

    /// <summary>
    /// What the masteries of a boxer add to his body: the sums stand in the order in which they are met, which is that of the options of
    /// his face.
    /// </summary>
    /// <param name="tried">Counts in place of what he uses at its level.</param>
    public List<float>? GetMasteryBodyStat(int charID, CharacterMasteryData? tried = null)
    {
        if (GetEquippedMasteryList(charID) is not { } masteries)
            return null;

        if (tried != null)
        {
            masteries.RemoveAll(mastery => mastery.MasteryLevel == tried.MasteryLevel);
            masteries.Add(tried);
        }

        var sums = new OrderedDictionary<SkillAbilityType, float>();
        foreach (var ability in masteries.SelectMany(Table.AbilitiesOf).Where(ability => ability.MasteryAbilityType == eMasteryAbilityType.MASTERY_BODY_STAT_UP_DOWN_VALUE))
        {
            foreach (var value in ability.SkillAbilityList.Select(id => SkillTable.Instance.GetSkillAbilityItemData(id, ability.SkillAbilityLv)).OfType<SkillAbilityItemData>())
                sums[value.AbilityType] = sums.GetValueOrDefault(value.AbilityType) + value.AbilityValue;
        }

        return [.. sums.Values];
    }

    /// <summary>
    /// The server counts again, and opens the mastery if it agrees. Before the open ones are known, none is news; those of a boxer whom the player
    /// does not have wait for him.
    /// </summary>
    public void OnAchieveMissionProgress(int missionID)
    {
        if (CharacterMasteryInfoList == null || _missionMasteryDataDict.GetValueOrDefault(missionID) is not { CharacterMasteryId: var id } row || IsOwnedMastery(id)
            || AccountDataManager.UserData?.GetCharacterData(row.CharacterID) == null)
            return;

        CharacterMasteryService.RequestOpenMastery(id, false, _ => RefreshNotificationIcons(id));
    }

    void SetMasteryData()
    {
        AllMasteryTreeDataDict.Clear();
        _missionMasteryDataDict.Clear();
        foreach (var boxer in CharacterMasteryTable.Items.Values.GroupBy(row => row.CharacterID))
            AllMasteryTreeDataDict[boxer.Key] = [.. boxer];
        foreach (var row in CharacterMasteryTable.Items.Values)
            _missionMasteryDataDict.TryAdd(row.MasteryMissionID, row);
    }

    CharacterMasteryInfo? Find(int masteryID) => CharacterMasteryInfoList?.Find(info => info.mastery_id == masteryID);
}
