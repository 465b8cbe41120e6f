namespace Game.Features.Gear.Pieces;

/// <summary>Materials beside each other, with how many of each there are. A click tells where to get more.</summary>
public sealed class UIGearMaterialInventoryListItem : SceneComponent
{
    List<GearMaterialData> _materialDataList = [];

    public UIRecyclingScrollView _grid = null!;

    public void Set(List<GearMaterialData> materialDataList)
    {
        _materialDataList = materialDataList;
        _grid.Initialization(materialDataList.Count, InitMaterialItem);
        _grid.RefreshAll();
        _grid.ResetPosition();
    }

    void InitMaterialItem(UIRecyclingListItem entry, int index)
    {
        if (GetMaterialData(index) is { } row)
            entry.GetComponent<UIGearMaterialListItem>()?.SetGearMaterialInfo(row, QuorinsInventory.GetItemCount(row.itemID), OnPressItem);
    }

    GearMaterialData? GetMaterialData(int index) => _materialDataList.ElementAtOrDefault(index);

    static void OnPressItem(GearMaterialData row) => UIPopupShortcut.ShowMaterialDetailPopup(row);
}
