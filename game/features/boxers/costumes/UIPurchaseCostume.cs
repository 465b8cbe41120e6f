namespace Game.Features.Boxers.Costumes;

/// <summary>The costume that is tried on: its name, and the way to have it.</summary>
public sealed class UIPurchaseCostume : SceneComponent
{
    public UILabel _name = null!;
    public UICustomButton _equip = null!, _buy = null!;
    public UIPriceItem _price = null!;

    /// <summary>Seen while the boxer wears it already.</summary>
    public SceneObject _worn = null!;

    public void Init(int charId, CostumeItemData row)
    {
        var isOwned = QuorinsInventory.IsOwnItem(row.itemID);
        var isWorn = AccountDataManager.UserData?.GetCharacterData(charId) is AccountCharacterData boxer && boxer.IsEquipCostume(row.itemID);
        var product = GameItemManager.GetPurchaseData(row);
        _name.SetTextWithId(row.nameID);
        _worn.active = isWorn;
        _equip.sceneObject.active = isOwned && !isWorn;
        _buy.sceneObject.active = !isOwned && product != null;
        if (product != null)
            _price.SetPrice(product.priceType, product.priceAmount);
    }
}
