namespace Game.Features.Matches.Eventmodes;

/// <summary>
/// Event modes: ladders of stages, each with a rule of its own. Some lend the player a boxer and let him choose his opponent (A); in others
/// one opponent follows another (B). Events with bosses share their missions and stand beside them.
/// </summary>
public sealed partial class EventModeManager : MonoSingleton<EventModeManager>
{
    public static readonly IntentKey<List<EventMode_MissionRewardProgress>> INTENT_KEY_EVENTMODE_MISSION_PROGRESS = new("EVENTMODE_MISSION_PROGRESS");
    public static readonly IntentKey<List<EventMode_RewardProgress>> INTENT_KEY_EVENTMODE_WINNING_REWARD_PROGRESS = new("EVENTMODE_WINNING_REWARD_PROGRESS");
    public static readonly IntentKey<List<int>> INTENT_KEY_EVENTMODE_COMPLETE_MISSION_REWARDS = new("EVENTMODE_ALL_MISSION_COMPLETE_REWARD_LIST");

    const string UNLOCK_CONDITION_EVENT_MODE = "EventMode";

    readonly Dictionary<int, EventModeNode> _eventModeNodeDictionary = [];
    readonly List<EventModeViewModel> _viewModelList = [], _bossBattleViewModelList = [], _activatedEventList = [];

    /// <summary>What the login told. Bosses come a little later than event modes.</summary>
    Intent _loginData = new();

    /// <summary>The event mode, or boss, that the player looks at.</summary>
    [Runtime] public int SELECTED_EVENTMODE_LIST_INDEX { get; set; }

    /// <summary>The stage that he has chosen there.</summary>
    [Runtime] public int SELECTED_STAGENUMBER_IN_GROUP { get; set; }

    /// <summary>Those that run, and those that come next.</summary>
    public IReadOnlyList<EventModeViewModel> ACTIVATED_EVENT_LIST => _activatedEventList;

    public IReadOnlyList<EventModeViewModel> BossBattleViewModel_List => _bossBattleViewModelList;

    public EventModeViewModel? SELECTED_VIEWMODEL => Find(SELECTED_EVENTMODE_LIST_INDEX);

    public EventModeStageGroup? SELECTED_STAGEGROUP => SELECTED_VIEWMODEL?.CurEventModeNode.FindStage(SELECTED_STAGENUMBER_IN_GROUP);

    /// <summary>Those in which something is left to take.</summary>
    public List<EventModeViewModel> MISSION_UNCOMPLETED_EVENT_LIST =>
        [.. _activatedEventList.Where(mode => mode.IS_SEASON_ON && GetRewardedMissionCount(mode.EventModeListIndex) < GetTotalMissionCount(mode.EventModeListIndex))];

    public bool IS_UNCOMPLETED_EVENT_MODE_EXISTED => MISSION_UNCOMPLETED_EVENT_LIST.Count > 0;

    /// <summary>The player has come so far, and the host has not closed them.</summary>
    public static bool IsOpen => ContentsUnlock.IsUnlock(UNLOCK_CONDITION_EVENT_MODE);

    /// <summary>Something is left to do in an event mode that is open to the player.</summary>
    public bool IsContentsShortCutAvailable => IsOpen && IS_UNCOMPLETED_EVENT_MODE_EXISTED;

    /// <summary>There is something behind the button that leads here.</summary>
    public bool IsEventModeEnterButtonEnabled() => DisableObjectManager.instance.CheckActivateState(UNLOCK_CONDITION_EVENT_MODE)
        && (_activatedEventList.Exists(mode => mode.IS_SEASON_ON) || _bossBattleViewModelList.Count > 0);

    public override void Init(Intent it)
    {
        _loginData = it;
        ParseLaboratoryInfoList(it.Get(TagMatchManager.BATTLELABORATORY_LIST) ?? []);
        NotificationManager.EventMode.PutOutOld(_viewModelList.Select(mode => mode.EventModeListIndex));
        ReadProgress();
    }

    public override void OnReset()
    {
        _viewModelList.Clear();
        _activatedEventList.Clear();
        _bossBattleViewModelList.Clear();
        _eventModeNodeDictionary.Clear();
        WINNING_REWARD_INDEX_LIST = [];
        (SELECTED_EVENTMODE_LIST_INDEX, SELECTED_STAGENUMBER_IN_GROUP) = (0, 0);
    }

