namespace Game.Features.Player.Profile;

/// <summary>All things of one kind. It remembers which one was looked at last.</summary>
public sealed class UIProfileManagementItems : SceneComponent
{
    /// <summary>Below any number of an item.</summary>
    const int Nothing = -1;

    readonly List<UIProfileManagementListItemViewModel> _vmList = [];

    int _selectedItemIndex = Nothing;
    Action<UIProfileManagementListItemViewModel?>? _onSelect;

    public eProfileManagementType _type = eProfileManagementType.None;
    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>How many the player has, of all.</summary>
    public UILabelHelper _itemHaveCounts = null!;

    static ProfileManagementManager Manager => ProfileManagementManager.Instance;

    public void Init(int selectedItemIndex, Action<UIProfileManagementListItemViewModel?> onSelect) =>
        (_selectedItemIndex, _onSelect) = (selectedItemIndex > 0 ? selectedItemIndex : Nothing, onSelect);

    /// <summary>Another kind is looked at, or something has changed.</summary>
    public void SetFocus(eProfileManagementType type, bool showHaveOnly)
    {
        sceneObject.active = type == _type;
        if (type != _type)
            return;

        _vmList.Clear();
        _vmList.AddRange(Entries());
        _itemHaveCounts.DoRefresh([_vmList.Count(vm => vm.IsOwn), _vmList.Count]);
        if (showHaveOnly)
            _vmList.RemoveAll(vm => !vm.IsOwn);
        _scrollView.Initialization(_vmList.Count, OnScroll);

        var selected = _vmList.FindIndex(vm => vm.ItemID == _selectedItemIndex);
        ProcessSelect(_vmList.ElementAtOrDefault(selected));
        if (selected > 0 && _scrollView.IsNecessaryScrolling)
            _scrollView.MoveTo(selected);
        else
            _scrollView.ResetPosition();
    }

    public void Destroy()
    {
        _scrollView.RemoveAll();
        _vmList.Clear();
    }

    void ProcessSelect(UIProfileManagementListItemViewModel? vm)
    {
        _onSelect?.Invoke(vm);
        _selectedItemIndex = vm?.ItemID ?? Nothing;
        foreach (var row in _scrollView.Items)
            row.GetComponent<UIProfileManagementListItem>()?.UpdateFocus(_selectedItemIndex);
    }

    void OnScroll(UIRecyclingListItem row, int index)
    {
        if (_vmList.ElementAtOrDefault(index) is not { } vm || row.GetComponent<UIProfileManagementListItem>() is not { } item)
            return;
        item.Set(vm, ProcessSelect);
        item.UpdateFocus(_selectedItemIndex);
    }

    /// <summary>Beside what can be won there is always the plain one.</summary>
    IEnumerable<UIProfileManagementListItemViewModel> Entries() => _type switch
    {
        eProfileManagementType.Profile => Manager.ProfileDataList.Select(data => new UIProfileManagementListItemViewModel(data)),
        eProfileManagementType.Frame => Manager.FrameDataList.Select(data => new UIProfileManagementListItemViewModel(data))
            .Prepend(new(GameItemCategory.FRAME, "Common_ProfileFrameName_DefaultItem", "Common_ProfileFrameDesc_DefaultItem")),
        _ => Manager.NickNameDatas.Select(data => new UIProfileManagementListItemViewModel(data))
            .Prepend(new(GameItemCategory.NICKNAME, "Common_ProfileNicknameName_DefaultItem", "Common_ProfileNicknameDesc_DefaultItem")),
    };
}
