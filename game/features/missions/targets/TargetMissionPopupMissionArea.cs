namespace Game.Features.Missions.Targets;

/// <summary>The missions of one group. One that is still closed can be looked at.</summary>
public sealed class TargetMissionPopupMissionArea : SceneComponent
{
    /// <summary>How many rewards were taken, or what opens the group.</summary>
    public UILabel _state = null!;
    public UIRecyclingScrollView _curScrollView = null!;

    public void Set(UITargetMissionPopup owner, TargetMissionViewModel viewModel, TargetMissiondataGroupNode group)
    {
        var nodeList = group.MissionList;
        _state.text = group.IS_UNLOCKED ? StringTable.Instance.Format("Missions_Done", nodeList.Count(mission => mission.IS_REWARED_BENEFIT), nodeList.Count) ?? ""
            : UITargetMissionTabListItem.WhatOpens(group);
        _curScrollView.Initialization(nodeList.Count, (item, index) =>
            item.GetComponent<UITargetMissionListItem>()?.Set(nodeList.ElementAtOrDefault(index), viewModel.IsTimeOver, owner.OnClickShortCut));

        // The mission whose reward was just taken stays in sight.
        var focused = nodeList.FindIndex(mission => mission.MissionListID == TargetMissionManager.Instance.FOCUSED_MISSION_ID);
        TargetMissionManager.Instance.FOCUSED_MISSION_ID = null;
        if (focused > 0)
            _curScrollView.MoveTo(focused);
    }
}