    /// <summary>Takes the seasons of event modes out of the laboratory's list. One that is known already keeps its progress, and one that is over goes when the player has turned to another.</summary>
    public void ParseLaboratoryInfoList(List<LaboratoryInfo> infoList)
    {
        if (_eventModeNodeDictionary.Count == 0)
            foreach (var (id, row) in EventModeTable.Items)
                _eventModeNodeDictionary[id] = new(row);
        _viewModelList.RemoveAll(mode => mode.IS_FINISHED && mode.EventModeListIndex != SELECTED_EVENTMODE_LIST_INDEX);
        foreach (var season in infoList.Where(season => season.mode_type == UNLOCK_CONDITION_EVENT_MODE))
            if (_eventModeNodeDictionary.GetValueOrDefault(season.mode_id) is { } node && !_viewModelList.Exists(mode => mode.EventModeListIndex == season.season_id))
                _viewModelList.Add(new(season, node));
        _viewModelList.Sort((one, other) => one.SortOrder.CompareTo(other.SortOrder));
        UpdateEventState();
    }

    /// <summary>Events with bosses, in their order.</summary>
    /// <param name="it">What the server tells of today: by yesterday's word, tasks of a boss who has left could still be paid.</param>
    public void SetBossBattles(IEnumerable<BossBattleListData> bosses, Intent it)
    {
        _loginData = it;
        _bossBattleViewModelList.Clear();
        _bossBattleViewModelList.AddRange(bosses.Select(boss => new EventModeViewModel(boss)));
        ReadProgress();
    }

    /// <summary>Whatever has ended is shown no longer.</summary>
    public void UpdateEventState()
    {
        _activatedEventList.Clear();
        _activatedEventList.AddRange(_viewModelList.Where(mode => !mode.IS_FINISHED).OrderBy(mode => mode.START_TIME));
    }

    public EventModeViewModel? Find(int listIndex) => _viewModelList.Concat(_bossBattleViewModelList).FirstOrDefault(mode => mode.EventModeListIndex == listIndex);

    public void OnParseMissionRewardProgress(EventMode_MissionRewardProgress mrp) => Find(mrp.event_uid)?.SetMissionRewardState(mrp.mission_id, mrp);

    public void OnParseMissionCompleteRewardProgress(int eventUID) => Find(eventUID)?.IsRewardedAllMissionComplete = true;

    public void OnParseRewardProgress(EventMode_RewardProgress rp) => Find(rp.event_uid)?.SetRewardProgress(rp.winning_reward_idx, rp.is_waiting);

    // ---- how far the player is ----

    public int GetTotalMissionCount(int eventModeListIndex) => Find(eventModeListIndex)?.MissionList.Count ?? 0;

    public int GetRewardedMissionCount(int eventModeListIndex) => Find(eventModeListIndex)?.MissionList.Count(mission => mission is { IsDone: true, IsRewarded: true }) ?? 0;

    public int GetUnClearedMissionCount(int eventModeListIndex) => Find(eventModeListIndex)?.MissionList.Count(mission => !mission.IsDone) ?? 0;

    public bool HaveUnRewardedMission(int eventModeListIndex) => Find(eventModeListIndex) is { } mode && (mode.IsExistGetReward || mode.CanRewardAllMissionComplete);

    /// <summary>The first stage of a ladder that nobody has won yet; one past the last when all are.</summary>
    public int GetCurrentStageNumberInGroup(int eventModeListIndex) =>
        Find(eventModeListIndex) is { } mode ? mode.CurEventModeNode.StageGroupList.Count(stage => mode.IsCleared(stage.Index)) + 1 : 1;

    /// <summary>When the first of them ends; while none runs, when the next one begins.</summary>
    public DateTime GetEventModeRemainTime() => _activatedEventList.OrderByDescending(mode => mode.IS_SEASON_ON).ThenBy(TimeOf).Select(TimeOf).FirstOrDefault();

    static DateTime TimeOf(EventModeViewModel mode) => mode.IS_SEASON_ON ? mode.FINISH_TIME : mode.START_TIME;

    void ReadProgress()
    {
        _loginData.Get(INTENT_KEY_EVENTMODE_MISSION_PROGRESS)?.ForEach(OnParseMissionRewardProgress);
        _loginData.Get(INTENT_KEY_EVENTMODE_WINNING_REWARD_PROGRESS)?.ForEach(OnParseRewardProgress);
        _loginData.Get(INTENT_KEY_EVENTMODE_COMPLETE_MISSION_REWARDS)?.ForEach(OnParseMissionCompleteRewardProgress);
        CheckCompleteVictoryMissionProgress(checkAll: true);
        RefreshEventModeNotification();
    }
}
