namespace Game.Features.Missions.Targets;

/// <summary>The way to a group of missions, and how much of it is done.</summary>
public sealed class UITargetMissionTabListItem : SceneComponent
{
    enum eTabState { UnLock_Selected, UnLock_UnSelected, Lock_Selected, Lock_UnSelected }

    /// <summary>Colours by state; a closed group has no share.</summary>
    static readonly string[] _stringNames =
    [
        "Popup_TargetMission_TabButton_UnlockName_ActiveColor", "Popup_TargetMission_TabButton_UnlockName_InActiveColor",
        "Popup_TargetMission_TabButton_lockedName_ActiveColor", "Popup_TargetMission_TabButton_lockedName_InActiveColor",
    ];

    const string TARGETMISSIONTOAST_MISSIONGROUPUNLOCKCONDITION = "TargetMissionToast_MissionGroupUnlockCondition";

    static readonly string[] _stringProgresses =
        ["Popup_TargetMission_TabButton_UnlockProgressValue_ActiveColor", "Popup_TargetMission_TabButton_UnlockProgressValue_InActiveColor"];

    TargetMissiondataGroupNode? _node;
    Action<int>? _onClicked;
    eTabState _state;

    public UILabel _tabName = null!, _progress = null!;
    public SceneObject _selected = null!, _selectedLocked = null!, _noticeIcon = null!, _lockIcon = null!;

    public void Set(TargetMissiondataGroupNode? node, int selectedIndex, Action<int> onClicked)
    {
        (_node, _onClicked) = (node, onClicked);
        if (node == null)
            return;

        var (isSelected, isUnLocked, isNotice) = (node.MissionGroupID == selectedIndex, node.IS_UNLOCKED, node.IsShowNotificationIcon());
        _state = (isUnLocked, isSelected) switch
        {
            (true, true) => eTabState.UnLock_Selected,
            (true, false) => eTabState.UnLock_UnSelected,
            (false, true) => eTabState.Lock_Selected,
            _ => eTabState.Lock_UnSelected,
        };
        (_selected.active, _selectedLocked.active) = (_state == eTabState.UnLock_Selected, _state == eTabState.Lock_Selected);
        (_noticeIcon.active, _lockIcon.active, _progress.sceneObject.active) = (isNotice, !isUnLocked, isUnLocked);
        _tabName.SetTextWithId(_stringNames[(int)_state], StringTable.Instance.GetItem(node.GroupNameString));
        if (isUnLocked)
            _progress.SetTextWithId(_stringProgresses[(int)_state], (int)(node.GetProgress() * 100));
    }

    public static string WhatOpens(TargetMissiondataGroupNode node) =>
        StringTable.Instance.Format(TARGETMISSIONTOAST_MISSIONGROUPUNLOCKCONDITION, StringTable.Instance.GetItem(node.GroupUnlockString)) ?? "";

    /// <summary>Whoever looks into a closed group reads what opens it.</summary>
    public void OnClick()
    {
        if (_node is not { } node || _state is eTabState.UnLock_Selected or eTabState.Lock_Selected)
            return;
        if (!node.IS_UNLOCKED)
            Toast.Create(WhatOpens(node), Toast.eBgColorType.Gray).Show();
        _onClicked?.Invoke(node.MissionGroupID);
    }
}
