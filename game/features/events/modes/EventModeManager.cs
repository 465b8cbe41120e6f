namespace Game.Features.Events.Modes;

/// <summary>
/// Event modes: ladders of stages, each with a rule of its own. Some lend the player a boxer and let him choose his opponent (A); in others
/// one opponent follows another (B). Events with bosses share their missions and stand beside them.
/// </summary>
public sealed class EventModeManager : MonoSingleton<EventModeManager>
{
    public static readonly IntentKey<List<EventMode_MissionRewardProgress>> EVENTMODE_MISSION_PROGRESS = new();
    public static readonly IntentKey<List<EventMode_RewardProgress>> EVENTMODE_WINNING_REWARD_PROGRESS = new();
    public static readonly IntentKey<List<int>> EVENTMODE_ALL_MISSION_COMPLETE_REWARD_LIST = new();

    const string ContentsName = "EventMode";

    readonly List<EventModeViewModel> _viewModelList = [], _bossBattleViewModelList = [];

    /// <summary>What the login told. Bosses come a little later than event modes.</summary>
    Intent _loginData = new();

    /// <summary>The event mode, or boss, that the player looks at.</summary>
    [Runtime] public int SELECTED_EVENTMODE_LIST_INDEX { get; set; }

    /// <summary>The stage that he has chosen there.</summary>
    [Runtime] public int SELECTED_STAGENUMBER_IN_GROUP { get; set; }

    /// <summary>Gifts of the last victory.</summary>
    public List<EventMode_RewardProgress> WINNING_REWARD_PROGRESS { get; } = [];

    /// <summary>Those that run now.</summary>
    public IEnumerable<EventModeViewModel> ACTIVATED_EVENT_LIST => _viewModelList.Where(mode => !mode.IS_FINISHED);

    public IReadOnlyList<EventModeViewModel> BossBattleViewModel_List => _bossBattleViewModelList;

    public EventModeViewModel? SELECTED_VIEWMODEL => Find(SELECTED_EVENTMODE_LIST_INDEX);

    public EventModeStageGroup? SELECTED_STAGEGROUP => SELECTED_VIEWMODEL?.CurEventModeNode.FindStage(SELECTED_STAGENUMBER_IN_GROUP);

    /// <summary>Something is left to do in an event mode that is open to the player.</summary>
    public bool IsContentsShortCutAvailable => ContentsUnlock.IsUnlock(ContentsName) && ACTIVATED_EVENT_LIST.Any(mode => mode.MissionList.Exists(mission => !mission.IsRewarded));

    /// <summary>Tasks that have paid, of all that run.</summary>
    public (int Done, int All) Progress => (ACTIVATED_EVENT_LIST.Sum(mode => mode.MissionList.Count(mission => mission.IsRewarded)), ACTIVATED_EVENT_LIST.Sum(mode => mode.MissionList.Count));

    public override void Init(Intent it)
    {
        _loginData = it;
        ParseLaboratoryInfoList(it.Get(TagMatchManager.BATTLELABORATORY_LIST) ?? []);
    }

    public override void OnReset()
    {
        _viewModelList.Clear();
        _bossBattleViewModelList.Clear();
        (SELECTED_EVENTMODE_LIST_INDEX, SELECTED_STAGENUMBER_IN_GROUP) = (0, 0);
    }

    /// <summary>Takes the seasons of event modes out of the laboratory's list.</summary>
    public void ParseLaboratoryInfoList(List<LaboratoryInfo> infoList)
    {
        _viewModelList.Clear();
        _viewModelList.AddRange(from season in infoList
                                where season.mode_type == ContentsName
                                let row = EventModeTable.Instance.GetEventModeData(season.mode_id)
                                where row != null
                                select new EventModeViewModel(season, new(row)));
        ReadProgress();
    }

    /// <summary>Events with bosses, in their order.</summary>
    public void SetBossBattles(IEnumerable<BossBattleListData> bosses)
    {
        _bossBattleViewModelList.Clear();
        _bossBattleViewModelList.AddRange(bosses.Select(boss => new EventModeViewModel(boss)));
        ReadProgress();
    }

    public EventModeViewModel? Find(int listIndex) => _viewModelList.Concat(_bossBattleViewModelList).FirstOrDefault(mode => mode.EventModeListIndex == listIndex);

    public void OnParseMissionRewardProgress(EventMode_MissionRewardProgress record) => Find(record.event_uid)?.SetMissionRewardState(record);

