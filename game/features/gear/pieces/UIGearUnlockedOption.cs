namespace Game.Features.Gear.Pieces;

/// <summary>What a design gains at some levels beyond the last grade.</summary>
public sealed class UIGearUnlockedOption : SceneComponent
{
    public UIGearUnlockedOptionListItem[] _rows = [];

    public void Set(GearItem gear) => Set(gear.GearItemData!, gear.level);

    /// <summary>Hidden for designs that gain nothing.</summary>
    public void Set(GearItemData row, int level)
    {
        var options = OptionsOf(row);
        sceneObject.active = options.Count > 0;
        for (var i = 0; i < _rows.Length; i++)
            _rows[i].Set(options.ElementAtOrDefault(i), level);
    }

    public static List<GearUnlockOption> OptionsOf(GearItemData row) =>
        row.rarity < (int)Rarity.OverPower ? [] : GearOptionTable.Instance.GetUnlockGearOptionDataList(row.UniqueUpgradeID, int.MaxValue);
}
