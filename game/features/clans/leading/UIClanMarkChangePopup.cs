namespace Game.Features.Clans.Leading;

/// <summary>All emblems. Whoever founds a clan chooses one for nothing; later another one costs diamonds.</summary>
public sealed class UIClanMarkChangePopup : UIPopupActivity
{
    public const string NAME = "ClanMarkChangePopup";

    /// <summary>Takes the emblem that was chosen.</summary>
    public static readonly IntentKey<Action<string>> REFRESH_CLAN_MARK = new();

    /// <summary>The one that the clan has.</summary>
    public static readonly IntentKey<string> MARK = new();

    Action<string>? _refreshAction;
    string _selectedMarkId = "", _current = "";

    public UIPriceItem _changeButton = null!;
    public UICustomButton _createButton = null!;
    public UIRecyclingScrollView _scroll = null!;

    static int Price => GameCustomTable.Instance.GetClanChangeMarkCost();

    public static void Show(string mark, Action<string> done)
    {
        if (!UIPopupManager.instance.IsShowPopup(NAME))
            UIPopupUtil.ShowPopup(NAME, new() { { MARK, mark }, { REFRESH_CLAN_MARK, done } });
    }

    public override void OnCreate(Intent it)
    {
        (_refreshAction, _current) = (it.Get(REFRESH_CLAN_MARK), it.Get(MARK) ?? "");
        var isFree = !ClanManager.instance.IsClanValid;
        (_createButton.sceneObject.active, _changeButton.sceneObject.active) = (isFree, !isFree);
        _changeButton.SetPrice(RewardTypes.REWARD_CASH, Price);
        InitMarkList();
        OnMarkSelect(_current);
    }

    public override void OnClose()
    {
    }

    public void OnChangeBtn() => ResourceShortage.CheckHardCurrency(Price, () => ClanManager.instance.ChangeClanMark(_selectedMarkId, (_, _) => Done()));

    public void OnClickCreate() => Done();

    void InitMarkList()
    {
        var marks = ClanMarkTable.Items.Keys.ToList();
        _scroll.Initialization(marks.Count, (item, index) =>
        {
            if (marks.ElementAtOrDefault(index) is { } mark)
                item.GetComponent<UIClanCreateMarkItem>()?.Show(mark, _selectedMarkId, _current, OnMarkSelect);
        });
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
    string _mark = "";
    Action<string>? _onSelect;

    public UIResourceTexture _textureMark = null!;
    public SceneObject selectObj = null!, beforeSelectObj = null!;

    public void Show(string mark, string selected, string current, Action<string> onSelect)
    {
        (_mark, _onSelect) = (mark, onSelect);
        _textureMark.textureAssetPath = ClanManager.ClanMarkPath + mark;
        (selectObj.active, beforeSelectObj.active) = (mark == selected, mark == current);
    }

    public void OnClickItem() => _onSelect?.Invoke(_mark);
}
