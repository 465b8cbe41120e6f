namespace Rules.Boxers;

/// <summary>Something that a new player may choose for the first boxer.</summary>
public sealed class CustomizeItemData
{
    [Column("CustomizeType")] public CostumeType type;
    [Column("ItemID")] public int itemId;
}

/// <summary>A colour that players may give to what they wear, or to the skin.</summary>
public sealed class CustomizeColorData
{
    /// <summary>SKIN, HAIR for all that grows, All for clothes.</summary>
    [Column("CustomizeType")] public CostumeType type;

    /// <summary>From 1. Boxers keep it, so it never changes.</summary>
    [Column("Index")] public int index;

    /// <summary>Three numbers up to 255.</summary>
    [Column("Color")] public string color = "";

    /// <summary>What such a skin is called in the names of builds.</summary>
    [Column("Skin")] public string skin = "";
}

[Root("CharacterCustomize")]
public sealed class CharacterCustomizeContainer : TableContainer
{
    [Rows("Customize")] public List<CustomizeItemData> items = [];
    [Rows("CustomizeColor")] public List<CustomizeColorData> colors = [];
}

/// <summary>What a new player may choose for the first boxer, by the part of the body.</summary>
public sealed class CharacterCustomizeTable : BaseTable<CostumeType, List<CustomizeItemData>, CharacterCustomizeContainer, CharacterCustomizeTable>
{
    readonly Dictionary<CostumeType, List<CustomizeColorData>> _colors = [];

    /// <summary>The colours that a kind of costume may have; none for what keeps its own.</summary>
    public IReadOnlyList<CustomizeColorData> GetColors(CostumeType type) => type switch
    {
        CostumeType.FACE => _colors.GetValueOrDefault(CostumeType.SKIN) ?? [],
        CostumeType.HAIR or CostumeType.MUSTACHE => _colors.GetValueOrDefault(CostumeType.HAIR) ?? [],
        CostumeType.TOP or CostumeType.BOTTOMS or CostumeType.SHOES => _colors.GetValueOrDefault(CostumeType.All) ?? [],
        _ => [],
    };

    public CustomizeColorData? GetColor(CostumeType type, int index) => GetColors(type).FirstOrDefault(color => color.index == index);

    public override void Release()
    {
        base.Release();
        _colors.Clear();
    }

    /// <summary>The choices in the order of the file; none for a part without any.</summary>
    public List<CustomizeItemData>? GetItem(CostumeType type) => Get(type);

    protected override bool Build(StringBuilder message, CharacterCustomizeContainer container, bool checkValidity)
    {
        if (checkValidity && container.items.Find(item => GameItemTable.Instance.GetItemData(item.itemId) is not CostumeItemData costume || costume.costumeType != item.type) is { } wrong)
            return Fail(message, $"There is no {wrong.type} {wrong.itemId}");

        foreach (var group in container.items.GroupBy(item => item.type))
            Items[group.Key] = [.. group];
        foreach (var group in container.colors.GroupBy(color => color.type))
            _colors[group.Key] = [.. group];

        return true;
    }
}
