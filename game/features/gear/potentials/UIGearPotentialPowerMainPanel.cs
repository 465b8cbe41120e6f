namespace Game.Features.Gear.Potentials;

/// <summary>
/// Potentials by the sets whose gloves bring them, and on the sheet the chosen one: what it does, how far each glove must be, and what it
/// costs. While a season runs, the sets that it favours have a tab of their own.
/// </summary>
public sealed class UIGearPotentialPowerMainPanel : UIPanelActivity
{
    List<GearPotentialPowerGroupData> _groups = [];
    int _shownTab = GearPotentialPowerManager.INVALID_GEAR_POTENTIAL_POWER_TAP_ID, _wantedGroup;
    GearPotentialPowerGroupData? _group;
    int _option;

    /// <summary>The season's tab first, then those of the table.</summary>
    public UITabButton _seasonTabButton = null!;
    public UITabButton[] _tabButtons = [];
    public UINotificationIcon[] _tabBadges = [];
    public UIRecyclingScrollView _scrollView = null!;
    public UIPotentialPowerOptionView _chosen = null!;
    public UIGearSeasonNote _season = null!;

    static GearPotentialPowerManager Manager => GearPotentialPowerManager.instance;

    static List<GearPotentialPowerTapData> Tabs => [.. GearPotentialPowerTapTable.Items.Values.OrderBy(tab => tab.TapOrderNum)];

    /// <summary>The first number that no tab of the table has.</summary>
    static int SeasonTab => Enumerable.Range(0, int.MaxValue).First(id => GearPotentialPowerTapTable.Instance.Get(id) == null);

    public override void HandleContext(Intent it) => _wantedGroup = it.Get(UIGearDetailView.GearPotentialPowerGroupDataID);

    public override void OnEnter()
    {
        base.OnEnter();
        var season = GearSeasonManager.instance;
        _seasonTabButton.sceneObject.active = season.IsGearPotentialPowerSeasonOn;
        _seasonTabButton.onTrigger = _ => Open(SeasonTab);
        var tabs = Tabs;
        for (var i = 0; i < _tabButtons.Length; i++)
        {
            var (button, tab) = (_tabButtons[i], tabs.ElementAtOrDefault(i));
            button.sceneObject.active = tab != null;
            if (tab == null)
                continue;

            button.tabID = tab.TapID;
            button.onTrigger = _ => Open(tab.TapID);
            button.SetButtonText(StringTable.Instance.GetItem(tab.TapString));
            _tabBadges[i].Format(tab.TapID);
        }

        season.AddRefreshEvent(OnRefreshSeasonMissionGroup);
        _season.Show(OnFinishSeasonSetEvent);
        var wanted = Manager.GetGearPotentialPowerGroupTapId(_wantedGroup);
        Open(wanted > 0 ? wanted : season.IsGearPotentialPowerSeasonOn ? SeasonTab : tabs[0].TapID);
    }

    public override void OnExit()
    {
        GearSeasonManager.instance.RemoveRefreshEvent(OnRefreshSeasonMissionGroup);
        base.OnExit();
    }

    /// <summary>After a potential was opened, too: the list stays where it is.</summary>
    public override void Refresh()
    {
        foreach (var badge in _tabBadges)
            badge.Refresh();
        _scrollView.RefreshAll();
        _chosen.Show(_group, _option, Refresh);
    }

    void Open(int tab)
    {
        (_shownTab, Manager.CurrentPotentialTabID) = (tab, tab);
        _seasonTabButton.isChecked = tab == SeasonTab;
        foreach (var button in _tabButtons)
            button.isChecked = button.tabID == tab;

        var ids = tab == SeasonTab
            ? GearSeasonManager.instance.GearSeasonMissionGroups.Select(group => group.GearPotentialPowerGroupID)
            : GearPotentialPowerTapTable.Instance.Get(tab)?.GearPotentialPowerGroupIDList ?? Enumerable.Empty<int>();
        _groups = [.. ids.Select(id => GearPotentialPowerGroupTable.Instance.Get(id)).OfType<GearPotentialPowerGroupData>()];
        _group = _groups.Find(group => group.GearPotentialPowerGroupID == _wantedGroup) ?? _groups.Find(Manager.CheckOpeningPotentialOptionPossible) ?? _groups.FirstOrDefault();
        _option = _group == null ? 0 : NextOf(_group);
        _scrollView.Initialization(_groups.Count, (entry, index) =>
            entry.GetComponent<UIGearPotentialListItem>()?.SetPotentialListItem(_groups[index], _group == _groups[index] ? _option : 0, Choose));
        _scrollView.AutoScroll(_group == null ? 0 : _groups.IndexOf(_group));
        _wantedGroup = 0;
        Refresh();
    }

    void Choose(GearPotentialPowerGroupData group, int option)
    {
        (_group, _option) = (group, option);
        Refresh();
    }

    /// <summary>The first potential that is still closed.</summary>
    static int NextOf(GearPotentialPowerGroupData group) =>
        group.PotentialPowerOptionGroupList.Find(option => !Manager.IsOpen(option)) is > 0 and var next ? next : group.PotentialPowerOptionGroupList.FirstOrDefault();

    void OnRefreshSeasonMissionGroup(int missionGroupId) => Refresh();

    void OnFinishSeasonSetEvent() => UIPopupUtil.ShowCommonPopup(StringTable.Instance.GetItem("Popup_GearPotentialPowerMain_GearSeasonExpired_Title"),
        StringTable.Instance.GetItem("Popup_GearPotentialPowerMain_GearSeasonExpired_Desc"), eCommonPopupType.OK, () => GameManager.Goto(GameSceneType.GearEnterMode));
}

/// <summary>What the season brings, and how long.</summary>
public sealed class UIGearSeasonNote : SceneComponent
{
    public UILabel _seasonSetTitle = null!;
    public UIRemainTime _seasonRemainTime = null!;
    public UILabelHelper _benefitDsc1 = null!, _benefitDsc3 = null!;

    public void Show(Action onFinish)
    {
        var season = GearSeasonManager.instance;
        sceneObject.active = season.IsGearPotentialPowerSeasonOn;
        if (season is not { IsGearPotentialPowerSeasonOn: true, GearPotentialPowerSeasonData: { } row })
            return;

        _seasonSetTitle.SetTextWithId(row.TitleText);
        _benefitDsc1.DoRefresh([row.SeasonGearExpUp]);
        _benefitDsc3.DoRefresh([row.SeasonGearUnlockLevelDown]);
        _seasonRemainTime.Finished -= onFinish;
        _seasonRemainTime.Finished += onFinish;
        _seasonRemainTime.Set(row.EndDate);
    }
}
