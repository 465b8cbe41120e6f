namespace Game.Features.Gear.Potentials;

/// <summary>What a season asks for one set: its gloves, its missions, and rewards for so many of them.</summary>
public sealed class UIGearSeasonMissionPopup : UIPopupActivity
{
    const string NAME = "GearSeasonMissionPopup";
    const string MISSION_REWARD_SUCCESS_KEY = "Toast_GearPotentialPowerMain_Season_RewardClaimed", ACHIEVEMENT_REWARD_FAIL_KEY = "Toast_GearPotentialPowerMain_Season_RewardClaimFailed";

    static readonly IntentKey<GearSeasonMissionGroup> MISSION_GROUP_KEY = new();

    GearSeasonMissionGroup _missionGroup = null!;

    public UILabel _seasonTitle = null!, _set = null!;
    public UIRemainTime _remainTime = null!;
    public UIGearListItem[] _gearItemGrid = [];
    public UILabelHelper _missionProgressLabel = null!;
    public ProgressBar _missionProgressSlider = null!;

    /// <summary>Along the bar, each where the bar will be for it.</summary>
    public UIGearSeasonMissionAchievementRewardItem[] _achievementRewardItems = [];

    /// <summary>The length of the bar.</summary>
    public float _rewardItemGridTotalWidth;
    public UIRecyclingScrollView _missionScrollView = null!;

    public static void Show(GearSeasonMissionGroup? group) => UIPopupUtil.ShowPopup(NAME, new() { { MISSION_GROUP_KEY, group } });

    public override void OnCreate(Intent it)
    {
        if (it.Get(MISSION_GROUP_KEY) is not { } group)
        {
            OnCancel();
            return;
        }

        _missionGroup = group;
        var gears = GearPotentialPowerGroupTable.Instance.Get(group.GearPotentialPowerGroupID);
        _set.SetTextWithId(gears?.GearPotentialPowerGroupString ?? "");
        UIGearPotentialListItem.CreateGearListItems(_gearItemGrid, gears, isSeasonSetOn: true, tile => UIPopupShortcut.ShowGearDetailPopup(tile.currentGearItemData));
        if (GearSeasonManager.instance.GearPotentialPowerSeasonData is { } season)
        {
            _seasonTitle.SetTextWithId(season.TitleText);
            _remainTime.Set(season.EndDate);
        }

        _missionScrollView.Initialization(group.Missions.Count, OnScrollMissionView);
        Refresh();
        NotificationManager.GearPotentialSeason.ResetAlertMissionGroup(group.GearSeasonMissionGroupID);
    }

    public override void OnClose()
    {
    }

    void Refresh()
    {
        _missionScrollView.RefreshAll();
        _missionProgressLabel.DoRefresh([_missionGroup.CurrentSuccessedMissionCount, _missionGroup.MissionCount]);
        _missionProgressSlider.value = _missionGroup.Steps.Count > 0 ? _missionGroup.AchievementCompleteRate : _missionGroup.MissionCompleteRate;
        var (bar, steps) = (_missionProgressSlider.transform.localPosition, Math.Max(1f, _missionGroup.MaxAchievementTargetValue));
        for (var i = 0; i < _achievementRewardItems.Length; i++)
        {
            var step = _missionGroup.Steps.ElementAtOrDefault(i);
            _achievementRewardItems[i].Refresh(_missionGroup, step, OnClickAchievementReward);
            if (step != null)
                _achievementRewardItems[i].transform.localPosition = bar with { X = bar.X + (_rewardItemGridTotalWidth * ((step.Row.Reward_Achievement_Count / steps) - 0.5f)) };
        }
    }

    void OnScrollMissionView(UIRecyclingListItem entry, int index) =>
        entry.GetComponent<UIGearSeasonMissionListItem>()?.Refresh(_missionGroup.Missions[index], OnClickMissionReward);

    void OnClickMissionReward(GearSeasonMissionGroup.MissionTableInfo mission)
    {
        if (mission.CanClaim)
            GearPotentialSeasonService.RequestMissionReward(_missionGroup.GearSeasonMissionGroupID, mission.Row.Order, AfterClaim);
    }

    void OnClickAchievementReward(GearSeasonMissionGroup.AchievementTableInfo step)
    {
        if (_missionGroup.CanClaim(step))
            GearPotentialSeasonService.RequestAchievementReward(_missionGroup.GearSeasonMissionGroupID, step.Row.Order, AfterClaim);
        else if (!step.IsRewarded)
            ACHIEVEMENT_REWARD_FAIL_KEY.ShowToast(step.Row.Reward_Achievement_Count);
    }

    void AfterClaim()
    {
        MISSION_REWARD_SUCCESS_KEY.ShowToast();
        if (!isGone)
            Refresh();
    }
}

