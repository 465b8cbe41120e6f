namespace Game.Features.Gear.Gloves;

/// <summary>The card of a pair of gloves, anybody's: picture, level, and where it is worn. A click goes to whoever filled it.</summary>
public sealed class UIGloveShopListItem : SceneComponent
{
    public UIGloveSlotData _uiGloveData = null!;
    public UIGloveEquipMark _markInstance = null!;
    public UICommonToolTipHelper? _about;

    /// <summary>None for a design.</summary>
    [Runtime] public GearItem? curGlove { get; private set; }

    [Runtime] public GearItemData? dicGearItem { get; private set; }

    [Runtime] public Action<UIGloveShopListItem>? onClick { get; set; }

    int _selectedCharacterId;

    /// <param name="isShowNotOwn">A shade lies over designs that the player has none of.</param>
    public void Init(int charId, GearItemData itemData, bool isShowNotOwn)
    {
        (_selectedCharacterId, dicGearItem, curGlove) = (charId, itemData, null);
        sceneObject.name = UIGearListItem.GetNameFromItem(itemData);
        _uiGloveData.Init(itemData, null, isLevel: false);
        if (isShowNotOwn)
            _uiGloveData.SetPurchased(itemData.itemID);
        _markInstance.sceneObject.active = false;
    }

    /// <param name="slotIdx">Where the boxer wears it; none hides the mark.</param>
    public void Init(int charId, GearItem glove, int? slotIdx)
    {
        if (glove.GearItemData is not { } row)
            return;

        (_selectedCharacterId, dicGearItem, curGlove) = (charId, row, glove);
        sceneObject.name = UIGearListItem.GetNameFromItem(glove);
        _uiGloveData.Init(row, glove, isLevel: true);
        SetEquipMark(slotIdx);
    }

    public void SetEquipMark(int? slotIdx)
    {
        _markInstance.sceneObject.active = slotIdx != null;
        if (slotIdx is { } place)
            _markInstance.Init(place);
    }

    public void OnItemClick() => onClick?.Invoke(this);

    protected override void Created()
    {
        _about?.onOpen = ShowTooltip;
        _about?.onClose = UIGearTooltip.Hide;
    }

    void ShowTooltip()
    {
        if (curGlove != null)
            UIGearTooltip.Show(transform.position, curGlove, _selectedCharacterId);
        else if (dicGearItem != null)
            UIGearTooltip.Show(transform.position, dicGearItem);
    }
}
