namespace Game.Features.Boxers.Costumes;

/// <summary>The costume that is tried on: what it is, and the way to have it.</summary>
public sealed class UIPurchaseCostume : SceneComponent
{
    public UILabel _name = null!, _about = null!;
    public UICustomButton _equip = null!, _equipSet = null!, _buy = null!;
    public UIPriceItem _price = null!;

    /// <summary>Seen while the boxer wears it already; while only boxes hold it; while only members of the club get it.</summary>
    public SceneObject _worn = null!, _boxes = null!, _club = null!;

    public void Init(int charId, CostumeItemData row)
    {
        var boxer = AccountDataManager.UserData?.GetCharacterData(charId) as AccountCharacterData;
        var (isOwned, isWorn) = (QuorinsInventory.IsOwnItem(row.itemID), boxer?.IsEquipCostume(row.itemID) ?? false);
        var product = GameItemManager.GetPurchaseData(row);
        var set = CostumeSetTable.Instance.FindSetOf(row.itemID)?.CostumeIdList;
        _name.SetTextWithId(row.nameID);
        _about.text = About(row, set);

        var wearsSet = set != null && boxer != null && set.TrueForAll(boxer.IsEquipCostume);
        _equipSet.sceneObject.active = isOwned && !wearsSet && set?.TrueForAll(QuorinsInventory.IsOwnItem) == true;
        _worn.active = isWorn && !_equipSet.sceneObject.active;
        _equip.sceneObject.active = isOwned && !isWorn && !_equipSet.sceneObject.active;
        _buy.sceneObject.active = !isOwned && product != null;
        _club.active = !isOwned && SubscriptionManager.IsSubscriptionCostume(row.itemID);
        _boxes.active = !isOwned && product == null && !_club.active;
        if (product != null)
            _price.SetPrice(product.priceType, product.priceAmount);

        // What the club gives is worn by its members.
        _equip.isEnabled = SubscriptionManager.IS_SUBSCRIBED || !SubscriptionManager.IsSubscriptionCostume(row.itemID);
        _equip.SetDisableToastStringID("Toast_SubscriptionProduct_Costume_Unlocked");
    }

    /// <summary>What belongs to it, for whom it is, and what it brings to the collection.</summary>
    static string About(CostumeItemData row, List<int>? set)
    {
        var parts = new List<string>();
        if (set != null)
            parts.Add(StringTable.Instance.Format("Scene_Costum_Set", set.Count(QuorinsInventory.IsOwnItem), set.Count) ?? "");
        else if (row.dependencyID > 0)
            parts.Add(StringTable.Instance.Format("Scene_Costum_OtherFace", StringTable.Instance.GetItem($"Common_FACE_Name_{row.dependencyID}")) ?? "");
        if (row.CollectionPoint > 0)
            parts.Add(StringTable.Instance.Format("Popup_CollectionCostumeInfo_CostumeCPValue", row.CollectionPoint) ?? "");
        return string.Join(", ", parts);
    }
}
