namespace Game.Features.Boxers.Masteries;

/// <summary>What each boxer can become a master of, level by level. The player chooses what he uses, and opens what he can't wait for.</summary>
public sealed class UICharacterMasteryPanel : UIPanelActivity
{
    public static readonly IntentKey<int> CHARACTER_ID = new();

    readonly List<SelectableCharacterCommonData> _boxers = [];

    int _selectedCharacterId;

    /// <summary>Given by whoever leads here.</summary>
    int _wantedCharacterId;

    public UIRecyclingScrollView _scrollView = null!;
    public UILabel _name = null!, _build = null!;
    public UIMasteryLevel[] _levels = [];
    public UICharacterMasterySlot[] _slots = [];
    public UIMasteryDetailView _detail = null!;

    public override void HandleContext(Intent it) => _wantedCharacterId = it.Get(CHARACTER_ID);

    public override void OnEnter()
    {
        base.OnEnter();
        _boxers.Clear();
        _boxers.AddRange(CharacterTable.Instance.GetSelectableCommonDatas().OrderByDescending(row => AccountDataManager.UserData?.GetCharacterData(row.CharacterID) != null));
        var first = _wantedCharacterId > 0 ? _wantedCharacterId : _selectedCharacterId > 0 ? _selectedCharacterId : AccountDataManager.UserData?.MainCharacterID ?? _boxers[0].CharacterID;
        _wantedCharacterId = 0;
        CharacterMasteryMissionManager.instance.RefreshPlayLogData();
        OnClickCharacterListItem(first);
        _scrollView.SetFocusListItem(_boxers.FindIndex(row => row.CharacterID == first), float.MaxValue);
    }

    public void OnClickCharacterListItem(int characterID) => RefreshAllUI(characterID);

    void RefreshAllUI(int characterID)
    {
        _selectedCharacterId = characterID;
        _detail.SetMasteryDetailView(characterID);
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        var id = _selectedCharacterId;
        _scrollView.Initialization(_boxers.Count, OnScrolling);
        _scrollView.RefreshAll();
        _name.text = StringTable.Instance.GetItem($"Common_FACE_Name_{id}");
        _build.text = StringTable.Instance.GetItem(UICharacterSelectPanel.WeightOf(id));
        for (var i = 0; i < _levels.Length; i++)
            _levels[i].SetMasteryItems(id, i + 1, _detail.Current, OnClickMasteryItem);
        Array.ForEach(_slots, slot => slot.SetMasterySlot(id, OnClickMasterySlot));
        _detail.RefreshMasteryDetail();
    }

    public void OnClickMasteryItem(CharacterMasteryData mastery)
    {
        _detail.Choose(mastery);
        Refresh();
    }

    /// <summary>Shows what he uses of that level, or the first that he could.</summary>
    void OnClickMasterySlot(CharacterMasteryData shown) => OnClickMasteryItem(shown);

    /// <summary>Something was opened or chosen; the screen may be gone by then.</summary>
    public void RefreshAllMasteryUI()
    {
        if (!isGone)
            Refresh();
    }

    protected override void Created()
    {
        base.Created();
        _detail.Changed = RefreshAllMasteryUI;
    }

    void OnScrolling(UIRecyclingListItem entry, int index) => entry.GetComponent<UICharacterSelectListItem>()?.SetUI(_boxers[index], _selectedCharacterId, OnClickCharacterListItem);
}

/// <summary>The masteries of one level. It opens when all of the level before are open.</summary>
public sealed class UIMasteryLevel : SceneComponent
{
    public UILabel _caption = null!, _hint = null!;
    public UICharacterMasteryItem[] _items = [];

    public void SetMasteryItems(int characterID, int level, CharacterMasteryData? current, Action<CharacterMasteryData> onClick)
    {
        var masteries = CharacterMasteryManager.instance.GetMasteries(characterID, level);
        var isOpen = AccountDataManager.UserData?.GetCharacterData(characterID) != null
            && (level == 1 || CharacterMasteryManager.instance.IsMasteryLevelFullyOpened(characterID, level - 1));
        _caption.text = StringTable.Instance.Format("Scene_CharacterMastery_LabelMasteryLevel", level) ?? "";
        _hint.text = isOpen ? "" : StringTable.Instance.Format(level == 1 ? "Scene_CharacterMastery_Hire" : "Scene_CharacterMastery_LevelClosed", level - 1) ?? "";
        for (var i = 0; i < _items.Length; i++)
        {
            _items[i].sceneObject.active = i < masteries.Count;
            if (i < masteries.Count)
                _items[i].SetMasteryItem(masteries[i], masteries[i] == current, onClick);
        }
    }
}

