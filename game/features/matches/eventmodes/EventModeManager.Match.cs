namespace Game.Features.Matches.Eventmodes;

public sealed partial class EventModeManager
{
    /// <summary>Each of them is one round later.</summary>
    const int WorstCondition = (int)EventModeVictoryCondition.WIN_B_RANK;

    /// <summary>Gifts that the last victory claims.</summary>
    public List<int> WINNING_REWARD_INDEX_LIST { get; private set; } = [];

    /// <summary>Gifts that the server has paid for it. Its result shows them.</summary>
    public List<EventMode_RewardProgress> WINNING_REWARD_PROGRESS { get; } = [];

    /// <summary>What it costs to skip each stage of the ladder that the player looks at.</summary>
    public Dictionary<int, int> SKIP_LEVEL_PRICE_VALUE_DICTIONARY { get; } = [];

    /// <summary>A stage of a ladder was won: its screen says so when the player is back.</summary>
    [Runtime] public bool IS_SHOW_GET_REWARD_TOAST { get; set; }

    /// <summary>Which stage that was.</summary>
    [Runtime] public int CLEARED_STAGENUMBER_IN_GROUP { get; set; }

    public void ParseSkipLevelPriceValueDictionary(int stageGroupID)
    {
        SKIP_LEVEL_PRICE_VALUE_DICTIONARY.Clear();
        foreach (var stage in EventModeCharacterDataTable.Instance.GetEventMode_StageGroupList(stageGroupID))
            SKIP_LEVEL_PRICE_VALUE_DICTIONARY.TryAdd(stage.EventMode_StageNum_InGroup, stage.SkipLevelPriceValue);
    }

    /// <summary>Gifts of the chosen stage that a victory of some grade claims: S claims all, and B those that every victory brings.</summary>
    public bool MakeWinningRewardIndexList(MatchResultGrade matchResultGrade) => Claim(matchResultGrade, gift => gift.WinningCondition >= MatchResultGrade.S + 1 - matchResultGrade);

    /// <summary>On a ladder every victory claims whatever is left.</summary>
    public bool MakeWinningRewardIndex(MatchResultGrade matchResultGrade) => Claim(matchResultGrade, _ => true);

    /// <summary>How many gifts of stages count for a mission that asks for them.</summary>
    public void CheckCompleteVictoryMissionProgress(bool checkAll)
    {
        foreach (var mode in _activatedEventList.Where(mode => checkAll || mode.EventModeListIndex == SELECTED_EVENTMODE_LIST_INDEX))
            foreach (var mission in mode.MissionList.Where(mission => mission.MissionType == eMissionType.CompleteVictory))
                mission.Progress = EventModeCharacterDataTable.Instance.CountVictories(mission.SubCondition, mission.TargetValue, gift => mode.WinningRewardDictionary[gift].IsRewarded);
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
            leader_score = (int)(AccountDataManager.UserData?.LeaderScore ?? 0), Skills = [.. boxer?.GetEquippedSkills() ?? []],
            gloves = Worn(GearSlotType.GLOVE_SLOT1, GearSlotType.GLOVE_SLOT2, GearSlotType.GLOVE_SLOT3), armors = Worn(GearSlotType.ARMOR_SLOT1, GearSlotType.ARMOR_SLOT2),
        };

        List<GearItem> Worn(params GearSlotType[] places) => [.. places.Select(place => boxer?.GetEquippedGearItem(place) ?? new())];
    }

    /// <summary>Whoever asks tells of a refusal.</summary>
    public void SendMatchStart(Action<QuorinsResult> onResult)
    {
        if (SELECTED_VIEWMODEL is { } mode && SELECTED_STAGEGROUP is { } stage)
            EventModeService.RequestMatchStart(mode.EventMode_Type, mode.EventModeListIndex, stage, onResult);
    }

    public void SendTypeAMatchResult(EventModeMatchAnalytics analytics, MatchResultGrade matchResultGrade, Action<QuorinsResult> onResult)
    {
        MakeWinningRewardIndexList(matchResultGrade);
        WINNING_REWARD_PROGRESS.Clear();
        EventModeService.RequestTypeAMatchResult(analytics, SELECTED_EVENTMODE_LIST_INDEX, EventModeMissionManager.Instance.MakeFinishedList(null), WINNING_REWARD_INDEX_LIST, onResult);
    }

    public void SendTypeBMatchResult(EventModeMatchAnalytics analytics, MatchResultGrade matchResultGrade, Action<QuorinsResult> onResult)
    {
        MakeWinningRewardIndex(matchResultGrade);
        WINNING_REWARD_PROGRESS.Clear();
        EventModeService.RequestTypeBMatchResult(analytics, SELECTED_EVENTMODE_LIST_INDEX, EventModeMissionManager.Instance.MakeFinishedList(null), WINNING_REWARD_INDEX_LIST, result =>
        {
            // The event may have ended during the bout. Then a victory brings nothing.
            IS_SHOW_GET_REWARD_TOAST = WINNING_REWARD_PROGRESS.Count > 0;
            onResult(result);
        });
    }

    public void SendMissionRewardReceive(int eventModeListIndex, int missionID, Action<bool> onResult) =>
        EventModeService.RequestMissionRewardReceive(eventModeListIndex, missionID, onResult);

    public void SendAllMissionCompleteRewardReceive(int eventModeListIndex, Action<bool> onResult)
    {
        if (Find(eventModeListIndex) is { CanRewardAllMissionComplete: true })
            EventModeService.RequestAllMissionCompleteRewardReceive(eventModeListIndex, onResult);
    }

    public void SendSkipStage(int eventModeListIndex, int stageNumber, Action<bool> onResult)
    {
        if (MakeMatchAnalytics() is not { } record)
            return;

        (record.isPlayerWin, record.victoryCondition) = (true, EventModeVictoryCondition.SKIP_STAGE);
        EventModeService.RequestSkipStage(record, eventModeListIndex, stageNumber, onResult);
    }

    bool Claim(MatchResultGrade grade, Func<EventModeWinningRewardData, bool> isEarned)
    {
        WINNING_REWARD_INDEX_LIST = MatchResultGrade.S + 1 - grade <= WorstCondition && SELECTED_VIEWMODEL is { } mode && SELECTED_STAGEGROUP is { } stage
            ? [.. mode.GiftsOf(stage).Where(gift => !gift.IsRewarded && isEarned(gift)).Select(gift => gift.Index)] : [];
        return WINNING_REWARD_INDEX_LIST.Count > 0;
    }
}
