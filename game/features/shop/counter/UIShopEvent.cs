namespace Game.Features.Shop.Counter;

/// <summary>The events of the shop, one at a time: its own sheet in the shop, and a popup that draws the player there.</summary>
public sealed class UIShopEvent : SceneComponent
{
    const string _shopEventItemIndicator = "Prefabs/UI/UIItems/ShopEventItemIndicator";

    readonly List<UISprite> _objIndicatorList = [];
    List<ShopEventData> _activeShopEventDataList = [];

    public UIShopEventListItem _script = null!;
    public UIGrid _grid = null!;

    /// <summary>Only where there is more than one.</summary>
    public SceneObject prev = null!, next = null!;

    /// <summary>Another event shows.</summary>
    public event Action<UIShopEventListItem>? PageChanged;

    /// <summary>The player has turned to another one himself.</summary>
    public Action? Turned { get; set; }

    /// <summary>The place of the event that shows.</summary>
    [Runtime] public int CUR_ITEM_INDEX { get; private set; }

    /// <returns>There is something to show.</returns>
    public bool Init(int focusIndex)
    {
        if (CheckActiveEventData() == 0)
            return false;

        CreatePageIndicator();
        SetEventItem(Math.Clamp(focusIndex, 0, _activeShopEventDataList.Count - 1));
        return true;
    }

    /// <summary>Takes the click in place of the popup with the offers.</summary>
    public void SetClickEvent(Action onClick) => _script.OnEvent_ClickItem = onClick;

    public void OnClickPrevPage()
    {
        Show(CUR_ITEM_INDEX + _activeShopEventDataList.Count - 1);
        Turned?.Invoke();
    }

    public void OnClickNextPage()
    {
        ShowNext();
        Turned?.Invoke();
    }

    public void ShowNext() => Show(CUR_ITEM_INDEX + 1);

    void Show(int place) => SetEventItem(place % _activeShopEventDataList.Count);

    int CheckActiveEventData()
    {
        _activeShopEventDataList = ShopManager.GetActiveEventData();
        return _activeShopEventDataList.Count;
    }

    void SetEventItem(int index)
    {
        CUR_ITEM_INDEX = index;
        _script.SetShopEventData(_activeShopEventDataList[index]);
        PageChanged?.Invoke(_script);
        SetPageIndicator(index);
    }

    void SetPageIndicator(int index)
    {
        for (var i = 0; i < _objIndicatorList.Count; i++)
            _objIndicatorList[i].alpha = i == index ? 1 : 0.3f;
    }

    void CreatePageIndicator()
    {
        _objIndicatorList.ForEach(dot => dot.sceneObject.Destroy());
        _objIndicatorList.Clear();
        (prev.active, next.active) = (_activeShopEventDataList.Count > 1, _activeShopEventDataList.Count > 1);
        foreach (var _ in _activeShopEventDataList.Count > 1 ? _activeShopEventDataList : [])
            _objIndicatorList.Add(_grid.transform.AttatchObject<UISprite>(_shopEventItemIndicator)!);
        _grid.Reposition();
    }
}
