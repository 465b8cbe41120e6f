namespace Game.Features.Gear.Potentials;

/// <summary>What a season asks for one set: its missions, and rewards for so many of them.</summary>
public sealed class UIGearSeasonMissionPopup : UIPopupActivity
{
    public const string NAME = "GearSeasonMissionPopup";
    public static readonly IntentKey<GearPotentialPowerSeasonData> GEAR_SEASON_KEY = new();
    public static readonly IntentKey<GearSeasonMissionGroup> MISSION_GROUP_KEY = new();

    GearSeasonMissionGroup _missionGroup = null!;

    public UILabel _set = null!;
    public UIRemainTime _remainTime = null!;
    public UILabelHelper _missionProgressLabel = null!;
    public ProgressBar _missionProgressSlider = null!;
    public UIGearSeasonMissionAchievementRewardItem[] _achievementRewardItems = [];
    public UIRecyclingScrollView _missionScrollView = null!;

    public override void OnCreate(Intent it)
    {
        if (it.Get(MISSION_GROUP_KEY) is not { } group)
        {
            OnCancel();
            return;
        }

        _missionGroup = group;
        _set.SetTextWithId(GearPotentialPowerGroupTable.Instance.Get(group.GearPotentialPowerGroupID)?.GearPotentialPowerGroupString ?? "");
        if (it.Get(GEAR_SEASON_KEY) is { } season)
            _remainTime.Set(season.EndDate);
        _missionScrollView.Initialization(group.Missions.Count, (entry, index) =>
            entry.GetComponent<UIGearSeasonMissionListItem>()?.Show(group.Missions[index], OnClickMissionReward));
        Refresh();
        NotificationManager.GearPotentialSeason.Reset(group.GearSeasonMissionGroupID);
    }

    public override void OnClose()
    {
    }

    void Refresh()
    {
        _missionScrollView.RefreshAll();
        _missionProgressLabel.DoRefresh([_missionGroup.CurrentSuccessedMissionCount, _missionGroup.Missions.Count]);
        _missionProgressSlider.value = _missionGroup.AchievementCompleteRate;
        for (var i = 0; i < _achievementRewardItems.Length; i++)
            _achievementRewardItems[i].Show(_missionGroup, _missionGroup.Steps.ElementAtOrDefault(i), OnClickAchievementReward);
    }

    void OnClickMissionReward(GearSeasonMissionGroup.Mission mission)
    {
        if (mission.CanClaim)
            GearPotentialSeasonService.RequestMissionReward(_missionGroup.GearSeasonMissionGroupID, mission.Row.Order, AfterClaim);
    }

    void OnClickAchievementReward(GearSeasonMissionGroup.Step step)
    {
        if (_missionGroup.CanClaim(step))
            GearPotentialSeasonService.RequestAchievementReward(_missionGroup.GearSeasonMissionGroupID, step.Row.Order, AfterClaim);
    }

    void AfterClaim()
    {
        "Toast_GearPotentialPowerMain_Season_RewardClaimed".ShowToast();
        if (!isGone)
            Refresh();
    }
}

/// <summary>A mission, how far it is, and what it pays.</summary>
public sealed class UIGearSeasonMissionListItem : SceneComponent
{
    Action<GearSeasonMissionGroup.Mission>? _onClickReward;
    GearSeasonMissionGroup.Mission _mission = null!;

    public UILabel _missionDescriptionLabel = null!;
    public UILabelHelper _progressLabel = null!;
    public ProgressBar _progressSlider = null!;
    public UICommonRewardIcon_RecyclingScrollListItem _missionRewardIcon = null!;
    public SceneObject _rewardButtonObject = null!, _rewardedLabelObject = null!;

    public void Show(GearSeasonMissionGroup.Mission mission, Action<GearSeasonMissionGroup.Mission> onClickReward)
    {
        (_mission, _onClickReward) = (mission, onClickReward);
        var target = mission.Row.SeasonMissionTargetValue;
        sceneObject.name = $"Mission{mission.Row.Order}";
        _missionDescriptionLabel.text = mission.GetMissionText();
        _progressLabel.DoRefresh([Math.Min(mission.Progress, target), target]);
        _progressSlider.value = Math.Min(1, mission.Progress / (float)target);
        _missionRewardIcon.sceneObject.active = mission.Row.intervalRewards is { Count: > 0 };
        if (mission.Row.intervalRewards is { Count: > 0 } rewards)
            _missionRewardIcon.Set(rewards[0]);
        (_rewardButtonObject.active, _rewardedLabelObject.active) = (mission.CanClaim, mission.IsRewarded);
    }

    public void OnClickMissionReward() => _onClickReward?.Invoke(_mission);
}

/// <summary>What a number of missions pays together.</summary>
public sealed class UIGearSeasonMissionAchievementRewardItem : SceneComponent
{
    Action<GearSeasonMissionGroup.Step>? _onClickReward;
    GearSeasonMissionGroup.Step? _step;

    public UILabelHelper _conditionLabel = null!;
    public UICommonRewardIcon_RecyclingScrollListItem _commonRewardIcon = null!;
    public SceneObject _canRewardObject = null!, _isRewardedObject = null!;

    /// <summary>Hidden for none.</summary>
    public void Show(GearSeasonMissionGroup group, GearSeasonMissionGroup.Step? step, Action<GearSeasonMissionGroup.Step> onClickReward)
    {
        (_step, _onClickReward) = (step, onClickReward);
        sceneObject.active = step != null;
        if (step == null)
            return;

        _conditionLabel.DoRefresh([step.Row.Reward_Achievement_Count]);
        if (step.Row.intervalRewards is { Count: > 0 } rewards)
            _commonRewardIcon.Set(rewards[0]);
        (_canRewardObject.active, _isRewardedObject.active) = (group.CanClaim(step), step.IsRewarded);
    }

    public void OnClickItem() => _onClickReward?.Invoke(_step!);
}
