namespace Rules.Tables;

/// <summary>
/// What a table file holds. Its lists are the public fields, a row's columns are the public fields of the row; README.md shows a
/// whole table. Most tables are used by client and server alike.
/// </summary>
[XmlOption(Client | Server)]
public abstract class TableContainer;

/// <summary>The name of a file's root element, where it is not the name of the table.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RootAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>The name of a column in the file, where it is not the field's name. Makes a column of a property too.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ColumnAttribute(string? name = null) : Attribute
{
    public string? Name => name;
}

/// <summary>
/// The names of a list in the file: the element around it and that of each row. Without the first the rows stand directly in
/// their parent; without the attribute the list is called like its field, and its rows "Data".
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class RowsAttribute(string? list, string row = "Data") : Attribute
{
    public string? List => list;
    public string Row => row;
}

/// <summary>A public field that is no column.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotInFileAttribute : Attribute;
