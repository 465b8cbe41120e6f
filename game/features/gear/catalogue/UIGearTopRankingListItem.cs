namespace Game.Features.Gear.Catalogue;

/// <summary>A piece, and the share of players who wear it.</summary>
public sealed class UIGearTopRankingListItem : SceneComponent
{
    public UIGearListItem _gearItem = null!;
    public UILabelHelper _preferenceRate = null!;

    /// <summary>Hidden for none.</summary>
    public void SetGearTopRankingListItem(GearRankInfo? record)
    {
        var row = record == null ? null : GearItemTable.Instance.Get(record.id);
        sceneObject.active = row != null;
        if (row == null)
            return;

        _gearItem.Init(row, 0);
        _gearItem.onClick = _ => UIPopupShortcut.ShowGearDetailPopup(row);
        _preferenceRate.DoRefresh([GearRankManager.GetPreferenceRate(record!)]);
    }
}
