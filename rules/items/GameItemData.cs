namespace Rules.Items;

/// <summary>What all items have in common, whichever table they stand in.</summary>
public abstract class GameItemData
{
    /// <summary>The numbers of a colour in a table.</summary>
    public const int ColorParamCount = 3;

    [Column("ItemID")] public int itemID;
    [Column("Name")] public string nameID = "";
    [Column("Desc")] public string descID = "";
    [Column("Icon")] public string iconName = "";

    /// <summary>The place in lists; the catalogue takes it from the shop.</summary>
    [NotInFile] public int arrayPriority;
    [NotInFile] public int value;

    public abstract GameItemCategory category { get; }

    /// <summary>The part of the model that the item is.</summary>
    public virtual string GetPartsName() => "";

    /// <summary>Puts the item's part into the parts that a boxer is made of, which stand in the order of <see cref="CostumeType"/>.</summary>
    public virtual void CompilePartsName(string[] partsNames)
    {
    }

    /// <summary>Tells an item what the item table files it under.</summary>
    public virtual void initCategory(GameItemCategory type)
    {
    }

    /// <summary>The numbers of a text with commas or semicolons; whatever is no number is left out.</summary>
    public static int[] ParseParam(string? param) =>
    [
        .. from piece in (param ?? "").Split(',', ';')
           let number = int.TryParse(piece, CultureInfo.InvariantCulture, out var n) ? n : (int?)null
           where number is not null
           select number.Value,
    ];

    /// <summary>Three numbers up to 255 as parts of 1; nothing for any other text.</summary>
    public static float[] ParseColor(string? text) => text?.Split(',') is { Length: ColorParamCount } parts
        ? [.. parts.Select(part => int.TryParse(part, CultureInfo.InvariantCulture, out var n) ? Math.Clamp(n / 255f, 0, 1) : 0)]
        : [];
}