/// <summary>One mastery in the tree.</summary>
public sealed class UICharacterMasteryItem : SceneComponent
{
    CharacterMasteryData? _mastery;
    Action<CharacterMasteryData>? _onClick;

    public UISprite _icon = null!;
    public UILabel _title = null!;
    public SceneObject _lock = null!, _used = null!, _chosen = null!;
    public UINotificationIcon _new = null!;

    public static eMasteryState StateOf(CharacterMasteryData mastery)
    {
        var manager = CharacterMasteryManager.instance;
        return AccountDataManager.UserData?.GetCharacterData(mastery.CharacterID) == null || !manager.IsThisSlotOpened(mastery.CharacterMasteryId)
            || !manager.IsOwnedMastery(mastery.CharacterMasteryId)
            ? eMasteryState.Closed
            : manager.IsEquipped(mastery.CharacterMasteryId) ? eMasteryState.Equipped : eMasteryState.Equipable;
    }

    public void SetMasteryItem(CharacterMasteryData mastery, bool isChosen, Action<CharacterMasteryData> onClick)
    {
        (_mastery, _onClick) = (mastery, onClick);
        var state = StateOf(mastery);
        _icon.SetSprite(mastery.MasteryIcon);
        _icon.color = Color.Hex(GameCustomTable.Instance.GetMasteryIconColor(mastery.MasteryLevel) ?? "FFFFFF");
        _icon.alpha = state == eMasteryState.Closed ? 0.5f : 1;
        _title.text = StringTable.Instance.GetItem(mastery.MasteryName);
        (_lock.active, _used.active, _chosen.active) = (state == eMasteryState.Closed, state == eMasteryState.Equipped, isChosen);
        _new.Format(CharacterMasteryManager.GetNoticeKey(mastery));
        _new.Refresh();
    }

    public void OnClickItem() => _onClick?.Invoke(_mastery!);
}

/// <summary>What a boxer uses of one level: a mastery, an empty place, or a lock.</summary>
public sealed class UICharacterMasterySlot : SceneComponent
{
    Action? _onClick;

    /// <summary>1 to 4.</summary>
    public int level = 1;
    public UISprite _icon = null!;
    public SceneObject _blank = null!, _lock = null!;
    public UINotificationIcon _new = null!;

    /// <summary>Says what the mastery does, or how one gets there.</summary>
    public UICommonToolTipHelper more = null!;

    /// <param name="onClick">Takes the mastery that is used there, or the first of the level.</param>
    public void SetMasterySlot(int characterID, Action<CharacterMasteryData>? onClick)
    {
        var (manager, masteries) = (CharacterMasteryManager.instance, CharacterMasteryManager.instance.GetMasteries(characterID, level));
        var isOpen = AccountDataManager.UserData?.GetCharacterData(characterID) != null && (level == 1 || manager.IsMasteryLevelFullyOpened(characterID, level - 1));
        var used = isOpen ? masteries.Find(mastery => manager.IsEquipped(mastery.CharacterMasteryId)) : null;
        (_icon.sceneObject.active, _blank.active, _lock.active) = (used != null, isOpen && used == null, !isOpen);
        if (used != null)
            _icon.SetSprite(used.MasteryIcon);
        var (title, text) = used != null ? (used.MasteryName, used.MasteryDesc)
            : ("Tooltip_CharacterEmploy_Mastery_Title", isOpen ? "Tooltip_CharacterEmploy_Mastery_EquipGuideDesc" : "Tooltip_CharacterEmploy_Mastery_EquipGuideDesc2");
        (more.onOpen, more.onClose) = (() => UICommonSimpleToolTip.Show(sceneObject, "Tooltip_CharacterEmploy_Mastery", StringTable.Instance.GetItem(title), StringTable.Instance.Format(text, level)),
            UICommonSimpleToolTip.Hide);
        _new.Format(characterID, level);
        _new.Refresh();
        _onClick = onClick != null && (used ?? masteries.FirstOrDefault()) is { } shown ? () => onClick(shown) : null;
    }

    public void OnClickSlot() => _onClick?.Invoke();
}
