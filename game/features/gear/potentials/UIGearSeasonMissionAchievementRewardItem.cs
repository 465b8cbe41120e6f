namespace Game.Features.Gear.Potentials;

/// <summary>What a number of missions pays together.</summary>
public sealed class UIGearSeasonMissionAchievementRewardItem : SceneComponent
{
    const string ACHIEVEMENT_STATUS_KEY = "Popup_SeasonMission_Achievement_Condition";

    Action<int>? _onClickReward;
    int _achievementOrder;

    public UILabelHelper _conditionLabel = null!;
    public UICommonRewardIcon_ScrollListItem _commonRewardIcon = null!;
    public SceneObject _canRewardObject = null!, _isRewardedObject = null!;

    /// <summary>Plays when the player takes it.</summary>
    public SceneObject _rewardEffectObject = null!;

    /// <summary>Hidden for none.</summary>
    public void Refresh(GearSeasonMissionGroup group, GearSeasonMissionGroup.AchievementTableInfo? step, Action<int> onClickReward)
    {
        (_achievementOrder, _onClickReward, sceneObject.active) = (step?.Order ?? 0, onClickReward, step != null);
        if (step == null)
            return;

        _conditionLabel.SetTextWithId(ACHIEVEMENT_STATUS_KEY, [step.Reward_Achievement_Count]);
        if (group.GetAchievedCountRewardData(_achievementOrder)?.Rewards is { Count: > 0 } things)
            _commonRewardIcon.SetAll(things);
        (_canRewardObject.active, _isRewardedObject.active) = (group.HasAchievementRewardClaim(_achievementOrder), group.GetAchievedCountRewardData(_achievementOrder)?.rewarded == true);
    }

    public void OnClickItem()
    {
        (_rewardEffectObject.active, _rewardEffectObject.active) = (false, _canRewardObject.active);
        _onClickReward?.Invoke(_achievementOrder);
    }

    /// <summary>What can be taken is taken by a click on its picture, too; else that tells more of it.</summary>
    protected override void Created() => _commonRewardIcon.OnClick_SelectEvent = _ =>
    {
        if (!_canRewardObject.active)
            return false;
        OnClickItem();
        return true;
    };
}
