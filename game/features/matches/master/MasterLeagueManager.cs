namespace Game.Features.Matches.Master;

/// <summary>
/// The league of the best: two weeks in which a hundred hunt the same five. Whoever does not take part votes for them and watches. Which phase runs only
/// the server says; the schedule tells when it ends.
/// </summary>
/// <remarks>
/// MasterLeagueManager.cs         season and phase, the hub, the votes
/// MasterLeagueManager.Teams.cs   the player's teams, whom he hunts, and his matches
/// MasterLeagueManager.Popups.cs  what the lobby tells of it
/// </remarks>
public sealed partial class MasterLeagueManager : MonoSingleton<MasterLeagueManager>
{
    public static readonly IntentKey<MasterLeagueScheduleInfo> MASTERLEAGUE_SCHEDULE_INFO = new();
    public static readonly IntentKey<int> MASTERLEAGUE_STATE = new(), MASTERLEAGUE_GAME_NUMBER = new(), MEMBER_STATE = new(), MASTERLEAGUE_PRELIMINARY_ROUND = new();
    public static readonly IntentKey<int> LAST_SEASON_RANKING = new(), LAST_SEASON_SCORE = new();
    public static readonly IntentKey<List<MasterLeaguePredictionInfo>> MASTERLEAGUE_PREDICTION_INFO = new();

    public const string CONTENTS_UNLOCK_NAME = "MasterLeague";

    /// <summary>Where the player sees that a phase is over.</summary>
    static readonly GameType[] _screens = [GameType.MasterLeagueHubMode, GameType.MasterLeagueLastSeasonRankMode, GameType.MasterLeagueTargetUserSelectMode,
        GameType.MasterLeagueCharacterSettingMode, GameType.MasterLeagueTargetDefenseCharacterInfoMode];

    Routine? _stateRemainTimer;

    public MasterLeagueViewModel CurrentViewModel { get; private set; } = new();

    public int CurrentMasterLeagueSeason => CurrentViewModel.GameNumber;

    /// <summary>NONE until the server has told it.</summary>
    public eMasterLeagueState CurrentMasterLeagueState => CurrentViewModel.LeagueState;

    public MasterLeagueScheduleInfo? CurrentMasterLeagueScheduleInfo => CurrentViewModel.ScheduleInfo;
    public int CurrentPreliminaryRound => CurrentViewModel.PreminaryRound;

    /// <summary>He fights, too.</summary>
    public bool IsMasterLeagueParticipant => CurrentViewModel.PlayerState == eMasterLeaguePlayerType.PARTICIPATOR;

    public static bool IsMasterLeagueContentsUnlocked => ContentsUnlock.IsUnlock(CONTENTS_UNLOCK_NAME);

    public bool IsFinal => CurrentMasterLeagueState is eMasterLeagueState.FINAL_READY or eMasterLeagueState.FINAL_PLAY;

    public bool IsPlaying => CurrentMasterLeagueState is eMasterLeagueState.PRELIMINARY_PLAY or eMasterLeagueState.FINAL_PLAY;

    /// <summary>The five whom all hunt; none until the server told them.</summary>
    public List<MatchUserProfileHub>? TopScoreRankers { get; private set; }

    /// <summary>None until the first visit, and after each phase.</summary>
    public MasterLeagueService.Hub? HubInfo { get; private set; }

    /// <summary>What the player has voted, season by season.</summary>
    public List<MasterLeaguePredictionInfo> MyPredictionInfoList { get; private set; } = [];

    /// <summary>The ranking of the first round is settled in this while; nobody enters then.</summary>
    public bool IsMasterLeagueFinalReadyTime => CurrentMasterLeagueState == eMasterLeagueState.FINAL_READY && CommonUtil.UTCNow < FinalReadyEndTime;

    public DateTime FinalReadyEndTime =>
        GetRemainTimeEndDateByState(eMasterLeagueState.PRELIMINARY_PLAY).AddSeconds(ConstantTable.Instance[ConstantsType.MasterLeagueTryoutEndRankCheckoutTime]);

    /// <summary>The frame of the champion.</summary>
    public static ProfileFrameData? ProfileFrameReward_1st => MasterLeagueRewardTable.Instance.MasterLeagueSeasonEndRankerRewardDataList.FirstOrDefault() is { } first
        && RewardTable.Instance.GetPackageItem(first.PackageID) is [var frame, ..] ? ProfileFrameTable.Instance.GetProfileFrameData(frame.ID) : null;

