namespace Game.Features.Gear;

/// <summary>The player's gear by its line, the best piece first: a menu shows one entry for each.</summary>
public sealed class GearItemTemplateMenu
{
    public Dictionary<GearItemData, List<GearItem>> templateAndInstances { get; } = [];

    public Comparison<GearItem>? SortRepresentativeItem { get; set; }

    /// <summary>Higher grade, then level, then experience.</summary>
    public static int SortRepresentativeItemDefault(GearItem a, GearItem b) => (b.Rarity, b.level, b.Exp).CompareTo((a.Rarity, a.level, a.Exp));

    /// <summary>Who stands for the group.</summary>
    public static GearItemData GetKeyItemData(List<GearItemData> rows) => rows[0];

    /// <summary>Groups that the new map lacks keep what they had.</summary>
    public void Refresh(Dictionary<int, List<GearItemData>> groups, Func<GearItem, bool> isExcepted)
    {
        foreach (var rows in groups.Values)
        {
            List<GearItem> owned = [.. rows.SelectMany(row => QuorinsInventory.FindAll(row.itemID) ?? []).OfType<GearItem>().Where(gear => !isExcepted(gear))];
            if (SortRepresentativeItem != null)
                owned.Sort(SortRepresentativeItem);
            templateAndInstances[GetKeyItemData(rows)] = owned;
        }
    }
}
