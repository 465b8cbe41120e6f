namespace Game.Features.Clans.Leading;

/// <summary>All emblems. Whoever founds a clan chooses one for nothing; later another one costs diamonds.</summary>
public sealed class UIClanMarkChangePopup : UIPopupActivity
{
    public const string NAME = "ClanMarkChangePopup";

    /// <summary>Takes the emblem that was chosen.</summary>
    public static readonly IntentKey<Action<string>> REFRESH_CLAN_MARK = new();

    /// <summary>The one that the clan has.</summary>
    public static readonly IntentKey<string> MARK = new();

    List<ClanMarkData> _listMarkData = [];
    Action<string>? _refreshAction;
    string _selectedMarkId = "", _current = "";

    public UIPriceItem _changeButton = null!;
    public UICustomButton _createButton = null!;
    public UIRecyclingScrollView _scroll = null!;

    /// <summary>For a clan that is still to be founded: nothing is paid.</summary>
    static bool _isCreateMode => !ClanManager.instance.IsClanValid;

    static int Price => GameCustomTable.Instance.GetClanChangeMarkCost();

    public static void Show(string mark, Action<string> done)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, new() { { MARK, mark }, { REFRESH_CLAN_MARK, done } });
    }

    public override void OnCreate(Intent it)
    {
        (_refreshAction, _current) = (it.Get(REFRESH_CLAN_MARK), it.Get(MARK) ?? "");
        InitMarkList();
        CheckSelectedMark();
        CheckCompleateButton();
    }

    public void OnChangeBtn() => ResourceShortage.CheckHardCurrency(Price, () => ClanManager.instance.ChangeClanMark(_selectedMarkId, (_, _) => Done()));

    public void OnClickCreate() => Done();

    void InitMarkList()
    {
        _listMarkData = [.. ClanMarkTable.Items.Values];
        _scroll.Initialization(_listMarkData.Count, (item, index) =>
        {
            if (_listMarkData.ElementAtOrDefault(index) is { } mark)
                item.GetComponent<UIClanCreateMarkItem>()?.Show(mark, _selectedMarkId, _current, OnMarkSelect);
        });
    }

    /// <summary>The list begins where the present emblem can be seen.</summary>
    void CheckSelectedMark()
    {
        OnMarkSelect(_current);
        if (_scroll.IsNecessaryScrolling && _listMarkData.FindIndex(mark => mark.SymbolMark_ID == _current) is > 0 and var place)
            _scroll.MoveTo(place);
    }

    void CheckCompleateButton()
    {
        (_createButton.sceneObject.active, _changeButton.sceneObject.active) = (_isCreateMode, !_isCreateMode);
        _changeButton.SetPrice(RewardTypes.REWARD_CASH, Price);
    }

    void OnMarkSelect(string mark)
    {
        _selectedMarkId = mark;
        _scroll.RefreshAll();
        _createButton.isEnabled = _changeButton.IsEnabled = mark != _current;
    }

    void Done()
    {
        if (!isGone)
            OnCancel();
        _refreshAction?.Invoke(_selectedMarkId);
    }
}

/// <summary>An emblem to choose.</summary>
public sealed class UIClanCreateMarkItem : SceneComponent
{
    ClanMarkData _clanMarkData = new();
    Action<string>? _onSelect;

    public UIResourceTexture _textureMark = null!;
    public SceneObject selectObj = null!, beforeSelectObj = null!;

    public void Show(ClanMarkData mark, string selected, string current, Action<string> onSelect)
    {
        (_clanMarkData, _onSelect) = (mark, onSelect);
        _textureMark.textureAssetPath = ClanManager.ClanMarkPath + mark.SymbolMark_ID;
        (selectObj.active, beforeSelectObj.active) = (mark.SymbolMark_ID == selected, mark.SymbolMark_ID == current);
    }

    public void OnClickItem() => _onSelect?.Invoke(_clanMarkData.SymbolMark_ID);
}
