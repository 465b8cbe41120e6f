namespace Rules.Missions;

/// <summary>Whether a reached goal waits for the player.</summary>
public enum AchievementSuccessType
{
    AUTO,
    MANUAL,
}

/// <summary>What kind of goal an achievement is.</summary>
public enum MissionType
{
    DailyMission,
    RepeatMission,
    ContinuousMission,
    Hide,
    LevelUpReward,
}

/// <summary>A goal, and what reaching it pays.</summary>
public sealed class AchievementData
{
    [Column("Achv_ID")] public int AchievementID;
    [Column("Achv_Type")] public AchievementType AchievementType;
    [Column("Title_StringID")] public string TitleStringID = "";
    [Column("Desc_StringID")] public string DescStringID = "";
    [Column("Achv_SubCondition")] public string SubCondition = "";
    [Column("Value")] public string AchievementValue = "";
    [Column("Success_State")] public AchievementSuccessType SuccessType;
    [Column("Reward_Package_ID")] public int reward_package_id;

    /// <summary>The reward comes by letter, so that nobody misses it who looks elsewhere.</summary>
    public bool ToMailPost;
    [Column("MissionType")] public MissionType missionType;
    public int MissionGroupID;
    [Column("UnLockID")] public int UnlockID;
    public int AlarmSequence;
    public int Tab;

    /// <summary>What the letter says.</summary>
    [Column("Desc_Mix")] public string Desc = "";
    public string Shortcut = "";

    /// <summary>The lobby tells how far the player is.</summary>
    public bool Alarm => AlarmSequence > 0;

    /// <summary>What reaching it pays; none without a package.</summary>
    public List<RewardItem>? Rewards => RewardTable.Instance.GetPackageItem(reward_package_id);

    /// <summary>The gold of a day's missions is for one level and three more, so it keeps its worth.</summary>
    public List<RewardItem> RewardsAt(int level) => [.. (Rewards ?? []).Select(reward => IsMission && reward.TYPE == RewardTypes.REWARD_GOLD
        ? new RewardItem(reward.TYPE, reward.ID, reward.VALUE * (level + 3)) : reward)];

    /// <summary>Missions begin anew, so nobody keeps them for good.</summary>
    public bool IsMission => missionType is MissionType.DailyMission or MissionType.RepeatMission;
}

/// <summary>Items to collect.</summary>
public sealed class AchievementCollectData
{
    [Column("Collect_ID")] public int CollectionID;
    public List<int> CollectList = [];
}

/// <summary>A trophy of the case.</summary>
public sealed class TrophyData
{
    public int Tab;
    [Column("Resource_Trophy")] public string ResourceName = "";
    [Column("Name_Trophy")] public string Name = "";
    [Column("Desc_Trophy")] public string Desc = "";
    [Column("Animation_Trophy")] public string Animation = "";
}

/// <summary>The way to where a goal can be reached.</summary>
public sealed class TrophyAchvDestinationData
{
    public int Set_AchvID;
    public int Set_Destination;
}

/// <summary>The achievements.</summary>
public sealed class AchievementContainer : TableContainer
{
    [Rows("Achievements", "Achievement")] public List<AchievementData> items = [];
    [Rows("AchivCollectTable", "AchivCollect")] public List<AchievementCollectData> CollectionList = [];
    [Rows("TrophyList", "Trophy")] public List<TrophyData> TrophyList = [];
    [Rows("TrophyAchvDestinationData")] public List<TrophyAchvDestinationData> TrophyAchvDestinationDataList = [];
}

/// <summary>The achievements, their trophies and collections. Those of one trophy share a tab.</summary>
public sealed class AchievementTable : BaseTable<int, AchievementData, AchievementContainer, AchievementTable>
{
    /// <summary>So many at most are taken with one request.</summary>
    public const int MostTogether = 40;

    readonly Dictionary<int, AchievementCollectData> _collections = [];
    readonly Dictionary<int, List<AchievementData>> _tabs = [];
    readonly Dictionary<int, TrophyData> _trophies = [];
    readonly Dictionary<int, AchievementData> _costumeUnlocks = [];
    readonly Dictionary<int, AchievementData> _trainingStages = [];
    readonly Dictionary<int, TrophyAchvDestinationData> _ways = [];
    readonly Dictionary<int, List<AchievementData>> _alarms = [];

    /// <summary>Where each achievement can be worked at.</summary>
    public IReadOnlyDictionary<int, TrophyAchvDestinationData> trophyAchvDestinationData => _ways;

