/*
 * Joins the fixed description of a mode with the dates of its season and the player's progress.
 * Both public constructors go through the private one, which makes the mission and reward lists
 * with nothing achieved yet. EventModeManager then finds the model by its list index and passes in
 * the server's records, which set flags on the entries of those lists. States, the current stage
 * and open rewards are not stored but worked out from dates and flags on each read.
 */
namespace Game.Features.Events.Modes;

/// <summary>An event mode that runs, or an event with a boss: its time, its missions, and what its stages pay.</summary>
public sealed class EventModeViewModel
{
    /// <summary>
    /// Set only for bosses, whose dates keep their default value. IS_FINISHED asks this first, so a
    /// boss is not judged by a FINISH_TIME that nobody set and stays among the running ones.
    /// </summary>
    readonly bool _isAlwaysEventPeriod;

    /// <summary>
    /// The season's id becomes the list index, so two seasons of the same mode are separate models
    /// with separate progress.
    /// </summary>
    public EventModeViewModel(LaboratoryInfo season, EventModeNode node) : this(node, season.season_id)
    {
        (START_TIME, FINISH_TIME, CALCULATING_TIME, CLAIMING_REWARD_TIME) = (season.start_time, season.end_time, season.rank_time, season.reward_time);
        (TitleKey, UnlockID, UnlockString) = (season.season_title, season.unlock_id, season.UnlockStringID);
        (TEXTURE_URL, MISSION_IMAGE_URL) = (season.image_url, season.Mission_IMAGE_URL);
    }

    /// <summary>Bosses have no dates of their own here: their feature knows when they can be fought.</summary>
    public EventModeViewModel(BossBattleListData boss) : this(new(boss), boss.ID)
    {
        _isAlwaysEventPeriod = true;
        (UnlockID, UnlockString, TEXTURE_URL, DETAIL_POPUP_TEXTURE_URL) = (boss.UnlockID, boss.UnlockString, boss.EventModeTexture, boss.MissionTexture);
    }

    EventModeViewModel(EventModeNode node, int listIndex)
    {
        (CurEventModeNode, EventModeListIndex) = (node, listIndex);
        // Missions hang on the mission group and winning rewards on the stage group. Each row is
        // wrapped in a new object, since the wrapper holds the player's progress and must not be
        // shared between models.
        MissionList = [.. EventModeTable.Instance.GetEventModeMissionListByGroupID(node.MissionGroupID).Select(row => new EventModeMissionNode(row))];
        WinningRewardList = EventModeCharacterDataTable.Instance.GetWinningRewardList(node.StageGroupID).ConvertAll(row => new EventModeWinningRewardData(row));
    }

    public enum eProgressState
    {
        /// <summary>
        /// Starting at -1 makes the states in order of time count from zero: Schdule 0, Proceeding
        /// 1, Calculating 2, End 3.
        /// </summary>
        None = -1,
        Schdule,
        Proceeding,
        Calculating,
        End,
    }

    /// <summary>The season, or the boss. Requests and records name it.</summary>
    public int EventModeListIndex { get; }

    public EventModeNode CurEventModeNode { get; }

    /// <summary>
    /// Names the mode itself and is the same in every season of it; use EventModeListIndex to tell
    /// seasons apart.
    /// </summary>
    public int EventModeID => CurEventModeNode.EventModeID;

    public EventModeType EventMode_Type => CurEventModeNode.ModeType;

    public int StageGroupID => CurEventModeNode.StageGroupID;

    public bool IsBossBattleEvent => EventMode_Type == EventModeType.BossBattleMain;

    public DateTime START_TIME { get; }

    public DateTime FINISH_TIME { get; }

    public DateTime CALCULATING_TIME { get; }

    public DateTime CLAIMING_REWARD_TIME { get; }

    public string TitleKey { get; } = "";

    public string TitleText => StringTable.Instance.GetItem(TitleKey);

    public string TEXTURE_URL { get; } = "";

    public string MISSION_IMAGE_URL { get; } = "";

    public string DETAIL_POPUP_TEXTURE_URL { get; } = "";

    /// <summary>The achievement that opens it, and what stands there until then.</summary>
    public int UnlockID { get; }

    public string UnlockString { get; } = "";

    public List<EventModeMissionNode> MissionList { get; }

    public List<EventModeWinningRewardData> WinningRewardList { get; }

    /// <summary>What all missions together pay; 0 for nothing.</summary>
    public int AllMissionCompleteRewardID => CurEventModeNode.AllMissionCompleteRewardID;

