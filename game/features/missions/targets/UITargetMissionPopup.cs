namespace Game.Features.Missions.Targets;

/// <summary>The missions of a target, a page for each group. A group that is still closed can be looked at. A pass pays each mission a second time.</summary>
public sealed class UITargetMissionPopup : UIPopupActivity
{
    public const string NAME = "TargetMissionPopup";

    /// <summary>The list to show; without one, the one that the player works at.</summary>
    public static readonly IntentKey<int> INTENT_KEY_MISSION_ID = new("Mission_ID");
    public static readonly IntentKey<int> INTENT_KEY_SELECT_TAB = new("SELECT_TAB");

    TargetMissionViewModel? _viewModel;

    /// <summary>The group that shows.</summary>
    int _selectedTabIndex;

    public UILabel _title = null!, _state = null!;

    /// <summary>Until then missions can be done, and afterwards until then rewards be taken.</summary>
    public UIRemainTime _remainMissionTime = null!, _remainCloseTime = null!;
    public UIRecyclingScrollView _tabScrollView = null!, _missionScrollView = null!;

    /// <summary>Leads to the pass, and what stands there once it is bought.</summary>
    public SceneObject _purchaseButton = null!, _purchasedObject = null!;

    TargetMissiondataGroupNode? Selected => _viewModel?.MissionGroupList.Find(group => group.MissionGroupID == _selectedTabIndex);

    public override void OnCreate(Intent it)
    {
        _viewModel = it.Contains(INTENT_KEY_MISSION_ID) ? TargetMissionManager.Instance.GetMission(it.Get(INTENT_KEY_MISSION_ID)) : TargetMissionManager.Instance.Current;
        if (_viewModel is not { MissionGroupList: [var first, ..] groups } model)
        {
            _viewModel = null;
            return;
        }

        // Where a reward waits, else where something is left to do.
        var best = groups.Find(group => group.IsShowNotificationIcon()) ?? groups.Find(group => group.IS_UNLOCKED && group.GetProgress() < 1) ?? first;
        _selectedTabIndex = groups.Exists(group => group.MissionGroupID == it.Get(INTENT_KEY_SELECT_TAB)) ? it.Get(INTENT_KEY_SELECT_TAB) : best.MissionGroupID;
        _title.SetTextWithId(model.TargetMissionNameString);
        _remainMissionTime.Finished += OnRefresh;
        _remainCloseTime.Finished += OnListEnded;
        OnRefresh();
        OutGameEventBusManager.Instance.AddEventSubscribe(eOutGameEvent.Popup_OpenClose, OnOtherPopup);
    }

    /// <summary>The target is over.</summary>
    public override void OnCreateCompleted()
    {
        if (_viewModel == null)
            OnCancel();
    }

    public override void OnClose()
    {
        OutGameEventBusManager.Instance.RemoveEventSubscribe(eOutGameEvent.Popup_OpenClose, OnOtherPopup);
        NotificationManager.instance.RefreshNotificationIconsAll();
        AlarmSequenceManager.instance.RefreshUI(false);
    }

    public override void OnRefresh()
    {
        if (_viewModel is not { } model || Selected is not { } group)
            return;

        SetTimer(model);
        (_purchaseButton.active, _purchasedObject.active) = (model is { HasPass: true, IS_PURCHASED: false }, model.IS_PURCHASED);
        _state.text = group.IS_UNLOCKED ? StringTable.Instance.Format("Missions_Done", group.MissionList.Count(mission => mission.IS_REWARED_BENEFIT), group.MissionList.Count) ?? ""
            : UITargetMissionTabListItem.WhatOpens(group);
        _tabScrollView.Initialization(model.MissionGroupList.Count, (item, index) =>
            item.GetComponent<UITargetMissionTabListItem>()?.Set(model.MissionGroupList.ElementAtOrDefault(index), _selectedTabIndex, SelectTab));
        _missionScrollView.Initialization(group.MissionList.Count, (item, index) =>
            item.GetComponent<UITargetMissionListItem>()?.Set(group.MissionList.ElementAtOrDefault(index), model.IsTimeOver, OnClickShortCut));

        var focused = group.MissionList.FindIndex(mission => mission.MissionListID == TargetMissionManager.Instance.FOCUSED_MISSION_ID);
        TargetMissionManager.Instance.FOCUSED_MISSION_ID = null;
        if (focused > 0)
            _missionScrollView.MoveTo(focused);
    }

    public void OnClickPurchaseButton()
    {
        if (_viewModel is { IS_PURCHASED: false } model)
            UITargetMissionPassBuyPopup.Show(model.TargetMissionID);
    }

    void SelectTab(int groupId)
    {
        _selectedTabIndex = groupId;
        OnRefresh();
    }

    /// <summary>Leads to where a mission can be done.</summary>
    void OnClickShortCut(int way)
    {
        if (!DestinationTractionDataManager.instance.CheckDestinationVaildation(way, isShowToastMessage: true))
            return;
        OnCancel();
        DestinationTractionDataManager.instance.DoGuide(way);
    }

