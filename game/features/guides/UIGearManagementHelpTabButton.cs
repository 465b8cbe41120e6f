namespace Game.Features.Guides;

/// <summary>Leads to a page of the help.</summary>
public sealed class UIGearManagementHelpTabButton : SceneComponent
{
    int _tabID;
    Action<int>? _onClickEvent;

    /// <summary>The name of the page, once in each look.</summary>
    public UILabel[] _tabLabel = [];
    public SceneObject _tabSelectedObject = null!, _tabUnselectedObject = null!;

    [Runtime]
    public bool IsTabClicked
    {
        get => _tabSelectedObject.active;
        set => (_tabSelectedObject.active, _tabUnselectedObject.active) = (value, !value);
    }

    public void SetTabButton(int tabID, string tabName, Action<int> onClick)
    {
        (_tabID, _onClickEvent) = (tabID, onClick);
        foreach (var label in _tabLabel)
            label.SetTextWithId(tabName);
    }

    public bool IsMyTabID(int id) => id == _tabID;

    public void OnClickTabButton() => _onClickEvent?.Invoke(_tabID);
}
