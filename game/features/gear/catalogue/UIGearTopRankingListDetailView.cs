namespace Game.Features.Gear.Catalogue;

/// <summary>The gear that most players wear, a page for each punch. It begins with any but the last and turns by itself.</summary>
public sealed class UIGearTopRankingListDetailView : SceneComponent
{
    const string GEAR_RANK_NOT_READY_TITLE = "Scene_GearEnterMode_GearRank_NotReady_Title";

    int _currentPageNumber;
    float _delayTime;
    bool _isAutoPageOn;

    public UILabel _targetGloveRankingTitle = null!;
    public UIGearTopRankingListItem[] _topRankingListItems = [];
    public SceneObject[] _arrowObjectArray = [];

    /// <summary>A dot for each page.</summary>
    public UIGearTopRankingListPageNumberToggle[] _pageNumberToggleArray = [];

    /// <summary>Seen while nothing was counted yet.</summary>
    public SceneObject? _notReadyDescObject;
    public SceneObject _gearRankObject = null!;

    static int gearRankNextPageDelayTime => (int)ConstantTable.Instance[ConstantsType.GearRankNextPageDelay];

    static List<GearRankData> Pages => GearRankTable.Instance.GearRankDataList;

    public void InitValues(bool isNotReady)
    {
        _isAutoPageOn = !isNotReady && Pages.Count > 1;
        _gearRankObject.active = !isNotReady;
        _notReadyDescObject?.active = isNotReady;
        _arrowObjectArray.SafeSetActives(_isAutoPageOn);
        for (var i = 0; i < _pageNumberToggleArray.Length; i++)
            _pageNumberToggleArray[i].sceneObject.active = !isNotReady && i < Pages.Count;
        if (isNotReady)
            _targetGloveRankingTitle.SetTextWithId(GEAR_RANK_NOT_READY_TITLE);
        else
            SetGearTopRankingListDetailView(RandomSource.looks.Range(0, Math.Max(1, Pages.Count - 1)));
    }

    public void ReleaseAll() => _isAutoPageOn = false;

    public void OnClickLeftArrow() => SetGearTopRankingListDetailView(_currentPageNumber - 1);

    public void OnClickRightArrow() => SetGearTopRankingListDetailView(_currentPageNumber + 1);

    /// <summary>Says what is counted here.</summary>
    public void OnPressToolTipButton() => UIPopupUtil.ShowCommonPopupWithStringID("Scene_GearDisplay_Ranking", "Scene_GearDisplay_RankingHelp", isOK: true, null);

    protected override void EachFrame()
    {
        if (_isAutoPageOn && (_delayTime -= Clock.delta) < 0)
            OnClickRightArrow();
    }

    void SetGearTopRankingListDetailView(int page)
    {
        _delayTime = gearRankNextPageDelayTime + 1;
        _currentPageNumber = (page + Pages.Count) % Pages.Count;
        var row = Pages[_currentPageNumber];
        var ranks = GearRankManager.instance.GetRanks(row.MainOptionType);
        _targetGloveRankingTitle.SetTextWithId(row.GearRankTypeText);
        for (var i = 0; i < _topRankingListItems.Length; i++)
            _topRankingListItems[i].SetGearTopRankingListItem(ranks.ElementAtOrDefault(i));
        for (var i = 0; i < _pageNumberToggleArray.Length; i++)
            _pageNumberToggleArray[i].IsPageNumberToggleOn = i == _currentPageNumber;
    }
}
