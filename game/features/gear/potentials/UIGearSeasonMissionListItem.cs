namespace Game.Features.Gear.Potentials;

/// <summary>A mission, how far it is, and what it pays.</summary>
public sealed class UIGearSeasonMissionListItem : SceneComponent
{
    /// <summary>What stands at the end of the row.</summary>
    enum eMissionStatus
    {
        Achievement = 0, NotInProgress, InProgress, MissionSuccess, RewardComplete,
    }

    const string MISSION_PROCESSING_LABEL_KEY = "Popup_SeasonMission_MissionList_Progress";

    Action<GearSeasonMissionGroup.MissionTableInfo>? _onClickReward;
    GearSeasonMissionGroup.MissionTableInfo _mission = null!;

    public UILabel _missionDescriptionLabel = null!;
    public UILabelHelper _progressLabel = null!;
    public ProgressBar _progressSlider = null!;
    public UICommonRewardIcon_RecyclingScrollListItem _missionRewardIcon = null!;

    /// <summary>By <see cref="eMissionStatus"/>.</summary>
    public SceneObject[] _missionStatusObject = [];

    public void Refresh(GearSeasonMissionGroup.MissionTableInfo mission, Action<GearSeasonMissionGroup.MissionTableInfo> onClickMissionReward)
    {
        (_mission, _onClickReward) = (mission, onClickMissionReward);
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

    public void OnClickMissionReward() => _onClickReward?.Invoke(_mission);

    void RefreshStatusObject(eMissionStatus status)
    {
        for (var i = 0; i < _missionStatusObject.Length; i++)
            _missionStatusObject[i].active = i == (int)status;
    }
}
