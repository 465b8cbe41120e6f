namespace Game.Features.Missions.Targets;

/// <summary>The missions of a target, a page for each group. A group that is still closed can be looked at. A pass pays each mission a second time.</summary>
public sealed class UITargetMissionPopup : UIPopupActivity
{
    public const string NAME = "TargetMissionPopup";

    /// <summary>The list to show; without one, the one that the player works at.</summary>
    public static readonly IntentKey<int> INTENT_KEY_MISSION_ID = new("Mission_ID");
    public static readonly IntentKey<int> INTENT_KEY_SELECT_TAB = new("SELECT_TAB");

    const string POPUP_TARGETMISSIONEND_TITLE = "Popup_TargetMissionEnd_Title", POPUP_TARGETMISSIONEND_DESC = "Popup_TargetMissionEnd_Desc";

    TargetMissionViewModel? _viewModel;

    /// <summary>The group that shows.</summary>
    int _selectedTabIndex;

    public UILabel _title = null!;

    /// <summary>Until then missions can be done, and afterwards until then rewards be taken.</summary>
    public UIRemainTime _remainMissionTime = null!, _remainCloseTime = null!;
    public UIRecyclingScrollView _tabScrollView = null!;
    public TargetMissionPopupMissionArea _missionArea = null!;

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
        OutGameEventBusManager.Instance.AddEventSubscribe<eOutGameEvent.Popup_OpenClose>(OnOtherPopup);
    }

    /// <summary>The target is over.</summary>
    public override void OnCreateCompleted()
    {
        if (_viewModel == null)
            OnCancel();
    }

    public override void OnClose()
    {
        OutGameEventBusManager.Instance.RemoveEventSubscribe<eOutGameEvent.Popup_OpenClose>(OnOtherPopup);
        NotificationManager.instance.RefreshNotificationIconsAll();
        AlarmSequenceManager.instance.RefreshUI(false);
    }

    public override void OnRefresh()
    {
        // A new day makes them anew.
        _viewModel = TargetMissionManager.Instance.GetMission(_viewModel?.TargetMissionID ?? 0) ?? _viewModel;
        if (_viewModel is not { } model || Selected is not { } group)
            return;

        SetTimer(model);
        (_purchaseButton.active, _purchasedObject.active) = (model.CanBuyPass, model.IS_PURCHASED);
        _tabScrollView.Initialization(model.MissionGroupList.Count, (item, index) =>
            item.GetComponent<UITargetMissionTabListItem>()?.Set(model.MissionGroupList.ElementAtOrDefault(index), _selectedTabIndex, SelectTab));
        _missionArea.Set(this, model, group);
    }

    public void OnClickPurchaseButton()
    {
        if (_viewModel is { IS_PURCHASED: false } model)
            UITargetMissionPassBuyPopup.Show(model.TargetMissionID);
    }

    void SelectTab(int groupId)
    {
        // Whoever goes on from here comes back to the same group.
        intentData.Add(INTENT_KEY_SELECT_TAB, groupId);
        _selectedTabIndex = groupId;
        OnRefresh();
        _missionArea._curScrollView.ResetPosition();
    }

    /// <summary>Leads to where a mission can be done.</summary>
    public void OnClickShortCut(int way)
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
    void OnOtherPopup(eOutGameEvent.Popup_OpenClose e)
    {
        if (!e.IsOpen && e.Name != NAME && !isGone)
            OnRefresh();
    }

    /// <summary>Nothing can be taken any more.</summary>
    void OnListEnded() => UIPopupUtil.ShowCommonPopupWithStringID(POPUP_TARGETMISSIONEND_TITLE, POPUP_TARGETMISSIONEND_DESC, isOK: true, () =>
    {
        if (!isGone)
            OnCancel();
    });
}