    public override void Init(Intent it)
    {
        CurrentViewModel = new(it);
        MasterLeagueBuffManager.SetLeagueBuff(CurrentMasterLeagueScheduleInfo);
        OnReset();
        SetMasterLeaguePredictionInfoList(it.Get(MASTERLEAGUE_PREDICTION_INFO));

        // Its hub shows the best from the first visit on.
        if (CurrentMasterLeagueState != eMasterLeagueState.NONE && IsMasterLeagueContentsUnlocked)
            MasterLeagueService.RequestMasterLeagueScoreTopRankers(rankers => TopScoreRankers = rankers);
    }

    /// <summary>The next game data replace everything else.</summary>
    public override void OnReset()
    {
        StopStateRemainTimer();
        (TopScoreRankers, HubInfo) = (null, null);
        ResetTeams();
    }

    public DateTime GetRemainTimeEndDateByState(eMasterLeagueState state) => CurrentMasterLeagueScheduleInfo is not { } schedule ? DateTime.MinValue : state switch
    {
        eMasterLeagueState.READY => schedule.PreliminaryReadyStartDate,
        eMasterLeagueState.PRELIMINARY_READY => schedule.PreliminaryPlayStartDate,
        eMasterLeagueState.PRELIMINARY_PLAY => schedule.FinalReadyStartDate,
        eMasterLeagueState.FINAL_READY => schedule.FinalPlayStartDate,
        eMasterLeagueState.FINAL_PLAY => schedule.EndDate,
        _ => DateTime.MinValue,
    };

    public DateTime CurrentStateEnd => GetRemainTimeEndDateByState(CurrentMasterLeagueState);

    /// <summary>Each screen of the league begins it. False when the phase that the player sees is over already.</summary>
    public bool StartStateRemainTimer()
    {
        StopStateRemainTimer();
        if (CommonUtil.IsExpired(CurrentStateEnd))
        {
            OnEventMasterLeagueStateTimeOver();
            return false;
        }

        _stateRemainTimer = StartRoutine(WaitForEnd(CurrentStateEnd));
        return true;
    }

    public void StopStateRemainTimer()
    {
        StopRoutine(_stateRemainTimer);
        _stateRemainTimer = null;
    }

    /// <summary>Tells who stands in the hub. A refusal leaves the player where he is.</summary>
    public void SendMasterLeagueHub(Action onResult)
    {
        if (HubInfo != null && !CommonUtil.IsExpired(CurrentStateEnd) && HubInfo.ReplayUrl.Length > 0)
        {
            onResult();
            return;
        }

        MasterLeagueService.RequestMasterLeagueHub(hub =>
        {
            HubInfo = hub;
            onResult();
        });
    }

    public void SetMasterLeaguePredictionInfoList(List<MasterLeaguePredictionInfo>? votes)
    {
        if (votes == null)
            return;

        MyPredictionInfoList = votes;
        if (NotificationManager.available)
            NotificationManager.instance.RefreshNotificationIconsAll();
    }

    /// <summary>Whom the player expects to win the phase that runs; 0 for nobody.</summary>
    public long GetPredictionMemberIndex() => MyPredictionInfoList.Find(vote => vote.Number == CurrentMasterLeagueSeason) is not { } own ? 0
        : IsFinal ? own.Final_PredictionMemberIdx : own.Pre_PredictionMemberIdx;

    /// <summary>The server has refused something because the phase is over.</summary>
    public void OnEventErrorRefresh()
    {
        OnReset();
        UIPopupManager.instance.CloseAllPopup();
        ShowRefreshPopup(GameManager.curGameMode is FightMode ? QuorinsKitController.Instance.Restart : () => GameManager.Goto(GameSceneType.Menu));
    }

    IEnumerator WaitForEnd(DateTime end)
    {
        while (!CommonUtil.IsExpired(end))
            yield return new WaitFor.RealSeconds(1);

        _stateRemainTimer = null;
        if (GameManager.curGameMode is { } mode && _screens.Contains(mode.ModeId))
            OnEventMasterLeagueStateTimeOver();
        else
            HubInfo = null;
    }

    void OnEventMasterLeagueStateTimeOver()
    {
        var wasLast = CurrentMasterLeagueState == eMasterLeagueState.FINAL_PLAY;
        OnReset();
        UIPopupManager.instance.CloseAllPopup();
        if (wasLast)
            DivisionLeagueManager.ShowWeekChangePopup();
        else
            ShowRefreshPopup(() => SendMasterLeagueHub(() => GameManager.Goto(GameSceneType.MasterLeagueHub)));
    }

    static void ShowRefreshPopup(Action onOk) =>
        UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Popup_MasterLeagueRefresh_Title"), StringTable.Instance.GetItem("Popup_MasterLeagueRefresh_Desc"),
            eCommonPopupType.OK, () => onOk());
}
