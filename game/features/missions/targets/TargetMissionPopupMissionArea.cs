namespace Game.Features.Missions.Targets;

/// <summary>The missions of one group. One that is still closed can be looked at.</summary>
public sealed class TargetMissionPopupMissionArea : SceneComponent
{
    UITargetMissionPopup _owner = null!;
    List<TargetMissiondataNode> _nodeList = [];

    /// <summary>Nothing counts any more; rewards can still be taken.</summary>
    bool _isTimeOver;

    /// <summary>How many rewards were taken, or what opens the group.</summary>
    public UILabel _state = null!;
    public UIRecyclingScrollView _curScrollView = null!;

    public void Set(UITargetMissionPopup owner, TargetMissionViewModel viewModel, TargetMissiondataGroupNode group)
    {
        (_owner, _nodeList, _isTimeOver) = (owner, group.MissionList, viewModel.IsTimeOver);
        _state.text = group.IS_UNLOCKED ? StringTable.Instance.Format("Missions_Done", _nodeList.Count(mission => mission.IS_REWARED_BENEFIT), _nodeList.Count) ?? ""
            : UITargetMissionTabListItem.WhatOpens(group);
        _curScrollView.Initialization(_nodeList.Count, OnScrollMission);

        // The mission whose reward was just taken stays in sight.
        var focused = _nodeList.FindIndex(mission => mission.MissionListID == TargetMissionManager.Instance.FOCUSED_MISSION_ID);
        TargetMissionManager.Instance.FOCUSED_MISSION_ID = null;
        if (focused > 0)
            _curScrollView.MoveTo(focused);
    }

    void OnScrollMission(UIRecyclingListItem item, int index) =>
        item.GetComponent<UITargetMissionListItem>()?.Set(_nodeList.ElementAtOrDefault(index), _isTimeOver, _owner.OnClickShortCut);
}
