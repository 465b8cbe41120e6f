namespace Game.Features.Houses.Regular;

/// <summary>The words of a mission, beside the servant who asks for it or without one.</summary>
public sealed class MissionDescItem
{
    public SceneObject parent = null!;
    public UILabel missionDesc = null!, missionProgress = null!;
    public UISlider missionRate = null!;
}

/// <summary>A mission of the household, with the servant who asks for it.</summary>
public sealed class UISuperRichRegularMissionListItem : SceneComponent
{
    int _id;
    bool _hasShortCut;
    Action<int>? _onClickShortcut, _onClickRequestReward;

    public UISprite _imageSprite = null!;
    public SceneObject _rarityObject = null!;
    public UILabel _rarityLabel = null!;
    public MissionDescItem _missionDescItemWithStaff = new(), _missionDescItemWithoutStaff = new();
    public UICommonRewardIcon_RecyclingScrollListItem _rewardIcon = null!;
    public SceneObject _shorcutObj = null!, _canRewardObj = null!, _completeObj = null!;

    /// <summary>It pays more now, and the amount has a colour of its own.</summary>
    public SceneObject _eventObj = null!;
    public UILabel _rewardCountLabel = null!;
    public Color _normalRewardColor, _eventRewardColor;

    /// <param name="rarity">Empty for none.</param>
    /// <param name="progressValue">0 to 1.</param>
    /// <param name="sprite">The servant; empty for nobody.</param>
    public void Init(int id, eMissionProgressState state, string rarity, string desc, string progress, int rewardId, bool hasShortcut, float progressValue, string sprite,
        bool isProcessEvent, Action<int> onClickShorCut, Action<int> onClickRequestReward)
    {
        _id = id;
        _hasShortCut = hasShortcut;
        _onClickShortcut = onClickShorCut;
        _onClickRequestReward = onClickRequestReward;
        _imageSprite.sceneObject.active = sprite.Length > 0;
        _imageSprite.SetSprite(sprite);
        (_rarityObject.active, _rarityLabel.text) = (rarity.Length > 0, rarity);

        var words = sprite.Length > 0 ? _missionDescItemWithStaff : _missionDescItemWithoutStaff;
        (_missionDescItemWithStaff.parent.active, _missionDescItemWithoutStaff.parent.active) = (sprite.Length > 0, sprite.Length == 0);
        (words.missionDesc.text, words.missionProgress.text, words.missionRate.value) = (desc, progress, progressValue);
        _rewardIcon.SetPackage(rewardId);
        _rewardCountLabel.color = isProcessEvent ? _eventRewardColor : _normalRewardColor;
        _eventObj.active = isProcessEvent && state != eMissionProgressState.Complete;
        SetStatusObject(state);
    }

    public void OnClickShortcut() => _onClickShortcut?.Invoke(_id);

    /// <summary>Nobody takes it twice while the server thinks.</summary>
    public void OnClickReward()
    {
        SetStatusObject(eMissionProgressState.Complete);
        _onClickRequestReward?.Invoke(_id);
    }

    /// <summary>Not all of them have a place where they can be done.</summary>
    void SetStatusObject(eMissionProgressState state) => (_shorcutObj.active, _canRewardObj.active, _completeObj.active) =
        (state == eMissionProgressState.Shortcut && _hasShortCut, state == eMissionProgressState.CanReward, state == eMissionProgressState.Complete);
}

/// <summary>What its button offers.</summary>
public enum eMissionProgressState
{
    Shortcut,
    CanReward,
    Complete,
}
