namespace Game.Features.Boxes;

/// <summary>What may come out of a box: each group of things, how many of them, and the chance of each in one draw.</summary>
public sealed class UIBoxDetailViewPopup : UIContentsPopup
{
    public const string NAME = "BoxDetailViewPopup";
    public static readonly IntentKey<BoxData> BOX_DATA = new();

    const int RateGroups = 7;
    const string BOX_LIST_ODDS_TOOL_TIP_TITLE = "Popup_BoxList_OddsTooltip_Title";

    /// <summary>The kinds that one can look at alone, in the order of their tabs.</summary>
    static readonly eBoxDetailViewType[] _order =
        [eBoxDetailViewType.BioGear, eBoxDetailViewType.Costume, eBoxDetailViewType.Gear, eBoxDetailViewType.Material, eBoxDetailViewType.Consume];

    BoxData _currentBoxData = null!;
    List<eBoxDetailViewType> _kinds = [];
    eBoxDetailViewType? _currnetBoxDetailViewType;

    public UILabel _tier = null!;
    public UICommonToolTipHelper _toolTip = null!;
    public UISprite _boxImage = null!;

    /// <summary>The first one shows everything. A box with one kind of things has none.</summary>
    public UIBoxDetailViewTabButton[] _tabs = [];
    public UIGrid? _tabGrid;

    public enum eBoxDetailViewType
    {
        Costume,
        Gear,
        Material,
        Consume,
        BioGear,
    }

    public static void Show(BoxData box) => UIPopupUtil.ShowPopup(KindsIn(box).Count > 1 ? NAME : $"{NAME}_OneKind", new() { { BOX_DATA, box } });

    public override void OnCreate(Intent it)
    {
        _currentBoxData = it.Get(BOX_DATA)!;
        _boxImage.SetSprite(_currentBoxData.BoxImage);
        title.text = StringTable.Instance.GetItem(_currentBoxData.BoxName);
        _tier.text = StringTable.Instance.GetItem(_currentBoxData.BoxTier);
        (_toolTip.sceneObject.active, _toolTip._descriptionKey) = (_currentBoxData.BoxTooltipDesc.Length > 0, _currentBoxData.BoxTooltipDesc);
        SetPopupList();
        RefreshScrollList();
    }

    /// <summary>A press says what the percentages mean. Where the law wants it, a click leads on to the chances of all boxes.</summary>
    public void OnClickOdds()
    {
        if (QuorinsNative.IsDomestic())
            UIPopupShortcut.ShowOddsPopup(_currentBoxData.BoxTooltipDesc, BOX_LIST_ODDS_TOOL_TIP_TITLE, isEnable: true);
    }

    static eBoxDetailViewType KindOf(BoxDataGroup entry) => GameItemTable.Instance.GetItemData(entry.ItemID)?.category switch
    {
        GameItemCategory.COSTUME => eBoxDetailViewType.Costume,
        GameItemCategory.GEAR => eBoxDetailViewType.Gear,
        GameItemCategory.MATERIAL => eBoxDetailViewType.Material,
        GameItemCategory.BIO_GEAR => eBoxDetailViewType.BioGear,
        _ => eBoxDetailViewType.Consume,
    };

    /// <summary>Clothes and the like, of which one is enough.</summary>
    static bool IsOwned(BoxDataGroup entry) =>
        GameItemTable.Instance.GetItemData(entry.ItemID)?.category
            is GameItemCategory.COSTUME or GameItemCategory.PROFILE or >= GameItemCategory.FRAME and <= GameItemCategory.GLOVE_COSTUME && QuorinsInventory.IsOwnItem(entry.ItemID);

    void SetPopupList()
    {
        _kinds = KindsIn(_currentBoxData);
        foreach (var (place, tab) in _tabs.Index())
        {
            tab.sceneObject.active = place <= _kinds.Count;
            if (place > _kinds.Count)
                continue;

            tab.InitTabButton($"Popup_BoxList_{(place == 0 ? "All" : _kinds[place - 1])}", place);
            tab.IsCurrentTabOn = place == 0;
            tab.OnClick += OnClickTab;
        }
        _tabGrid?.Reposition();
    }

    void OnClickTab(int place)
    {
        foreach (var tab in _tabs)
            tab.IsCurrentTabOn = tab.CurrentTabIndex == place;
        _currnetBoxDetailViewType = place == 0 ? null : _kinds[place - 1];
        RefreshScrollList();
    }

    static List<eBoxDetailViewType> KindsIn(BoxData box) =>
        [.. Enumerable.Range(1, RateGroups).SelectMany(group => EntriesOf(box, group)).Select(KindOf).Distinct().OrderBy(kind => Array.IndexOf(_order, kind))];

    static List<BoxDataGroup> EntriesOf(BoxData box, int group) =>
        box.GetRateGroup(group - 1) is { isValid: true } ? BoxTable.Instance.BoxDataGroup[box.GroupID].FindAll(entry => entry.RateGroup == group) : [];

    void RefreshScrollList()
    {
        Clear();
        for (var group = 1; group <= RateGroups; group++)
        {
            var entries = EntriesOf(_currentBoxData, group);
            var sum = entries.Sum(entry => entry.Rate);
            if (_currnetBoxDetailViewType != null)
                _ = entries.RemoveAll(entry => KindOf(entry) != _currnetBoxDetailViewType);
            if (entries.Count == 0)
                continue;

            var about = _currentBoxData.GetRateGroup(group - 1)!;
            AddHeading(StringTable.Instance.GetItem(about.amountId), about.image);
            foreach (var entry in entries.OrderByDescending(entry => entry.Rate))
                Add(new(entry.ItemKind, entry.ItemID, entry.Value), (entry.Rate / (double)sum).ToString("0.##%", CultureInfo.CurrentCulture), IsOwned(entry));
        }
        End();
    }
}