    /// <summary>The level that a player has to reach for an achievement, where it is one about levels: the last four digits name it.</summary>
    public static int LevelOf(int achievementID) => achievementID % 10000;

    public AchievementCollectData? GetItemCollection(int collectID) => _collections.GetValueOrDefault(collectID);

    /// <summary>The achievements that win a trophy together.</summary>
    public List<AchievementData>? GetTrophyTabAchivList(int tab) => _tabs.GetValueOrDefault(tab);

    public TrophyData? GetTrophyData(int tab) => _trophies.GetValueOrDefault(tab);

    public List<TrophyData> GetTrophyDataList() => [.. _trophies.Values];

    /// <summary>What opens a boxer's own clothes.</summary>
    public AchievementData? GetAchvDataByCharacterID(int charID) => _costumeUnlocks.GetValueOrDefault(charID);

    public AchievementData? GetTrainingStageAchievementData(int subConditionID) => _trainingStages.GetValueOrDefault(subConditionID);

    /// <summary>Everything from the first to the last of some alarms.</summary>
    public List<AchievementData> GetAlarmSequenceAchievementList(List<int> minMaxList) => minMaxList.Count == 0 ? [] :
        [.. Enumerable.Range(minMaxList[0], Math.Max(0, minMaxList[^1] - minMaxList[0] + 1)).SelectMany(alarm => _alarms.GetValueOrDefault(alarm) ?? [])];

    /// <summary>The first one that this one opens.</summary>
    public AchievementData? GetUnlockedItem(int clearedAchievementId) => Items.Values.FirstOrDefault(row => row.UnlockID == clearedAchievementId);

    public override void Release()
    {
        base.Release();
        foreach (System.Collections.IDictionary index in new System.Collections.IDictionary[]
            { _collections, _tabs, _trophies, _costumeUnlocks, _trainingStages, _ways, _alarms })
            index.Clear();
    }

    protected override bool Build(StringBuilder message, AchievementContainer container, bool checkValidity)
    {
        var faults = checkValidity ? FindFaults(container).ToList() : [];
        if (faults.Count > 0)
        {
            message.Append($"Build Failed : {XmlFileName}\n").AppendJoin("", faults.Select(fault => $"  [Cause: {fault}]\n"));
            return false;
        }

        foreach (var row in container.items)
        {
            if (row.AchievementType == AchievementType.COSTUME_UNLOCK)
                _costumeUnlocks.TryAdd(int.Parse(row.AchievementValue, CultureInfo.InvariantCulture), row);

            _tabs.GetOrAdd(row.Tab).Add(row);
            _alarms.GetOrAdd(row.AlarmSequence).Add(row);

            // The first one of a training stage counts.
            if (row.AchievementType == AchievementType.TRAININGSTAGE_COMPLETE_STATE
                && !_trainingStages.TryAdd(row.SubCondition.Length == 0 ? 0 : int.Parse(row.SubCondition, CultureInfo.InvariantCulture), row))
                continue;

            Items.Add(row.AchievementID, row);
        }

        foreach (var collection in container.CollectionList)
            _collections.Add(collection.CollectionID, collection);
        foreach (var trophy in container.TrophyList)
            _trophies.Add(trophy.Tab, trophy);
        foreach (var way in container.TrophyAchvDestinationDataList)
            _ways.Add(way.Set_AchvID, way);
        return Succeed(message, Items.Count);
    }

    static IEnumerable<string> FindFaults(AchievementContainer container)
    {
        var known = new HashSet<int>();
        foreach (var collection in container.CollectionList)
        {
            if (!known.Add(collection.CollectionID))
                yield return $"Collect ID :{collection.CollectionID} conflicts in the AchievementTable!";
            foreach (var item in collection.CollectList.Where(item => GameItemTable.Instance.GetItemData(item) == null))
                yield return $"(Collection ID :{collection.CollectionID}) Collect Item ID :{item} is not exists ItemTable!";
        }

        foreach (var row in container.items.Where(row => row.AchievementType == AchievementType.ARCADE_WINNING))
        {
            if (!int.TryParse(row.SubCondition, CultureInfo.InvariantCulture, out var npc))
                yield return $"(Achievement ID :{row.AchievementID}) Npc ID :{row.SubCondition} is invalid!";
            if (!ArcadeNpcTable.Instance.Exists(npc))
                yield return $"(Achievement ID :{row.AchievementID}) Npc ID :{npc} doesn't exist in the ArcadeNpcTable!";
        }
    }
}
