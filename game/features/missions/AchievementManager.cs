namespace Game.Features.Missions;

// AchievementManager.Progress.cs     looks how far the player is, after the login and after his deeds
// AchievementManager.Completion.cs   asks the server to complete what is reached
// AchievementManager.Missions.cs     the missions of the day
// AchievementManager.Hooks.cs        the moments at which he may have moved some of them

/// <summary>
/// What the player has reached, what he works at, and what waits for him to take its reward. An achievement is worked at from the
/// moment when nothing stands before it until the server says that it is done; the server counts for itself and decides.
/// </summary>
public sealed partial class AchievementManager : MonoSingleton<AchievementManager>
{
    public static readonly IntentKey<List<AchievementStatus>> ACHIEVEMENTS = new();
    public static readonly IntentKey<List<RepeatAchievementStatus>> REPEAT_ACHIEVEMENTS = new();

    /// <summary>Only achievements of the first trophy count for those who count achievements.</summary>
    const int AlarmTab = 1;

    /// <summary>Done and rewarded, as the server says.</summary>
    readonly HashSet<int> completes = [];

    /// <summary>Worked at, also while complete and waiting.</summary>
    readonly Dictionary<int, Achievement> progressing = [];

    /// <summary>The same, by when to look at them.</summary>
    readonly Dictionary<eUpdateType, List<Achievement>> updates = [];

    /// <summary>Complete, and the player takes the reward himself.</summary>
    readonly HashSet<int> rewardables = [];

    /// <summary>Beaten opponents' rewards since the last match, for its result.</summary>
    readonly Dictionary<int, Achievement> arcadeAutoReceive = [];

    readonly HashSet<int> alarmComplete = [];
    readonly SortedDictionary<int, Achievement> alarmWorking = [];

    /// <summary>Unfinished here, though something behind them in their chain is done there.</summary>
    readonly HashSet<int> conflicts = [];

    /// <summary>The server has confirmed one.</summary>
    public event Action<int>? Completed;

    public static bool Exists(int id) => AchievementTable.Instance.Exists(id);

    public static Achievement Create(AchievementData row) => row.missionType switch
    {
        MissionType.DailyMission => new DailyMission(row),
        MissionType.RepeatMission => new RepeatMission(row),
        MissionType.ContinuousMission => new ContinuousMission(row),
        _ => new(row),
    };

    /// <summary>Its reward was taken.</summary>
    public bool IsRewarded(int id) => completes.Contains(id);

    /// <summary>Whether what stands before an achievement is done. What the table doesn't know stands before nothing.</summary>
    public bool IsUnlocked(int achievementId) => !Exists(achievementId) || IsRewarded(achievementId);

    /// <summary>Some missions show only once the player has reached something else.</summary>
    public bool IsShown(AchievementData mission) => !Exists(mission.UnlockID) || IsFinished(mission.UnlockID);

    /// <summary>Worked at, and the count is reached.</summary>
    public bool CanComplete(int id) => GetAchievement(id) is { canComplete: true };

    /// <summary>Reached, whether or not its reward was taken. This opens parts of the game.</summary>
    public bool IsFinished(int id) => IsRewarded(id) || CanComplete(id);

    /// <summary>Events, passes and offers are nothing for somebody who has just come: he has enough to look at.</summary>
    public bool KnowsHisWay => IsFinished((int)ConstantTable.Instance[ConstantsType.EventInfoTractionPopupOnAchvID]);

    public bool IsWorking(int achievementId) => GetAchievement(achievementId) is { canComplete: false };

    public Achievement? GetAchievement(int id) => progressing.GetValueOrDefault(id);

    /// <summary>What this match's victory pays for the first time.</summary>
    public IEnumerable<RewardItem> GetAutoReceiveRewards() => arcadeAutoReceive.Values.SelectMany(done => done.data.Rewards ?? []);

    public IReadOnlyList<Achievement>? GetAchievementsByUpdateType(eUpdateType kind) => updates.GetValueOrDefault(kind);

    /// <summary>The first one in a list that the player works at.</summary>
    public AchievementData? GetWorkingAchievementData(List<AchievementData> rows) => rows.Find(row => IsWorking(row.AchievementID));

    /// <summary>What the lobby speaks of next.</summary>
    public Achievement? GetAlarmWorking() => alarmWorking.Values.FirstOrDefault(achievement => !achievement.canComplete);

