namespace Game.Features.Gear.Potentials;

/// <summary>
/// Potentials by the sets whose gloves bring them, and on the sheet the chosen one: what it does, how far each glove must be, and what it
/// costs. While a season runs, the sets that it favours have a tab of their own.
/// </summary>
public sealed class UIGearPotentialPowerMainPanel : UIPanelActivity
{
    /// <summary>The set to begin with.</summary>
    public static readonly IntentKey<int> FOCUSING_GEAR_POTENTIAL_POWER_GROUP_DATA_ID = new("GearPotentialPowerGroupDataID");

    int _currentPageTabID = GearPotentialPowerManager.INVALID_GEAR_POTENTIAL_POWER_TAP_ID, _focusingGroupDataID;

    /// <summary>The season's tab first, then those of the table.</summary>
    public UITabButton _seasonTabButton = null!;

    /// <summary>Its missions have rewards that wait.</summary>
    public SceneObject _seasonReward = null!;
    public UIGearPotentialPowerTabButton[] _tabButtons = [];
    public UIGearPotentialPowerNormalTab _normalTab = null!;
    public UIPotentialPowerOptionView _chosen = null!;
    public UIGearPotentialPowerSeasonTab _seasonTab = null!;

    static GearPotentialPowerManager Manager => GearPotentialPowerManager.instance;

    static List<GearPotentialPowerTapData> Tabs => [.. GearPotentialPowerTapTable.Items.Values.OrderBy(tab => tab.TapOrderNum)];

    /// <summary>The first number that no tab of the table has.</summary>
    static int _seasonTabId => Enumerable.Range(0, int.MaxValue).First(id => GearPotentialPowerTapTable.Instance.Get(id) == null);

    public override void HandleContext(Intent it) => _focusingGroupDataID = it.Get(FOCUSING_GEAR_POTENTIAL_POWER_GROUP_DATA_ID);

    public override void OnEnter()
    {
        base.OnEnter();
        var season = GearSeasonManager.instance;
        _seasonTabButton.sceneObject.active = season.IsGearPotentialPowerSeasonOn;
        _seasonTabButton.onTrigger = _ => RefreshPanel(_seasonTabId);
        var tabs = Tabs;
        for (var i = 0; i < _tabButtons.Length; i++)
        {
            _tabButtons[i].sceneObject.active = i < tabs.Count;
            if (i < tabs.Count)
                _tabButtons[i].SetTabButtonInfo(tabs[i].TapID, tabs[i].TapString, RefreshPanel);
        }

        _normalTab.onChoose = Refresh;
        season.AddRefreshEvent(OnRefreshSeasonMissionGroup);
        _seasonTab.InitValues(OnFinishSeasonSetEvent);
        var wanted = Manager.GetGearPotentialPowerGroupTapId(_focusingGroupDataID);
        RefreshPanel(wanted > 0 ? wanted : season.IsGearPotentialPowerSeasonOn ? _seasonTabId : tabs[0].TapID);
    }

    public override void OnExit()
    {
        GearSeasonManager.instance.RemoveRefreshEvent(OnRefreshSeasonMissionGroup);
        base.OnExit();
    }

    /// <summary>After a potential was opened, too: the list stays where it is.</summary>
    public override void Refresh()
    {
        OnRefreshAllTabButtonsNotification();
        _seasonReward.active = GearSeasonManager.instance.CheckAllExistingSeasonSetRewards();
        _normalTab.RefreshData();
        _chosen.Show(_normalTab.group, _normalTab.option, Refresh);
    }

    void RefreshPanel(int tab)
    {
        (_currentPageTabID, Manager.CurrentPotentialTabID) = (tab, tab);
        _seasonTabButton.isChecked = tab == _seasonTabId;
        foreach (var button in _tabButtons)
            button.IsTabClicked = button.TabID == tab;

        var ids = tab == _seasonTabId
            ? GearSeasonManager.instance.GearSeasonMissionGroups.Select(group => group.GearPotentialPowerGroupID)
            : GearPotentialPowerTapTable.Instance.Get(tab)?.GearPotentialPowerGroupIDList ?? Enumerable.Empty<int>();
        _normalTab.RefreshGearPotentialItemList(ids, _focusingGroupDataID, tab == _seasonTabId);
        _focusingGroupDataID = 0;
        Refresh();
    }

    void OnRefreshAllTabButtonsNotification()
    {
        foreach (var button in _tabButtons)
            button.RefreshNotification();
    }

    void OnRefreshSeasonMissionGroup(int missionGroupId) => Refresh();

    public static void OnFinishSeasonSetEvent() => UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Popup_GearPotentialPowerMain_GearSeasonExpired_Title"),
        StringTable.Instance.GetItem("Popup_GearPotentialPowerMain_GearSeasonExpired_Desc"), eCommonPopupType.OK, () => GameManager.Goto(GameSceneType.GearEnterMode));
}

