using System.Numerics;

namespace Game.Features.Missions.Trophies;

/// <summary>An achievement of a trophy: how far it is, what it pays, and the way to where it is earned.</summary>
public sealed class UITrophyCaseAchvListItem : SceneComponent
{
    Goal? _goal;
    Action<Goal>? _onReward;

    public UILabel _desc = null!, _progress = null!;
    public UISlider _slider = null!;
    public UICommonRewardIcon_RecyclingScrollListItem reward = null!;

    /// <summary>Takes the reward; leads there; it was taken.</summary>
    public SceneObject _rewardBtn = null!, _shortcutBtn = null!, _complate = null!;

    public void Init(Goal goal, Action<Goal> OnReward)
    {
        (_goal, _onReward) = (goal, OnReward);
        _desc.text = goal.Text;
        _progress.text = StringTable.Instance.Format("Common_ShortAchievementRate", goal.Count, goal.Target) ?? "";
        _slider.value = goal.Share;
        (_rewardBtn.active, _complate.active, _shortcutBtn.active) = (goal.IsReady, goal.IsTaken, goal is { IsReady: false, IsTaken: false, Way: > 0 });
        reward.sceneObject.active = goal.Rewards.Count > 0;
        if (goal.Rewards is [var first, ..])
            reward.Set(first);
    }

    public void OnRewardClick()
    {
        if (_goal != null)
            _onReward?.Invoke(_goal);
    }

    public void OnClickShortCut()
    {
        if (_goal is not { Way: > 0 and var way })
            return;

        UIPopupManager.instance.CloseAllPopup();
        DestinationTractionDataManager.instance.DoGuide(way);
    }
}
