namespace Game.Features.Clans.Growth;

/// <summary>All that sponsors and vehicles do for the clan's boxers, each kind summed up.</summary>
public sealed class UIClanStatsPopup : UIPopupActivity
{
    public const string NAME = "ClanStatsPopup";

    const string POPUP_CLANSTATS_ALLROUND = "Popup_ClanStats_AllRound", POPUP_CLANSTATS_OFFENSE = "Popup_ClanStats_Offense", POPUP_CLANSTATS_DEFENSE = "Popup_ClanStats_Defense";

    /// <summary>Between two sections.</summary>
    const float Gap = 8;

    /// <summary>Always, when they attack, and when they defend.</summary>
    public UIClanStatsDesc _uiClanStatNone = null!, _uiClanStatOffense = null!, _uiClanStatDefense = null!;

    public override void OnCreate(Intent it)
    {
        _uiClanStatNone.Set(eClanEffectConditionType.ALL, POPUP_CLANSTATS_ALLROUND, Reposition);
        _uiClanStatOffense.Set(eClanEffectConditionType.OFFENSE, POPUP_CLANSTATS_OFFENSE, Reposition);
        _uiClanStatDefense.Set(eClanEffectConditionType.DEFENSE, POPUP_CLANSTATS_DEFENSE, Reposition);
        Reposition();
    }

    /// <summary>The sections stand one below the other, each as high as it is open.</summary>
    void Reposition()
    {
        var top = _uiClanStatNone.transform.localPosition.Y;
        foreach (var section in new[] { _uiClanStatNone, _uiClanStatOffense, _uiClanStatDefense })
        {
            section.transform.localPosition = section.transform.localPosition with { Y = top };
            top -= section.Height + Gap;
        }
    }
}

/// <summary>One of the three. Its title folds it open or closed.</summary>
public sealed class UIClanStatsDesc : SceneComponent
{
    const int HeightOfTitle = 48, _backGroundPlusSize = 24;

    List<ClanOptionData> _currentOptionList = [];
    Action? onDetailChange;

    public UILabelHelper _labelName = null!;
    public ListItemHelper _listItemHelper = null!;
    public UISprite _widgetBackGround = null!;

    /// <summary>The title. Off, the lines are folded away.</summary>
    public UIToggle _toggleDetail = null!;

    public int Height => HeightOfTitle + (_listItemHelper.sceneObject.active ? _currentOptionList.Count * _backGroundPlusSize + _backGroundPlusSize / 2 : 0);

    public void Set(eClanEffectConditionType activeType, string title, Action onDetailChange)
    {
        this.onDetailChange = onDetailChange;
        _labelName.SetTextWithId(title);
        var groups = ClanOptionTable.Instance.GetClanOptionDataList(activeType).Where(option => ClanManager.instance.ClanOptionIDList.Contains(option.OptionID))
            .GroupBy(option => option.Option_GroupID).ToList();
        _currentOptionList = groups.Count == 0 ? [new() { Desc = "Popup_ClanStats_None" }]
            : groups.ConvertAll(group => new ClanOptionData { Desc = group.First().Desc, value = GetTotalOptionValue(group) });
        _listItemHelper.onInit = InitClanStatsDescListItem;
        _listItemHelper.SetCount(_currentOptionList.Count);
        SetBackGroundSize();
    }

    public void OnToggleDetail()
    {
        _listItemHelper.sceneObject.active = _toggleDetail.value;
        SetBackGroundSize();
        onDetailChange?.Invoke();
    }

    void InitClanStatsDescListItem(SceneObject row, int index) => row.Get<ClanStatsDescListItem>()?.Set(_currentOptionList[index]);

    void SetBackGroundSize() => _widgetBackGround.height = Height;

    static int GetTotalOptionValue(IEnumerable<ClanOptionData> group) => group.Sum(option => option.value);
}

/// <summary>What the clan does for its boxers, in one line.</summary>
public sealed class ClanStatsDescListItem : SceneComponent
{
    public UILabelHelper labelOption = null!;

    public void Set(ClanOptionData data) => labelOption.SetTextWithId(data.Desc, [data.value]);
}
