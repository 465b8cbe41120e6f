namespace Game.Features.Gear.Manage;

/// <summary>All places for gloves of a boxer, or all for guards. It knows which of them can take a piece.</summary>
public sealed class UIGearSlot : SceneComponent
{
    UIGearManagementPanel? _rootPanel;

    /// <summary>What the places are for.</summary>
    public eMenuMode menu;
    public UIGloveSlotItem[] gloveSlotList = [];

    /// <summary>Set while the player is to say where a piece goes.</summary>
    [Runtime] public Action<UIGloveSlotItem>? onEquipSlotListener { get; private set; }

    UIGearManagementPanel rootPanel => _rootPanel ??= sceneObject.GetAbove<UIGearManagementPanel>()!;

    public void RefreshSlot(int charId, IReadOnlyCollection<GearItem> news)
    {
        onEquipSlotListener = null;
        foreach (var slot in gloveSlotList)
            slot.Init(charId, news, OnGearSlotClick);
    }

    public void ShowNews(IReadOnlyCollection<GearItem> news)
    {
        foreach (var slot in gloveSlotList)
            slot.ShowNews(news);
    }

    /// <summary>Lights the places that can take a piece, and waits for a click on one of them. Where one is empty, or only one fits, nobody is asked.</summary>
    /// <param name="sameSlot">Where a glove for the same punch is worn: the new one takes its place.</param>
    public void OnEquipMode(GearItemData data, GearSlotItem? sameSlot, Action<UIGloveSlotItem> listener)
    {
        OnSlotMode();
        List<UIGloveSlotItem> fitting = [.. gloveSlotList.Where(slot => !slot.isLock && GearPlaces.IsFor(slot.slotIndex, data)
            && (sameSlot == null || data.gearItemType == GearItemType.ARMOR || sameSlot.SlotIdx == (int)slot.slotIndex))];
        if ((fitting.Find(slot => slot.slotGlove == null) ?? (fitting.Count == 1 ? fitting[0] : null)) is { } place)
        {
            listener(place);
            return;
        }

        onEquipSlotListener = listener;
        ShowSlotOutline(fitting);
        "FeedbackToast_ChooseGearPlace".ShowToast();
    }

    /// <summary>Nobody waits any more.</summary>
    public void OnSlotMode()
    {
        onEquipSlotListener = null;
        ShowSlotOutline([]);
    }

    public void OnEquipSetGear(bool activated)
    {
        foreach (var slot in gloveSlotList)
            slot.OnEquipSetGear(activated);
    }

    void ShowSlotOutline(List<UIGloveSlotItem> lit)
    {
        foreach (var slot in gloveSlotList)
            slot.SetActiveGlowOutline(lit.Contains(slot));
    }

    void OnGearSlotClick(UIGloveSlotItem selected)
    {
        if (selected.isOnSelectGlowOutline && onEquipSlotListener is { } listener)
        {
            OnSlotMode();
            listener(selected);
        }
        else
            rootPanel.OnClickWorn(selected.slotGlove, menu);
    }
}
