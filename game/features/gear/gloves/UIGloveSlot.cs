namespace Game.Features.Gear.Gloves;

/// <summary>The places for gloves, filled with whatever the screen is about: what a boxer wears, or what defends a clan.</summary>
public sealed class UIGloveSlot : SceneComponent
{
    Action<UIGloveSlotItem>? _onEquipSlotListener;
    Action<UIGloveSlotItem> _onLook = static _ => { };

    public UIGloveSlotItem[] gloveSlotList = [];

    /// <param name="gloveIn">What lies in a place.</param>
    /// <param name="onLook">A click on a place while nobody says where gloves go.</param>
    public void OnRefresh(int charId, Func<GearSlotType, GearItem?> gloveIn, Action<UIGloveSlotItem> onLook)
    {
        (_onEquipSlotListener, _onLook) = (null, onLook);
        foreach (var slot in gloveSlotList)
            slot.Init(gloveIn(slot.slotIndex), charId, [], OnGloveSlotClick);
    }

    /// <summary>Lights all open places, and waits for a click on one of them. Where there is only one, nobody is asked.</summary>
    public void OnEquipMode(Action<UIGloveSlotItem> listener)
    {
        var open = gloveSlotList.Where(slot => !slot.isLock).ToList();
        if (open is [var only])
        {
            listener(only);
            return;
        }

        _onEquipSlotListener = listener;
        open.ForEach(slot => slot.SetActiveGlowOutline(true));
        "FeedbackToast_ChooseGearPlace".ShowToast();
    }

    /// <summary>Nobody waits any more.</summary>
    public void OnSlotMode()
    {
        _onEquipSlotListener = null;
        foreach (var slot in gloveSlotList)
            slot.SetActiveGlowOutline(false);
    }

    void OnGloveSlotClick(UIGloveSlotItem selected)
    {
        if (_onEquipSlotListener is not { } listener)
        {
            _onLook(selected);
            return;
        }

        OnSlotMode();
        listener(selected);
    }
}
