namespace Game.Features.Gear.Potentials;

/// <summary>The missions of a set, and along a bar the rewards for so many of them, each where the bar will be for it.</summary>
public sealed class UIGearSeasonMission_AchievementRewardMode : SceneComponent
{
    GearSeasonMissionGroup _missionGroup = null!;
    Action<int>? _onClickMissionReward, _onClickAchievementReward;

    public UILabel _gearPotentialPowerGroup = null!;
    public UIGearListItem[] _gearItemGrid = [];
    public UIRecyclingScrollView _missionScrollView = null!;
    public UILabelHelper _missionProgressLabel = null!;
    public ProgressBar _missionProgressSlider = null!;
    public UIGearSeasonMissionAchievementRewardItem[] _achievementRewardItems = [];

    /// <summary>The length of the bar.</summary>
    public float _rewardItemGridTotalWidth;

    /// <param name="onClickMissionReward">Gets the order of the mission; the other that of the step.</param>
    public void Init(GearSeasonMissionGroup group, Action<int> onClickMissionReward, Action<int> onClickAchievementReward)
    {
        (_missionGroup, _onClickMissionReward, _onClickAchievementReward) = (group, onClickMissionReward, onClickAchievementReward);
        var gears = GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupData(group.GearPotentialPowerGroupID);
        _gearPotentialPowerGroup.SetTextWithId(gears?.GearPotentialPowerGroupString ?? "");
        UIGearPotentialListItem.CreateGearListItems(_gearItemGrid, gears, isSeasonSetOn: true, tile => UIPopupShortcut.ShowGearDetailPopup(tile.currentGearItemData));
        _missionScrollView.Initialization(group.MissionCount, OnScrollMissionView);
        Refresh();
    }

    public void Refresh()
    {
        _missionScrollView.RefreshAll();
        _missionProgressLabel.DoRefresh([_missionGroup.CurrentSuccessedMissionCount, _missionGroup.MissionCount]);
        _missionProgressSlider.value = _missionGroup.AchievementCompleteRate;
        var (bar, steps) = (_missionProgressSlider.transform.localPosition, Math.Max(1f, _missionGroup.MaxAchievementTargetValue));
        for (var i = 0; i < _achievementRewardItems.Length; i++)
        {
            var step = _missionGroup.GetAchievementTableInfoSequence(i);
            _achievementRewardItems[i].Refresh(_missionGroup, step, _onClickAchievementReward!);
            if (step != null)
                _achievementRewardItems[i].transform.localPosition = bar with { X = bar.X + (_rewardItemGridTotalWidth * ((step.Reward_Achievement_Count / steps) - 0.5f)) };
        }
    }

    void OnScrollMissionView(UIRecyclingListItem entry, int index)
    {
        if (_missionGroup.GetMissionTableInfoSequence(index) is { } mission)
            entry.GetComponent<UIGearSeasonMissionListItem>()?.Refresh(_missionGroup, mission, _onClickMissionReward!);
    }
}
