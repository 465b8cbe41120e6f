namespace Game.Features.Gear.Rack;

/// <summary>What a boxer wears for strength: his five places, and below them all gear of the player that fits the chosen one.</summary>
public sealed class UIGearRack : SceneComponent
{
    int _characterId;
    GearSlotType _place = GearSlotType.GLOVE_SLOT1;
    GearItem? _current;
    List<GearItem> _shown = [];

    public GearRackPlace[] _places = [];
    public UIRecyclingScrollView _scrollView = null!;

    /// <summary>Lies over the list while one piece is looked at.</summary>
    public UIGearRackDetail _detail = null!;

    BaseCharacterData? Boxer => AccountDataManager.UserData?.GetCharacterData(_characterId);

    public void Init(int charId)
    {
        _characterId = charId;
        Choose(GearSlotType.GLOVE_SLOT1);
    }

    public void Choose(GearSlotType place)
    {
        if (!GameItemManager.IsOpen(place))
        {
            "FeedbackToast_GearPlaceOpens".ShowToast(GearPlaces.OpensAt(place));
            return;
        }

        (_place, _current) = (place, Boxer?.GetEquippedGearItem(place));
        Refresh();
        _scrollView.ResetPosition();
    }

    public void Refresh()
    {
        ShowPlaces();
        _shown =
        [
            .. GearFor(_place)
                .OrderByDescending(gear => gear.Rarity).ThenByDescending(gear => gear.level).ThenBy(gear => gear.id),
        ];
        _scrollView.Initialization(_shown.Count, OnScrolling);
        _scrollView.RefreshAll();
        _detail.Show(_current, _characterId, IsWorn(_current));
        GameManager.player.OrNull()?.Idle(UIAvatarDecoItemListPanel.Standing);
    }

    /// <summary>Bound to the button of the piece that is looked at.</summary>
    public void OnClickWear()
    {
        if (_current is not { } gear)
            return;

        if (GameItemManager.CanEquip(gear, _characterId) is (false, var why))
            why?.ShowToast();
        else
            GameItemManager.instance.RequestEquipGearSlot(_characterId, _place, gear.sn, AfterChange);
    }

    public void OnClickTakeOff()
    {
        if (Boxer?.GetEquippedGearSlotFromSn(_current?.sn ?? 0) is { } slot)
            GameItemManager.instance.RequestReleaseGearSlot(_characterId, (GearSlotType)slot.SlotIdx, AfterChange);
    }

    static IEnumerable<GearItem> GearFor(GearSlotType place) =>
        (QuorinsInventory.GetItems(GameItemCategory.GEAR) ?? []).OfType<GearItem>().Where(gear => GearPlaces.IsFor(place, gear.GearItemData));

    void ShowPlaces()
    {
        foreach (var place in _places)
            place.Show(Boxer?.GetEquippedGearItem(place.place), place.place == _place, _characterId, GearFor(place.place).Any(NotificationManager.Equipments.IsNotificationSet));
    }

    void AfterChange(QuorinsResult result, GearSlotItem? slot)
    {
        if (!result.isSuccess)
        {
            UIPopupShortcut.CreateServerRequestFailed(result);
            return;
        }

        Sounds.Play("Global_UI_Costume_Equip");
        Refresh();
    }

    bool IsWorn(GearItem? gear) => gear != null && AccountDataManager.UserData?.GetEquippedGearCharacterID(gear.sn) > 0;

    void OnScrolling(UIRecyclingListItem entry, int index)
    {
        if (_shown.ElementAtOrDefault(index) is { } gear)
            entry.GetComponent<GearRackItem>()?.Show(gear, _characterId, IsWorn(gear), gear == _current, LookAt);
    }

    void LookAt(GearItem gear)
    {
        _current = gear;
        NotificationManager.Equipments.Reset(gear);
        _detail.Show(gear, _characterId, IsWorn(gear));
        ShowPlaces();
        _scrollView.RefreshAll();
    }
}

/// <summary>One place for gear.</summary>
public sealed class GearRackPlace : SceneComponent
{
    public GearSlotType place;
    public UIGearItem _gear = null!;
    public SceneObject _chosen = null!, _locked = null!, _new = null!;

    /// <param name="hasNew">The player has something for it that he never looked at.</param>
    public void Show(GearItem? gear, bool isChosen, int charId, bool hasNew)
    {
        _gear.sceneObject.active = gear != null;
        if (gear != null)
            _gear.Set(gear, charId);
        var isOpen = GameItemManager.IsOpen(place);
        (_chosen.active, _locked.active, _new.active) = (isChosen, !isOpen, isOpen && hasNew);
    }

    public void OnClickPlace() => sceneObject.GetAbove<UIGearRack>()?.Choose(place);
}

/// <summary>A piece of gear in the list.</summary>
public sealed class GearRackItem : SceneComponent
{
    Action? _onClick;

    public UIGearItem _gear = null!;
    public SceneObject _worn = null!, _chosen = null!, _new = null!;

    public void Show(GearItem gear, int charId, bool isWorn, bool isChosen, Action<GearItem> onClick)
    {
        sceneObject.name = $"{gear.id}";
        _gear.Set(gear, charId);
        (_worn.active, _chosen.active, _new.active) = (isWorn, isChosen, NotificationManager.Equipments.IsNotificationSet(gear));
        _onClick = () => onClick(gear);
    }

    public void OnClickGear() => _onClick?.Invoke();
}
