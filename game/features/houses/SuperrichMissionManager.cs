namespace Game.Features.Houses;

/// <summary>
/// The regular missions, which the household offers each day and each week. The server chooses, counts and pays; whenever the player did
/// something that one of them asks for, they are read again.
/// </summary>
public sealed partial class SuperrichMissionManager : MonoSingleton<SuperrichMissionManager>
{
    public static readonly IntentKey<List<SuperRichEventMissionInfo>> SUPERRICH_EVENT_MISSION_INFO_LIST = new();

    const string SUPERRICH_REGULAR_MISSION_CONTENTS_KEY = "RegularMission";

    bool _isRead;

    /// <summary>They changed.</summary>
    public event Action? OnRefreshMissionInfo;

    public SuperRichDailyMissionGroup DailyMissionGroup { get; } = new();
    public SuperRichWeeklyMissionGroup WeeklyMissionGroup { get; } = new();
    public SuperRichMissionChecker MissionChecker { get; } = new();

    public static bool IsUnlockContents => ContentsUnlock.IsUnlock(SUPERRICH_REGULAR_MISSION_CONTENTS_KEY);

    public SuperRichMissionGroup GroupOf(ePeriodType period) => period == ePeriodType.DailyRegularMission ? DailyMissionGroup : WeeklyMissionGroup;

    /// <summary>For the buttons of the lobby: there are missions.</summary>
    public bool IsAlarmSequenceStatusDataActivated(int status) => status == 1 && IsUnlockContents && DailyMissionGroup.Missions.Count + WeeklyMissionGroup.Missions.Count > 0;

    /// <summary>A reward waits.</summary>
    public bool IsShowAlarmSequenceNotice() => DailyMissionGroup.CompleteCount_NotClaimed + WeeklyMissionGroup.CompleteCount_NotClaimed > 0;

    public override void Init(Intent it)
    {
        foreach (var running in it.Get(SUPERRICH_EVENT_MISSION_INFO_LIST) ?? [])
            GroupOf((ePeriodType)running.PeriodType).SetEventTerms(running.expiredDate);
        OnReset();
    }

    public override void OnReset()
    {
        OnChangeMissionInfo([]);
        _isRead = false;
    }

    /// <summary>Reads them again when the player did something for them.</summary>
    /// <param name="force">In any case.</param>
    public void RequestRefreshMissionStatus(bool force, Action? onRefresh = null)
    {
        if (force || MissionChecker.IsDirty)
            SuperRichRegularMissionService.RequestSuperRichMissionInfo(_ => onRefresh?.Invoke());
    }

    /// <summary>Takes the missions of an answer.</summary>
    public void OnChangeMissionInfo(List<SuperRichMissionInfo> missionInfos)
    {
        _isRead = true;
        DailyMissionGroup.Refresh(missionInfos);
        WeeklyMissionGroup.Refresh(missionInfos);
        MissionChecker.Reset();
        foreach (var mission in DailyMissionGroup.Missions.Concat(WeeklyMissionGroup.Missions).Where(mission => !mission.IsClearMission))
            MissionChecker.AddCheckingMission(mission.Row.RegularMissionCondition, mission.Row.RegularMissionParam);
        OnRefreshMissionInfo?.Invoke();
        AlarmSequenceManager.instance.RefreshUI(false);
        if (NotificationManager.available)
            NotificationManager.instance.RefreshNotificationIconsAll();
    }

    /// <summary>Takes the reward of a mission. False when the player has no such mission any more.</summary>
    public bool RequestReward(ePeriodType period, int missionId, Action<QuorinsResult, List<GameItemReward>?> onResponse)
    {
        if (GroupOf(period).GetMissionInfo(missionId) is not { } mission)
            return false;

        SuperRichRegularMissionService.RequestSuperRichMissionReward(period, mission.SlotID, onResponse);
        return true;
    }

    /// <summary>Goes to where a mission can be done. False where there is no way.</summary>
    public bool GoMissionShortcut(ePeriodType periodType, int missionId) =>
        GroupOf(periodType).GetMissionInfo(missionId) is { HasShortcutData: true } mission && DestinationTractionDataManager.instance.DoGuide(mission.TractionId);

    /// <summary>Asks for other missions of the day, for a film or for their price.</summary>
    public static void RequestRefreshDailyMission(int? adId, Action<QuorinsResult> onResponse) =>
        SuperRichRegularMissionService.RequestChangeSuperRichMissionInfo(adId, onResponse);

    protected override void Created()
    {
        MissionChecker.onChangeDirtyFlag += OnChangeDirtyFlag;
        GameManager.onSceneChanged += OnSceneChanged;
    }

    protected override void Destroyed() => GameManager.onSceneChanged -= OnSceneChanged;

    /// <summary>In the lobby he sees it at once; anywhere else it can wait until he comes back.</summary>
    void OnChangeDirtyFlag()
    {
        if (GameManager.curSceneName == $"{GameType.Menu}")
            QuorinsKitController.Instance.AskUnpressed(() => RequestRefreshMissionStatus(force: true));
    }

    /// <summary>The level that opens them may have come since.</summary>
    void OnSceneChanged(GameSceneData scene)
    {
        if (scene.name == $"{GameType.Menu}" && IsUnlockContents)
            QuorinsKitController.Instance.AskUnpressed(() => RequestRefreshMissionStatus(force: !_isRead));
    }
}
