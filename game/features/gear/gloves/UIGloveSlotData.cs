namespace Game.Features.Gear.Gloves;

/// <summary>The picture of anybody's gloves, with their name and level. A shade lies over what the player has none of.</summary>
public sealed class UIGloveSlotData : UIGearSlotData
{
    public UILabel? _gloveName, _level;
    public SceneObject? _disable;

    /// <param name="item">None for a design: then the player's own gives the level.</param>
    public void Init(GearItemData itemData, GearItem? item, bool isLevel)
    {
        Init(itemData);
        SetGloveName(itemData);
        if (isLevel)
            SetLevel(item ?? GameItemManager.GetGearItem(itemData.itemID));
        else
            _level?.sceneObject.active = false;
    }

    /// <summary>The shade goes once the player ever had gloves of that design.</summary>
    public void SetPurchased(int itemID) => _disable?.active = !QuorinsInventory.IsPurchasedItem(itemID);

    void SetGloveName(GearItemData itemData) => _gloveName?.SetTextWithId(itemData.nameID);

    void SetLevel(GearItem? item)
    {
        _level?.sceneObject.active = item != null;
        if (item != null)
            _level?.text = StringTable.Instance.GetGloveLevelName(item, item.level);
    }
}
