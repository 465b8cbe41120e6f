namespace Game.Features.Gear.Catalogue;

/// <summary>The gear that most players wear, a page for each punch. It turns by itself.</summary>
public sealed class UIGearTopRankingListDetailView : SceneComponent
{
    const string GEAR_RANK_NOT_READY_TITLE = "Scene_GearEnterMode_GearRank_NotReady_Title";

    int _currentPage;
    float _nextTurn;

    public UILabel _targetGloveRankingTitle = null!;
    public UIGearTopRankingListItem[] _topRankingListItems = [];
    public SceneObject _arrows = null!;

    static int Delay => (int)ConstantTable.Instance[ConstantsType.GearRankNextPageDelay];

    static List<GearRankData> Pages => GearRankTable.Instance.GearRankDataList;

    public void InitValues()
    {
        _arrows.active = !GearRankManager.instance.IsWaitingState && Pages.Count > 1;
        Turn(0);
    }

    public void OnClickLeftArrow() => Turn(-1);

    public void OnClickRightArrow() => Turn(1);

    protected override void EachFrame()
    {
        if (_arrows.active && (_nextTurn -= Clock.delta) < 0)
            Turn(1);
    }

    void Turn(int pages)
    {
        _nextTurn = Delay + 1;
        _currentPage = (_currentPage + pages + Pages.Count) % Pages.Count;
        var page = Pages[_currentPage];
        var ranks = GearRankManager.instance.GetRanks(page.MainOptionType);
        _targetGloveRankingTitle.SetTextWithId(GearRankManager.instance.IsWaitingState ? GEAR_RANK_NOT_READY_TITLE : page.GearRankTypeText);
        for (var i = 0; i < _topRankingListItems.Length; i++)
            _topRankingListItems[i].SetGearTopRankingListItem(ranks.ElementAtOrDefault(i));
    }
}

/// <summary>A piece, and the share of players who wear it.</summary>
public sealed class UIGearTopRankingListItem : SceneComponent
{
    public UIGearListItem _gearItem = null!;
    public UILabelHelper _preferenceRate = null!;

    /// <summary>Hidden for none.</summary>
    public void SetGearTopRankingListItem(GearRankInfo? record)
    {
        var row = record == null ? null : GearItemTable.Instance.Get(record.id);
        sceneObject.active = row != null;
        if (row == null)
            return;

        _gearItem.Init(row, 0);
        _gearItem.onClick = _ => UIGearPotentialPowerGearInfoPopup.Show(row);
        _preferenceRate.DoRefresh([GearRankManager.GetPreferenceRate(record!)]);
    }
}
