/*
 * Shows either a gear result or the "None" entry, and hands itself to the popup's handler when
 * clicked. Both initialisers go through Set, which switches the two looks, so one entry can change
 * from one kind to the other.
 */
namespace Game.Features.Gear.Work;

/// <summary>A result that the player may make likelier, or the entry that leaves it to luck.</summary>
public sealed class UIOverPowerPercentageUpGearListItem : SceneComponent
{
    Action<UIOverPowerPercentageUpGearListItem>? _onClickAction;

    public UIGearListItem _gearListItem = null!;
    public SceneObject _noneGearObject = null!, _selectUIObject = null!;

    /// <summary>
    /// Null stands for the "None" entry; the popup takes this value over as its selection.
    /// </summary>
    [Runtime] public GearItemData? CurrentGearData { get; private set; }

    public void InitDictionary(GearItemData item, Action<UIOverPowerPercentageUpGearListItem> onClick)
    {
        Set(item, onClick);
        _gearListItem.Init(item, 0);
        _gearListItem.onClick = _ => OnClickListItem();
    }

    public void SetNoneItem(Action<UIOverPowerPercentageUpGearListItem> onClick) => Set(null, onClick);

    public void SetSelectUI(bool isSelected) => _selectUIObject.active = isSelected;

    public void OnClickListItem() => _onClickAction?.Invoke(this);

    void Set(GearItemData? item, Action<UIOverPowerPercentageUpGearListItem> onClick)
    {
        (CurrentGearData, _onClickAction) = (item, onClick);
        // Also sets both looks each time, since an entry may have shown the other kind before.
        sceneObject.name = item == null ? "None" : $"Gear{item.itemID}";
        (_gearListItem.sceneObject.active, _noneGearObject.active) = (item != null, item == null);
    }
}
