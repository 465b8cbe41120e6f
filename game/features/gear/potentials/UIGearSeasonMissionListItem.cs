namespace Game.Features.Gear.Potentials;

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

    Action<int>? _onClickReward;
    int _missionOrder;

    public UILabel _missionDescriptionLabel = null!;
    public UILabelHelper _progressLabel = null!;
    public ProgressBar _progressSlider = null!;
    public UICommonRewardIcon_RecyclingScrollListItem _missionRewardIcon = null!;

    /// <summary>One of them shows.</summary>
    public UILabel _missionStateLabel = null!, _notInProgressLabel = null!, _inProgressLabel = null!;
    public SceneObject _rewardButtonObject = null!, _rewardedLabelObject = null!;

    /// <summary>By <see cref="eMissionStatus"/>.</summary>
    SceneObject[] _missionStatusObject => [_missionStateLabel.sceneObject, _notInProgressLabel.sceneObject, _inProgressLabel.sceneObject, _rewardButtonObject, _rewardedLabelObject];

    public void Refresh(GearSeasonMissionGroup.MissionTableInfo mission, Action<int> onClickReward)
    {
        (_missionOrder, _onClickReward) = (mission.Row.Order, onClickReward);
        sceneObject.name = $"Mission{_missionOrder}";
        _missionDescriptionLabel.text = mission.GetMissionText();

        // The target of a grade is no number of times.
        var (progress, target) = mission.Row.SeasonMissionType == eGearPotentialSeasonMissionType.GearGradeUp
            ? (mission.IsSuccess ? 1 : 0, 1) : (mission.Progress, mission.Row.SeasonMissionTargetValue);
        _progressLabel.SetTextWithId(MISSION_PROCESSING_LABEL_KEY, [Math.Min(progress, target), target]);
        _progressSlider.value = Math.Min(1, progress / (float)target);
        _missionRewardIcon.sceneObject.active = mission.Row.intervalRewards is { Count: > 0 };
        if (mission.Row.intervalRewards is { Count: > 0 } rewards)
            _missionRewardIcon.Set(rewards[0]);
        _missionStateLabel.SetTextWithId(mission.IsSuccess ? MISSION_SUCCESS_KEY : MISSION_PROCESSING_KEY);
        RefreshStatusObject(mission.IsRewarded ? eMissionStatus.RewardComplete : mission.CanClaim ? eMissionStatus.MissionSuccess
            : mission.Row.MissionCompensation == 0 ? eMissionStatus.Achievement : mission.Progress > 0 ? eMissionStatus.InProgress : eMissionStatus.NotInProgress);
    }

    public void OnClickMissionReward() => _onClickReward?.Invoke(_missionOrder);

    void RefreshStatusObject(eMissionStatus status)
    {
        foreach (var (node, index) in _missionStatusObject.Select((node, index) => (node, index)))
            node.active = index == (int)status;
    }
}
