namespace Game.Features.Gear.Manage;

/// <summary>All places for gloves of a boxer, or all for guards. It knows which of them can take a piece.</summary>
public sealed class UIGearSlot : SceneComponent
{
    Action<UIGloveSlotItem>? _onClick;

    public UIGloveSlotItem[] gloveSlotList = [];

    /// <summary>Set while the player is to say where a piece goes.</summary>
    [Runtime] public Action<UIGloveSlotItem>? onEquipSlotListener { get; private set; }

    public void RefreshSlot(int charId, IReadOnlyCollection<GearItem> news, Action<UIGloveSlotItem> onClick)
    {
        (_onClick, onEquipSlotListener) = (onClick, null);
        foreach (var slot in gloveSlotList)
            slot.Init(charId, news, OnGearSlotClick);
    }

    /// <summary>Lights the places that can take a piece, and waits for a click on one of them. Where there is only one, nobody is asked.</summary>
    /// <param name="sameSlot">Where a glove for the same punch is worn: the new one takes its place.</param>
    public void OnEquipMode(GearItemData data, GearSlotItem? sameSlot, Action<UIGloveSlotItem> listener)
    {
        OnSlotMode();
        List<UIGloveSlotItem> fitting = [.. gloveSlotList.Where(slot => !slot.isLock && GearPlaces.IsFor(slot.slotIndex, data)
            && (sameSlot == null || data.gearItemType == GearItemType.ARMOR || sameSlot.SlotIdx == (int)slot.slotIndex))];
        if (fitting is [var only])
        {
            listener(only);
            return;
        }

        onEquipSlotListener = listener;
        fitting.ForEach(slot => slot.SetActiveGlowOutline(true));
        "FeedbackToast_ChooseGearPlace".ShowToast();
    }

    /// <summary>Nobody waits any more.</summary>
    public void OnSlotMode()
    {
        onEquipSlotListener = null;
        foreach (var slot in gloveSlotList)
            slot.SetActiveGlowOutline(false);
    }

    public void OnEquipSetGear(bool activated)
    {
        foreach (var slot in gloveSlotList)
            slot.OnEquipSetGear(activated);
    }

    void OnGearSlotClick(UIGloveSlotItem selected)
    {
        if (selected.isOnSelectGlowOutline && onEquipSlotListener is { } listener)
        {
            OnSlotMode();
            listener(selected);
        }
        else
            _onClick?.Invoke(selected);
    }
}
