using System.Numerics;

namespace Game.Features.Missions.Trophies;

/// <summary>An achievement of a trophy: how far it is, what it pays, and the way to where it is earned.</summary>
public sealed class UITrophyCaseAchvListItem : SceneComponent
{
    const string MISSION_PROGRESS_FORMAT = "Popup_MissionGuide_MissionList_Progress_Color";
    const string NOT_IN_PROGRESS_ABLE = "Popup_MissionGuide_NotInProgress_Able", NOT_IN_PROGRESS_UNABLE = "Popup_MissionGuide_NotInProgress_Unable";

    Goal? _goal;
    Action<Goal>? _onReward;

    /// <summary>Where the player works at it; 0 for nowhere.</summary>
    int _destinationTractionID;

    public UILabel _desc = null!, _progress = null!;
    public UISlider _slider = null!;
    public UICommonRewardIcon_RecyclingScrollListItem reward = null!;

    /// <summary>Takes the reward; leads there; it was taken.</summary>
    public SceneObject _rewardBtn = null!, _shortcutBtn = null!, _complate = null!;
    public UILabel _shortCutLabel = null!;

    /// <summary>The way is open, or something else must be reached first.</summary>
    public Color _ableColor, _disableColor;

    static DestinationTractionDataManager Ways => DestinationTractionDataManager.instance;

    public void Init(Goal goal, Action<Goal> OnReward)
    {
        (_goal, _onReward, _destinationTractionID) = (goal, OnReward, goal.Way);
        InitAchievementInfos(goal);
        reward.sceneObject.active = goal.Rewards.Count > 0;
        if (goal.Rewards.Count > 0)
            reward.SetAll(goal.Rewards);
    }

    public void OnRewardClick()
    {
        if (_goal != null)
            _onReward?.Invoke(_goal);
    }

    public void OnClickShortCut()
    {
        if (!Ways.CheckDestinationVaildation(_destinationTractionID, isShowToastMessage: true))
            return;

        UIPopupManager.instance.CloseAllPopup();
        Ways.DoGuide(_destinationTractionID);
    }

    void InitAchievementInfos(Goal goal)
    {
        _desc.text = goal.Text;
        _progress.text = StringTable.Instance.Format(MISSION_PROGRESS_FORMAT, goal.Count, goal.Target) ?? "";
        _slider.value = goal.Share;
        (_rewardBtn.active, _complate.active) = (goal.IsReady, goal.IsTaken);
        _shortcutBtn.active = goal is { IsReady: false, IsTaken: false } && Ways.CheckShortCutEnable(_destinationTractionID);
        var isOpen = Ways.CheckDestinationVaildation(_destinationTractionID, isShowToastMessage: false);
        _shortCutLabel.SetTextWithId(isOpen ? NOT_IN_PROGRESS_ABLE : NOT_IN_PROGRESS_UNABLE);
        _shortCutLabel.color = isOpen ? _ableColor : _disableColor;
    }
}
