namespace Game.Features.Events.Modes.Screen;

/// <summary>All tasks of an event mode, and what they pay together.</summary>
public sealed class UIEventModeMissionPopup : UIPopupActivity
{
    const string NAME = "EventModeMissionPopup";

    public static readonly IntentKey<EventModeViewModel> VIEWMODEL = new();
    public static readonly IntentKey<Action> CLOSE_ACTION = new();

    EventModeViewModel _eventModeViewModel = null!;
    Action? _onEventClose;

    public UIRecyclingScrollView _scrollview = null!;
    public UISlider _allMissionCompleteRateSlider = null!;
    public UILabel _allMissionCompleteRateLabel = null!;
    public UICommonRewardIcon_ScrollListItem[] all = [];
    public UICustomButton take = null!;

    public static void Show(EventModeViewModel? model, Action onClosed)
    {
        if (model != null)
            UIPopupUtil.ShowPopup(NAME, new() { { VIEWMODEL, model }, { CLOSE_ACTION, onClosed } });
    }

    public override void OnCreate(Intent it)
    {
        (_eventModeViewModel, _onEventClose) = (it.Get(VIEWMODEL)!, it.Get(CLOSE_ACTION));
        if (_eventModeViewModel != null)
            ShowAll();
    }

    public override void OnClose() => _onEventClose?.Invoke();

    /// <summary>All tasks are done: this is what comes on top.</summary>
    public void OnClickCompleteReward() => EventModeService.RequestAllMissionCompleteRewardReceive(_eventModeViewModel.EventModeListIndex, OnTaken);

    void OnTaken(bool came)
    {
        if (came)
            UIManager.instance.ShowToast("FeedbackToast_EventMode_Reward", Toast.eBgColorType.Blue);
        if (!isGone)
            ShowAll();
    }

    void ShowAll()
    {
        var missions = _eventModeViewModel.MissionList.OrderBy(mission => mission.SortOrder).ThenBy(mission => mission.MissionID).ToList();
        _scrollview.Initialization(missions.Count, (item, index) =>
        {
            if (missions.ElementAtOrDefault(index) is not { } mission || item.GetComponent<GoalRow>() is not { } row)
                return;

            var goal = new Goal(TextOf(mission), mission.IsOfMatch ? mission.IsDone ? 1 : 0 : mission.Progress, mission.IsOfMatch ? 1 : mission.TargetValue,
                RewardTable.Instance.GetPackageItem(mission.RewardPackageID) ?? []) { IsTaken = mission.IsRewarded };
            row.Show(goal, "missions", goal.IsReady ? () => EventModeService.RequestMissionRewardReceive(_eventModeViewModel.EventModeListIndex, mission.MissionID, OnTaken) : null);
        });

        var taken = missions.Count(mission => mission.IsRewarded);
        _allMissionCompleteRateSlider.value = taken / (float)Math.Max(1, missions.Count);
        _allMissionCompleteRateLabel.text = StringTable.Instance.Format("Missions_Done", taken, missions.Count) ?? "";
        var rewards = RewardTable.Instance.GetPackageItem(_eventModeViewModel.AllMissionCompleteRewardID) ?? [];
        for (var i = 0; i < all.Length; i++)
        {
            all[i].sceneObject.active = i < rewards.Count;
            if (i < rewards.Count)
                all[i].Set(rewards[i]);
        }
        take.isEnabled = _eventModeViewModel.CanRewardAllMissionComplete;
        take.SetDisableToastStringID(_eventModeViewModel.IsRewardedAllMissionComplete ? "FeedbackToast_EventMode_AllMissionComplete_AlreadyGet" : "FeedbackToast_EventMode_TasksLeft");
    }

    /// <summary>With its stage, since only a victory there counts.</summary>
    string TextOf(EventModeMissionNode mission) => mission.IsOfMatch && _eventModeViewModel.CurEventModeNode.FindStage(mission.SubCondition) is { } stage
        ? $"{StringTable.Instance.GetItem(stage.NameKey)}: {mission.Description}" : mission.Description;
}
