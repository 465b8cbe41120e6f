namespace Game.Features.Gear.Potentials;

/// <summary>The sets of a tab, and the potential of one of them that the player has chosen.</summary>
public sealed class UIGearPotentialPowerNormalTab : SceneComponent
{
    int _currentTabId;
    List<int> _potentialPowerGroupIDs = [];

    public UIRecyclingScrollView _scrollView = null!;

    [Runtime] public PotentialChoice choice { get; private set; }

    [Runtime] public Action? onChoose { get; set; }

    /// <param name="focusingGroupID">The set to begin with; 0 for one that has a potential ready.</param>
    public void RefreshData(int tabId, int focusingGroupID, bool isActionCalledBack)
    {
        if (isActionCalledBack && tabId == _currentTabId)
            _scrollView.RefreshAll();
        else
            RefreshGearPotentialItemList(tabId, focusingGroupID);
    }

    void RefreshGearPotentialItemList(int tabID, int focusingListItemID)
    {
        _currentTabId = tabID;
        _potentialPowerGroupIDs = GearPotentialPowerTapTable.Instance.GetGearPotentialPowerTapData(tabID)?.GearPotentialPowerGroupIDList ?? [];
        choice = PotentialChoice.First(_potentialPowerGroupIDs, focusingListItemID);
        _scrollView.Initialization(_potentialPowerGroupIDs.Count, InitGearPotentialListItem);
        _scrollView.AutoScroll(Math.Max(0, _potentialPowerGroupIDs.IndexOf(choice.group?.GearPotentialPowerGroupID ?? 0)));
    }

    void InitGearPotentialListItem(UIRecyclingListItem entry, int index) =>
        entry.GetComponent<UIGearPotentialListItem>()?.SetPotentialListItem(_potentialPowerGroupIDs[index], choice, Choose);

    void Choose(PotentialChoice chosen)
    {
        choice = chosen;
        onChoose?.Invoke();
    }
}

/// <summary>A potential of a set; the number of its options' group.</summary>
public readonly record struct PotentialChoice(GearPotentialPowerGroupData? group, int option)
{
    /// <summary>The wanted set, else one that has a potential ready; of its potentials the first that is still closed.</summary>
    public static PotentialChoice First(IEnumerable<int> groupIds, int wanted)
    {
        var manager = GearPotentialPowerManager.instance;
        List<GearPotentialPowerGroupData> groups = [.. groupIds.Select(id => GearPotentialPowerGroupTable.Instance.GetGearPotentialPowerGroupData(id)).OfType<GearPotentialPowerGroupData>()];
        var group = groups.Find(group => group.GearPotentialPowerGroupID == wanted) ?? groups.Find(manager.CheckOpeningPotentialOptionPossible) ?? groups.FirstOrDefault();
        var options = group?.PotentialPowerOptionGroupList ?? [];
        return new(group, options.Find(option => !manager.IsOpen(option)) is > 0 and var next ? next : options.FirstOrDefault());
    }
}
