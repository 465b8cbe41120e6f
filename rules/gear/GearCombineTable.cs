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
