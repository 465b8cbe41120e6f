namespace Game.Features.Missions.Targets;

public sealed class UITargetMissionListItem : SceneComponent
{
    enum eState { Locked, Complete, Progress, Ended }

    static readonly Color _lockedColor = new(0.5f, 0.5f, 0.5f, 1);

    TargetMissiondataNode? _node;
    Action<int>? _onClickShortCut;

    public UISprite _image = null!;

    /// <summary>Who asks for it.</summary>
    public UILabel _grade = null!;
    public UILabel _desc = null!, _progressLabel = null!;
    public UISlider _progressSlider = null!;

    /// <summary>Grey while the group is closed.</summary>
    public Widget[] _lockedLabels = [];

    /// <summary>One for each state: closed, done, to do, over. Rewards can be taken after that, too.</summary>
    public SceneObject[] _stateObjects = [];
    public UITargetMissionListItemRewards _rewards = null!;

    public void Set(TargetMissiondataNode? node, bool isTimeOver, Action<int> onClickShortCut)
    {
        (_node, _onClickShortCut) = (node, onClickShortCut);
        if (node == null)
            return;

        var state = !node.IsOpen ? eState.Locked : isTimeOver ? eState.Ended : node.IsFinished() ? eState.Complete : eState.Progress;
        for (var i = 0; i < _stateObjects.Length; i++)
            _stateObjects[i].active = i == (int)state && (state != eState.Progress || node.Set_DestinationTractionID > 0);
        _image.SetSprite(node.ProviderImage);
        _grade.SetTextWithId(node.ProviderString);
        foreach (var widget in _lockedLabels)
            widget.color = state == eState.Locked ? _lockedColor : Color.Hex("13201B");
        _desc.text = node.Description;
        _progressLabel.text = $"{node.CUR_PROGRESS}/{node.MAX_PROGRESS}";
        _progressSlider.value = node.CUR_PROGRESS / (float)Math.Max(1, node.MAX_PROGRESS);
        _rewards.Set(node);
    }

    public void OnClickShortCut()
    {
        if (_node is { } node)
            _onClickShortCut?.Invoke(node.Set_DestinationTractionID);
    }
}
