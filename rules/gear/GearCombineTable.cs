namespace Rules.Gear;

/// <summary>Something that two pieces of gear may become.</summary>
public sealed class GearCombineData
{
    [Column("Rarity")] public byte rarity;
    [Column("ItemId")] public int itemID;
    [Column("ProbWeight")] public int Proability;
}

/// <summary>What becomes of two pieces of gear.</summary>
[XmlOption(Server)]
[Root("GearTable")]
public sealed class GearCombineContainer : TableContainer
{
    [Rows("GearItems", "Gears")] public List<GearCombineData> items = [];
}

/// <summary>A candidate, and its weight against the others.</summary>
public sealed record RandomItemData(int Item, int Probability, GearBrandType Brand = GearBrandType.None, MainOptionType Mainoptiontype = default);

/// <summary>What two pieces of gear may become together: something of the next grade that has in common what they have.</summary>
public sealed class GearCombineTable : BaseTable<(int rarity, GearItemType type), List<RandomItemData>, GearCombineContainer, GearCombineTable>
{
    /// <summary>Two pieces of one kind become the next grade of that kind.</summary>
    public List<RandomItemData> CombineList(GearItemData targetItem, GearItemData materialItem)
    {
        if (targetItem.itemID == materialItem.itemID)
            return targetItem.GradeUpID > 0 ? [new(targetItem.GradeUpID, Probability: 1)] : [];

        return [.. (Get((targetItem.rarity + 1, targetItem.gearItemType)) ?? []).Where(row =>
            row.Item != targetItem.itemID && row.Item != materialItem.itemID
            && (targetItem.brandtype != materialItem.brandtype || row.Brand == targetItem.brandtype)
            && (targetItem.mainOptionType != materialItem.mainOptionType || row.Mainoptiontype == targetItem.mainOptionType))];
    }

    protected override bool Build(StringBuilder message, GearCombineContainer container, bool checkValidity)
    {
        foreach (var row in container.items)
        {
            if (GearItemTable.Instance.Get(row.itemID) is not { } gear)
                return Fail(message, $"There is no gear {row.itemID}");

            Items.GetOrAdd((row.rarity, gear.gearItemType)).Add(new(row.itemID, row.Proability, gear.brandtype, gear.mainOptionType));
        }

        return Succeed(message, Items.Count);
    }
}