/// <summary>A mission, how far it is, and what it pays.</summary>
public sealed class UIGearSeasonMissionListItem : SceneComponent
{
    /// <summary>What stands at the end of the row.</summary>
    enum eMissionStatus
    {
        Achievement = 0, NotInProgress, InProgress, MissionSuccess, RewardComplete,
    }

    const string MISSION_SUCCESS_KEY = "Popup_SeasonMission_Success", MISSION_PROCESSING_KEY = "Popup_SeasonMission_Proceeding",
        MISSION_PROCESSING_LABEL_KEY = "Popup_SeasonMission_MissionList_Progress";

    Action<GearSeasonMissionGroup.MissionTableInfo>? _onClickMissionReward;
    GearSeasonMissionGroup.MissionTableInfo _mission = null!;

    public UILabel _missionDescriptionLabel = null!, _missionStateLabel = null!;
    public UILabelHelper _progressLabel = null!;
    public ProgressBar _progressSlider = null!;
    public UICommonRewardIcon_RecyclingScrollListItem _missionRewardIcon = null!;
    public SceneObject _rewardButtonObject = null!, _rewardedLabelObject = null!;

    public void Refresh(GearSeasonMissionGroup.MissionTableInfo mission, Action<GearSeasonMissionGroup.MissionTableInfo> onClickMissionReward)
    {
        (_mission, _onClickMissionReward) = (mission, onClickMissionReward);
        sceneObject.name = $"Mission{mission.Row.Order}";
        _missionDescriptionLabel.text = mission.GetMissionText();

        // The target of a grade is no number of times.
        var (progress, target) = mission.Row.SeasonMissionType == eGearPotentialSeasonMissionType.GearGradeUp
            ? (mission.IsSuccess ? 1 : 0, 1) : (mission.Progress, mission.Row.SeasonMissionTargetValue);
        _progressLabel.SetTextWithId(MISSION_PROCESSING_LABEL_KEY, [Math.Min(progress, target), target]);
        _progressSlider.value = Math.Min(1, progress / (float)target);
        _missionRewardIcon.sceneObject.active = mission.Row.intervalRewards is { Count: > 0 };
        if (mission.Row.intervalRewards is { Count: > 0 } rewards)
            _missionRewardIcon.Set(rewards[0]);
        RefreshStatusObject(mission.IsRewarded ? eMissionStatus.RewardComplete : mission.CanClaim ? eMissionStatus.MissionSuccess
            : mission.Row.MissionCompensation == 0 && mission.IsSuccess ? eMissionStatus.Achievement : mission.Progress > 0 ? eMissionStatus.InProgress : eMissionStatus.NotInProgress);
    }

    public void OnClickMissionReward() => _onClickMissionReward?.Invoke(_mission);

    void RefreshStatusObject(eMissionStatus status)
    {
        (_rewardButtonObject.active, _rewardedLabelObject.active) = (status == eMissionStatus.MissionSuccess, status == eMissionStatus.RewardComplete);
        _missionStateLabel.text = status switch
        {
            eMissionStatus.Achievement => StringTable.Instance.GetItem(MISSION_SUCCESS_KEY),
            eMissionStatus.InProgress => StringTable.Instance.GetItem(MISSION_PROCESSING_KEY),
            _ => "",
        };
    }
}

/// <summary>What a number of missions pays together.</summary>
public sealed class UIGearSeasonMissionAchievementRewardItem : SceneComponent
{
    const string ACHIEVEMENT_STATUS_KEY = "Popup_SeasonMission_Achievement_Condition";

    Action<GearSeasonMissionGroup.AchievementTableInfo>? _onClickAchievementReward;
    GearSeasonMissionGroup.AchievementTableInfo? _step;

    public UILabelHelper _conditionLabel = null!;
    public UICommonRewardIcon_RecyclingScrollListItem _commonRewardIcon = null!;
    public SceneObject _canRewardObject = null!, _isRewardedObject = null!;

    /// <summary>Plays when the player takes it.</summary>
    public SceneObject _rewardEffectObject = null!;

    /// <summary>Hidden for none.</summary>
    public void Refresh(GearSeasonMissionGroup group, GearSeasonMissionGroup.AchievementTableInfo? step, Action<GearSeasonMissionGroup.AchievementTableInfo> onClickAchievementReward)
    {
        (_step, _onClickAchievementReward) = (step, onClickAchievementReward);
        sceneObject.active = step != null;
        if (step == null)
            return;

        _conditionLabel.SetTextWithId(ACHIEVEMENT_STATUS_KEY, [step.Row.Reward_Achievement_Count]);
        if (step.Row.intervalRewards is { Count: > 0 } rewards)
            _commonRewardIcon.Set(rewards[0]);
        (_canRewardObject.active, _isRewardedObject.active) = (group.CanClaim(step), step.IsRewarded);
    }

    public void OnClickItem()
    {
        (_rewardEffectObject.active, _rewardEffectObject.active) = (false, _canRewardObject.active);
        _onClickAchievementReward?.Invoke(_step!);
    }
}