    public bool IsRewardedAllMissionComplete { get; set; }

    public bool IS_ALWAYS_EVENT_PERIOD => _isAlwaysEventPeriod;

    public bool IS_STARTED => CommonUtil.IsExpired(START_TIME);

    public bool IS_FINISHED => !_isAlwaysEventPeriod && CommonUtil.IsExpired(FINISH_TIME);

    public bool IS_SEASON_ON => IS_STARTED && !IS_FINISHED;

    /// <summary>
    /// The first date that has not passed decides, so the four dates must be in ascending order.
    /// With start 10:00, finish 12:00, calculating 13:00 and claiming 15:00, the state at 12:30 is
    /// Calculating, at 14:00 End, and at 16:00 None.
    /// </summary>
    public eProgressState CurrentProgressState => !IS_STARTED ? eProgressState.Schdule
        : !CommonUtil.IsExpired(FINISH_TIME) ? eProgressState.Proceeding
        : !CommonUtil.IsExpired(CALCULATING_TIME) ? eProgressState.Calculating
        : !CommonUtil.IsExpired(CLAIMING_REWARD_TIME) ? eProgressState.End : eProgressState.None;

    /// <summary>
    /// A mission can be done and still unpaid; only that combination counts here.
    /// </summary>
    public bool IsExistGetReward => MissionList.Exists(mission => mission is { IsDone: true, IsRewarded: false });

    /// <summary>
    /// Asks for IsRewarded, not IsDone, so the player has to collect each single reward before the
    /// common one opens.
    /// </summary>
    public bool CanRewardAllMissionComplete => AllMissionCompleteRewardID != 0 && !IsRewardedAllMissionComplete && MissionList.TrueForAll(mission => mission.IsRewarded);

    /// <summary>The stage on which the player stands: one more than he has won.</summary>
    public int CurrentStageNumber => Math.Clamp(CurEventModeNode.StageGroupList.TakeWhile(stage => IsCleared(stage.Index)).Count() + 1, 1, Math.Max(1, CurEventModeNode.StageGroupList.Count));

    /// <summary>What a stage asks for besides a victory; none for some.</summary>
    public EventModeMissionNode? TaskOf(EventModeStageGroup stage) => MissionList.Find(mission => mission.IsOfMatch && mission.SubCondition == stage.Index);

    /// <summary>
    /// Includes rewards already taken. The query runs anew at each enumeration, so it shows the
    /// flags as they are then.
    /// </summary>
    public IEnumerable<EventModeWinningRewardData> GiftsOf(EventModeStageGroup stage) => WinningRewardList.Where(reward => reward.StageNumber_InGroup == stage.Index);

    /// <summary>
    /// One paid reward is enough, even if others of the stage are still open. CurrentStageNumber
    /// counts cleared stages only up to the first gap: with 1, 2 and 4 of five cleared it gives 3,
    /// and with all five cleared the 6 is cut down to 5.
    /// </summary>
    public bool IsCleared(int stage) => WinningRewardList.Exists(reward => reward.StageNumber_InGroup == stage && reward.IsRewarded);

    /// <summary>Missions that are done, as a part of all.</summary>
    public float GetMissionProgressPercent() => MissionList.Count == 0 ? 0 : (float)MissionList.Count(mission => mission.IsDone) / MissionList.Count;

    /// <summary>
    /// A record for a mission that is not in this mode is ignored. How the record changes progress
    /// depends on the mission's authority and is decided in the node.
    /// </summary>
    public void SetMissionRewardState(EventMode_MissionRewardProgress record) => MissionList.Find(mission => mission.MissionID == record.mission_id)?.Set(record);

    /// <summary>
    /// Only ever sets the flag, so the same record may arrive twice without harm; an unknown index
    /// is ignored.
    /// </summary>
    public void SetRewardProgress(int rewardIndex) => WinningRewardList.Find(reward => reward.Index == rewardIndex)?.IsRewarded = true;

    /// <summary>Opens its main screen.</summary>
    public void MoveEventModeMain()
    {
        // Has to be set before the scene changes, since the manager's selected model and the match
        // requests follow this index and would otherwise still mean the previous mode.
        EventModeManager.instance.SELECTED_EVENTMODE_LIST_INDEX = EventModeListIndex;
        // The name of the enum member is the name of the destination, so renaming a member of
        // EventModeType changes where this leads.
        GameManager.Goto($"{EventMode_Type}");
    }
}
