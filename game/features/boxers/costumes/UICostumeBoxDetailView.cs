namespace Game.Features.Boxers.Costumes;

/// <summary>What a costume brings to the collection, whom it suits, and how one gets it.</summary>
public sealed class UICostumeBoxDetailView : SceneComponent
{
    public UICostumeItem _costume = null!;
    public UILabel _name = null!, _desc = null!, _pointsGuide = null!, _points = null!, _owner = null!, _path = null!, _mileage = null!;

    public void SetCostumeBoxDetailInfo(CostumeItemData? costumeItem)
    {
        if (costumeItem is not { } row)
            return;

        _costume.Set(charId: 0, row, CostumeType.All);
        _name.text = Line("CostumeName", StringTable.Instance.GetItem(row.nameID));
        _desc.text = Line("CostumeDesc", StringTable.Instance.GetItem(row.descID));
        _pointsGuide.text = Line("CostumeCPGuide");
        _points.text = Line("CostumeCPValue", row.CollectionPoint);
        _owner.text = row.dependencyID > 0 ? Line("CostumeOwnerName", StringTable.Instance.GetItem($"Common_FACE_Name_{row.dependencyID}")) : Line("PublicCostume");
        _mileage.text = ExchangeRewardTable.Instance.GetExchangeReward(row.itemID) is { } instead ? Line("Mileage", instead.ExchangeRewardValue) : "";
        _path.text = QuorinsInventory.IsOwnItem(row.itemID) ? Line("Owned")
            : Line("CostumeCollectingPath", row.HowtoAcquireStringID.Length > 0 ? StringTable.Instance.GetItem(row.HowtoAcquireStringID)
                : Line(GameItemManager.GetPurchaseData(row) != null ? "InShop" : "InBoxes"));
    }

    static string Line(string key, params object?[] values) => StringTable.Instance.Format($"Popup_CollectionCostumeInfo_{key}", values) ?? "";
}