    public void OnParseMissionCompleteRewardProgress(int eventUID) => Find(eventUID)?.IsRewardedAllMissionComplete = true;

    public void OnParseRewardProgress(EventMode_RewardProgress record) => Find(record.event_uid)?.SetRewardProgress(record.winning_reward_idx);

    // ---- the match ----

    /// <summary>What a victory of some grade on the chosen stage still pays: by the round in which it came for kind A, all of it for kind B.</summary>
    public List<int> MakeWinningRewardIndexList(MatchResultGrade grade)
    {
        if (SELECTED_VIEWMODEL is not { } mode || grade < MatchResultGrade.B)
            return [];

        var round = MatchResultGrade.S - grade + 1;
        return [.. mode.WinningRewardList.Where(reward => reward.StageNumber_InGroup == SELECTED_STAGENUMBER_IN_GROUP && !reward.IsRewarded
            && (mode.EventMode_Type != EventModeType.EventModeMainTypeA || reward.WinningCondition >= round)).Select(reward => reward.Index)];
    }

    /// <summary>The record of the chosen stage, before anybody has won.</summary>
    public EventModeMatchAnalytics? MakeMatchAnalytics()
    {
        if (SELECTED_STAGEGROUP is not { } stage)
            return null;

        var boxer = stage.MY_PLAYER_DATA?.MainCharacterData;
        return new()
        {
            target_stage_group_id = stage.StageGroupIndex, target_stage_number = stage.Index, target_npc_id = stage.OpponentDataIndex, character_id = stage.PCDataIndex,
            leader_score = (int)(AccountDataManager.UserData?.LeaderScore ?? 0), Skills = boxer == null ? [] : [.. boxer.OwnedSkillDict.Values],
            gloves = Worn(GearSlotType.GLOVE_SLOT1, GearSlotType.GLOVE_SLOT2, GearSlotType.GLOVE_SLOT3), armors = Worn(GearSlotType.ARMOR_SLOT1, GearSlotType.ARMOR_SLOT2),
        };

        List<GearItem> Worn(params GearSlotType[] places) => [.. places.Select(place => boxer?.GetEquippedGearItem(place) ?? new())];
    }

    // ---- what the lobby asks ----

    public EventModeViewModel? FindRunning(int eventModeID) => ACTIVATED_EVENT_LIST.FirstOrDefault(mode => mode.EventModeID == eventModeID);

    /// <summary>Some task is left.</summary>
    /// <param name="status">1: it has just begun. 2: it soon ends. 3: whenever it runs.</param>
    public bool IsAlarmSequenceStatusDataActivated(int status, int eventModeID) => FindRunning(eventModeID) is { } mode && mode.MissionList.Exists(mission => !mission.IsDone) && status switch
    {
        1 => (CommonUtil.UTCNow - mode.START_TIME).TotalSeconds < (double)ConstantTable.Instance[ConstantsType.BattleStartGuideEventModeMaintainTime],
        2 => (mode.FINISH_TIME - CommonUtil.UTCNow).TotalSeconds < (double)ConstantTable.Instance[ConstantsType.BattleNearfinishGuideEventModeRemainTime],
        _ => status == 3,
    };

    /// <summary>Lights the way to the events while a gift waits there.</summary>
    public void RefreshEventModeNotification() => NotificationManager.EventMode.Reward.Set(ACTIVATED_EVENT_LIST.Any(mode => HaveUnRewardedMission(mode.EventModeListIndex)));

    public bool HaveUnRewardedMission(int listIndex) => Find(listIndex) is { } mode && (mode.IsExistGetReward || mode.CanRewardAllMissionComplete);

    /// <summary>The player is at a certain event mode.</summary>
    public bool ChackAlarmsequenceSubCondition(string eventModeId) => SELECTED_VIEWMODEL is { } mode && $"{mode.EventModeID}" == eventModeId;

    void ReadProgress()
    {
        _loginData.Get(EVENTMODE_MISSION_PROGRESS)?.ForEach(OnParseMissionRewardProgress);
        _loginData.Get(EVENTMODE_WINNING_REWARD_PROGRESS)?.ForEach(OnParseRewardProgress);
        _loginData.Get(EVENTMODE_ALL_MISSION_COMPLETE_REWARD_LIST)?.ForEach(OnParseMissionCompleteRewardProgress);
        RefreshEventModeNotification();
    }
}
