namespace Rules.Constants;

/// <summary>One number that tunes the game.</summary>
public sealed class Constant
{
    [Column("Type")] public string TypeName = "";
    public double Value;

    /// <summary><see cref="ConstantsType.None"/> for a name that nobody knows.</summary>
    public ConstantsType Type => EnumUtil<ConstantsType>.Instance.TryParse(TypeName, out var type) ? type : ConstantsType.None;
}

public sealed class ConstantContainer : TableContainer
{
    [Rows("Constants", "Constant")] public List<Constant> items = [];
}

/// <summary>How a row of the custom-data table names the type of its value.</summary>
public static class ConstantsStringDataType
{
    public const string INT = "INT";
    public const string SHORT = "SHORT";
    public const string LONG = "LONG";
    public const string FLOAT = "FLOAT";
    public const string DOUBLE = "DOUBLE";
    public const string BOOL = "BOOL";
    public const string DATETIME = "DATETIME";
    public const string TIMESPAN = "TIMESPAN";
    public const string STRING = "STRING";
}

/// <summary>
/// The numbers that tune the game. A missing one reads as 0; <c>Items[type]</c> is for rules that make no sense without theirs.
/// <c>ConstantTable.Defaults.cs</c> holds those that every build needs.
/// </summary>
public sealed partial class ConstantTable : BaseTable<ConstantsType, double, ConstantContainer, ConstantTable>
{
    /// <summary>
    /// An unknown name is only a warning, because older programs read newer files. A doubled one leaves the defaults in place, so
    /// that no match has zero rounds.
    /// </summary>
    protected override bool Build(StringBuilder message, ConstantContainer container, bool checkValidity)
    {
        var fits = TakeIn(message, container);
        foreach (var (type, value) in _defaults)
            Items.TryAdd(type, value);
        return fits && Succeed(message, Items.Count);
    }

    bool TakeIn(StringBuilder message, ConstantContainer container)
    {
        foreach (var row in container.items)
        {
            if (row.Type != ConstantsType.None)
            {
                if (!Items.TryAdd(row.Type, row.Value))
                    return Fail(message, $"Type:{row.Type} is Duplicate!");
            }
            else if (row.TypeName.Length > 0)
            {
                message.Append($"<color=#ffff00ff>Build Warning: Undefine Type - {row.TypeName}({XmlFileName})</color>\n");
            }
        }

        return true;
    }
}
