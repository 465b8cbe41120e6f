namespace Rules.Boxers;

/// <summary>Something that a new player may choose for the first boxer.</summary>
public sealed class CustomizeItemData
{
    [Column("CustomizeType")] public CostumeType type;
    [Column("ItemID")] public int itemId;
}

[Root("CharacterCustomize")]
public sealed class CharacterCustomizeContainer : TableContainer
{
    [Rows("Customize")] public List<CustomizeItemData> items = [];
}

/// <summary>What a new player may choose for the first boxer, by the part of the body.</summary>
public sealed class CharacterCustomizeTable : BaseTable<CostumeType, List<CustomizeItemData>, CharacterCustomizeContainer, CharacterCustomizeTable>
{
    /// <summary>The choices in the order of the file; none for a part without any.</summary>
    public List<CustomizeItemData>? GetItem(CostumeType type) => Get(type);

    protected override bool Build(StringBuilder message, CharacterCustomizeContainer container, bool checkValidity)
    {
        foreach (var group in container.items.GroupBy(item => item.type))
            Items[group.Key] = [.. group];

        return true;
    }
}