/// <summary>A tab of sets, with a badge while one of their potentials can be opened.</summary>
public sealed class UIGearPotentialPowerTabButton : SceneComponent
{
    public UITabButton _tabButton = null!;
    public UINotificationIcon _notificationIcon = null!;

    [Runtime] public int TabID => _tabButton.tabID;

    [Runtime]
    public bool IsTabClicked
    {
        get => _tabButton.isChecked;
        set => _tabButton.isChecked = value;
    }

    public void SetTabButtonInfo(int tabID, string tabName, Action<int> clickEvent)
    {
        _tabButton.tabID = tabID;
        _tabButton.onTrigger = _ => clickEvent(tabID);
        _tabButton.SetButtonText(StringTable.Instance.GetItem(tabName));
        _notificationIcon.Format(tabID);
    }

    public void RefreshNotification() => _notificationIcon.Refresh();
}

/// <summary>The sets of a tab, and the potential of one of them that the player has chosen.</summary>
public sealed class UIGearPotentialPowerNormalTab : SceneComponent
{
    List<GearPotentialPowerGroupData> _groups = [];
    bool _isSeasonSetOn;

    public UIRecyclingScrollView _scrollView = null!;

    [Runtime] public GearPotentialPowerGroupData? group { get; private set; }

    [Runtime] public int option { get; private set; }

    [Runtime] public Action? onChoose { get; set; }

    /// <param name="focusingGroupID">The set to begin with; else one that has a potential ready.</param>
    public void RefreshGearPotentialItemList(IEnumerable<int> potentialPowerGroupIDs, int focusingGroupID, bool isSeasonSetOn)
    {
        var manager = GearPotentialPowerManager.instance;
        _isSeasonSetOn = isSeasonSetOn;
        _groups = [.. potentialPowerGroupIDs.Select(id => GearPotentialPowerGroupTable.Instance.Get(id)).OfType<GearPotentialPowerGroupData>()];
        group = _groups.Find(group => group.GearPotentialPowerGroupID == focusingGroupID) ?? _groups.Find(manager.CheckOpeningPotentialOptionPossible) ?? _groups.FirstOrDefault();

        // Of its potentials the first that is still closed.
        var options = group?.PotentialPowerOptionGroupList ?? [];
        option = options.Find(option => !manager.IsOpen(option)) is > 0 and var next ? next : options.FirstOrDefault();
        _scrollView.Initialization(_groups.Count, InitGearPotentialListItem);
        _scrollView.AutoScroll(group == null ? 0 : _groups.IndexOf(group));
    }

    /// <summary>The list stays where it is.</summary>
    public void RefreshData() => _scrollView.RefreshAll();

    void InitGearPotentialListItem(UIRecyclingListItem entry, int index) =>
        entry.GetComponent<UIGearPotentialListItem>()?.SetPotentialListItem(_groups[index], group == _groups[index] ? option : 0, _isSeasonSetOn, Choose);

    void Choose(GearPotentialPowerGroupData chosen, int chosenOption)
    {
        (group, option) = (chosen, chosenOption);
        onChoose?.Invoke();
    }
}

/// <summary>What the season brings, and how long.</summary>
public sealed class UIGearPotentialPowerSeasonTab : SceneComponent
{
    const string SEASON_TIP_TITLE = "Popup_GearPotentialPowerSeasson_Help_Title", SEASON_TIP_DESC = "Popup_GearPotentialPowerSeasson_Help_Desc";

    public UILabel _seasonSetTitle = null!, _seasonSetSubTitle = null!;
    public UIRemainTime _seasonRemainTime = null!;
    public UILabelHelper _benefitDsc1 = null!, _benefitDsc3 = null!;

    public void InitValues(Action onFinish)
    {
        var season = GearSeasonManager.instance;
        sceneObject.active = season.IsGearPotentialPowerSeasonOn;
        if (season is not { IsGearPotentialPowerSeasonOn: true, GearPotentialPowerSeasonData: { } row })
            return;

        _seasonSetTitle.SetTextWithId(row.TitleText);
        _seasonSetSubTitle.SetTextWithId(row.DescText);
        _benefitDsc1.DoRefresh([row.SeasonGearExpUp]);
        _benefitDsc3.DoRefresh([row.SeasonGearUnlockLevelDown]);
        _seasonRemainTime.Finished -= onFinish;
        _seasonRemainTime.Finished += onFinish;
        _seasonRemainTime.Set(row.EndDate);
    }

    public void OnClickSeasonTipButton() =>
        UIPopupUtil.ShowCommonPopupWithStringID(SEASON_TIP_TITLE, SEASON_TIP_DESC, isOK: true, null);
}