    /// <summary>Whether a trophy waits: each of its achievements is reached, and some reward was not taken.</summary>
    public bool CheckNotRewardedAchivementCount(int trophyID, out int rewardedCompleteAchiCount, out int totalCount)
    {
        (rewardedCompleteAchiCount, totalCount) = (0, 0);
        if (AchievementTable.Instance.GetTrophyTabAchivList(trophyID) is not { } rows)
            return false;

        (rewardedCompleteAchiCount, totalCount) = (rows.Count(row => IsRewarded(row.AchievementID)), rows.Count);
        var waiting = rows.Count(row => !IsRewarded(row.AchievementID) && !IsWorking(row.AchievementID));
        return waiting > 0 && waiting + rewardedCompleteAchiCount == totalCount;
    }

    /// <summary>For the buttons of the lobby: some trophy waits.</summary>
    public bool IsAlarmSequenceStatusDataActivated(int status) => status == 1 && GetWaitingTrophy() != null;

    public TrophyData? GetWaitingTrophy() => AchievementTable.Instance.GetTrophyDataList().Find(trophy => CheckNotRewardedAchivementCount(trophy.Tab, out _, out _));

    /// <summary>The new game data come twice for a new player, so nothing of the first time stays.</summary>
    public override void Init(Intent it)
    {
        Clear();
        foreach (var status in it.Get(ACHIEVEMENTS) ?? [])
            Take(status);
        foreach (var id in completes.ToList())
            CompleteChain(id);
        foreach (var character in AccountDataManager.UserData?.CharacterIDList ?? [])
            SetCostumeUnlockAchievement(character, 0);
        foreach (var row in AchievementTable.Items.Values.Where(row => !IsRewarded(row.AchievementID) && IsUnlocked(row.UnlockID)))
            AddWorking(row.AchievementID);
        InitDailyMission(it.Get(REPEAT_ACHIEVEMENTS) ?? []);
        RefreshRepeatMissions(static () => { });

        RestartRoutine(ref _lookAtAll, UpdateProgressAll());
    }

    public override void OnReset()
    {
        StopRoutine(_lookAtAll);
        _lookAtAll = null;
        _asked.Clear();
        Clear();
    }

    public void AddAchievementList(List<AchievementStatus>? list) => list?.ForEach(Take);

    /// <summary>The player works at it from now on. Missions of the day come by themselves.</summary>
    public void AddWorking(int achievementId)
    {
        if (AchievementTable.Instance.Get(achievementId) is { IsMission: false } row)
            AddWorking(row);
    }

    public void AddComplete(int achievementId)
    {
        if (!completes.Add(achievementId))
            return;

        RemoveWorking(achievementId);
        SetAlarmComplete(achievementId);
    }

    public void RemoveWorking(int achivementId)
    {
        if (progressing.Remove(achivementId, out var record))
            updates.GetValueOrDefault(GetUpdateType(record.type))?.Remove(record);
    }

    /// <summary>Whoever has a boxer has opened his clothes.</summary>
    public void SetCostumeUnlockAchievement(int characterID, int achievementID)
    {
        var id = achievementID > 0 ? achievementID : AchievementTable.Instance.GetAchvDataByCharacterID(characterID)?.AchievementID;
        if (id != null)
            AddComplete(id.Value);
    }

    void AddWorking(AchievementData row)
    {
        if (progressing.ContainsKey(row.AchievementID))
            return;

        var record = Create(row);
        progressing.Add(record.id, record);
        if (row.Alarm)
            SetAlarmWorking(record);

        var kind = GetUpdateType(record.type);
        updates.GetOrAdd(kind).Add(record);
    }

    void Take(AchievementStatus status)
    {
        if (!Exists(status.AchievementID))
            return;

        if (status.isRewarded)
            AddComplete(status.AchievementID);
        else
            AddWorking(status.AchievementID);
    }

    /// <summary>Whatever stands before a finished achievement is finished too, unless it is known to be unfinished.</summary>
    void CompleteChain(int id)
    {
        var seen = new HashSet<int>();
        for (var row = AchievementTable.Instance.Get(id); row != null && seen.Add(row.AchievementID); row = AchievementTable.Instance.Get(row.UnlockID))
        {
            if (IsWorking(row.AchievementID))
                conflicts.Add(row.AchievementID);
            else
                AddComplete(row.AchievementID);
        }
    }

    void SetAlarmWorking(Achievement record)
    {
        alarmComplete.Remove(record.id);
        alarmWorking.TryAdd(record.id, record);
    }

    void SetAlarmComplete(int achievementId)
    {
        if (AchievementTable.Instance.Get(achievementId)?.Tab != AlarmTab)
            return;

        alarmComplete.Add(achievementId);
        alarmWorking.Remove(achievementId);
    }

    void Clear()
    {
        foreach (ICollection<int> ids in new[] { completes, rewardables, alarmComplete, conflicts })
            ids.Clear();
        progressing.Clear();
        updates.Clear();
        arcadeAutoReceive.Clear();
        alarmWorking.Clear();
    }
}