    void SetTimer(TargetMissionViewModel model)
    {
        (_remainMissionTime.sceneObject.active, _remainCloseTime.sceneObject.active) = (!model.IsTimeOver, model.IsTimeOver);
        if (model.IsTimeOver)
            _remainCloseTime.Set(model.OperatingTime);
        else
            _remainMissionTime.Set(model.MissionAchievableTime);
    }

    /// <summary>What was bought or read there may count here.</summary>
    void OnOtherPopup(object[] prms)
    {
        if (prms is [false, var name] && !NAME.Equals(name) && !isGone)
            OnRefresh();
    }

    /// <summary>Nothing can be taken any more.</summary>
    void OnListEnded() => UIPopupUtil.ShowCommonPopupWithStringID("Popup_TargetMissionEnd_Title", "Popup_TargetMissionEnd_Desc", isOK: true, () =>
    {
        if (!isGone)
            OnCancel();
    });
}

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

        _state = (node.IS_UNLOCKED, node.MissionGroupID == selectedIndex) switch
        {
            (true, true) => eTabState.UnLock_Selected,
            (true, false) => eTabState.UnLock_UnSelected,
            (false, true) => eTabState.Lock_Selected,
            _ => eTabState.Lock_UnSelected,
        };
        (_selected.active, _selectedLocked.active) = (_state == eTabState.UnLock_Selected, _state == eTabState.Lock_Selected);
        (_noticeIcon.active, _lockIcon.active, _progress.sceneObject.active) = (node.IsShowNotificationIcon(), !node.IS_UNLOCKED, node.IS_UNLOCKED);
        _tabName.SetTextWithId(_stringNames[(int)_state], StringTable.Instance.GetItem(node.GroupNameString));
        if (node.IS_UNLOCKED)
            _progress.SetTextWithId(_stringProgresses[(int)_state], (int)(node.GetProgress() * 100));
    }

    public static string WhatOpens(TargetMissiondataGroupNode node) =>
        StringTable.Instance.Format("TargetMissionToast_MissionGroupUnlockCondition", StringTable.Instance.GetItem(node.GroupUnlockString)) ?? "";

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

/// <summary>One of the missions.</summary>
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

    /// <summary>One for each state: closed, done, to do, too late.</summary>
    public SceneObject[] _stateObjects = [];
    public UITargetMissionListItemRewards _rewards = null!;

    public void Set(TargetMissiondataNode? node, bool isTimeOver, Action<int> onClickShortCut)
    {
        (_node, _onClickShortCut) = (node, onClickShortCut);
        if (node == null)
            return;

        var state = !node.IsOpen ? eState.Locked : node.IsFinished() ? eState.Complete : isTimeOver ? eState.Ended : eState.Progress;
        for (var i = 0; i < _stateObjects.Length; i++)
            _stateObjects[i].active = i == (int)state && (state != eState.Progress || node.Set_DestinationTractionID > 0);
        _image.SetSprite(node.ProviderImage);
        _grade.SetTextWithId(node.ProviderString);
        _image.color = _grade.color = _desc.color = state == eState.Locked ? _lockedColor : Color.Hex("13201B");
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

/// <summary>What a mission pays, and what it pays whoever has the pass.</summary>
public sealed class UITargetMissionListItemRewards : SceneComponent
{
    TargetMissiondataNode? _node;

    public UICommonRewardIcon _rewardNormal = null!, _rewardPass = null!;

    /// <summary>Over a reward: it can be taken; it was taken; it needs the pass.</summary>
    public SceneObject[] _overlayNormal = [], _overlayPass = [];
    public SceneObject _objectPass = null!;

    public void Set(TargetMissiondataNode node)
    {
        _node = node;
        _rewardNormal.SetPackage(node.Set_PackageID_Benefit);
        Cover(_overlayNormal, node.CanNormalReward(), node.IS_REWARED_BENEFIT, isLocked: false);
        _objectPass.active = node.IsShowAddBenefit();
        if (!node.IsShowAddBenefit())
            return;
        _rewardPass.SetPackage(node.Set_PackageID_AddBenefit);
        Cover(_overlayPass, node.CanPassReward(), node.IS_REWARED_ADD_BENEFIT, !node.HasPass);
    }

    /// <summary>Takes it, or tells what it is.</summary>
    public void OnClickRewardBenefit()
    {
        if (_node is { } node && node.CanNormalReward())
            TargetMissionManager.Instance.SendPublicTargetMissionBenefit(node.MissionListID);
        else if (_node != null)
            Explain(_node.Set_PackageID_Benefit);
    }

    public void OnClickRewardAddBenefit()
    {
        if (_node is { } node && node.CanPassReward())
            TargetMissionManager.Instance.SendPublicTargetMissionAddBenefit(node.MissionListID);
        else if (_node != null)
            Explain(_node.Set_PackageID_AddBenefit);
    }

    static void Cover(SceneObject[] overlays, bool canTake, bool isTaken, bool isLocked) => (overlays[0].active, overlays[1].active, overlays[2].active) = (canTake, isTaken, isLocked);

    static void Explain(int package)
    {
        if (RewardTable.Instance.GetPackageItem(package) is [var reward, ..])
            UIPopupShortcut.ShowProductDetailInfoPopup(reward.TYPE, reward.ID);
    }
}
