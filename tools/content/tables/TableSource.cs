namespace ContentBuilder.Tables;

/// <summary>
/// Fills a table's container from YAML. The classes of the rows say which columns there are, so a misspelt column or a value of the
/// wrong kind is a fault with file and line. <c>content/tables/README.md</c> shows the notation.
/// </summary>
static class TableSource
{
    public static void Fill(object container, DataValue file)
    {
        var lists = TableShape.Of(container.GetType()).Columns;
        if (lists is [var only] && (!file.isMap || file.map.Any(entry => entry.Key != only.Name)))
            FillList(only, container, file);
        else
            FillRecord(container, file);
    }

    static void FillRecord(object record, DataValue row)
    {
        var shape = TableShape.Of(record.GetType());
        foreach (var (name, value) in row.map)
        {
            var column = shape.Columns.Find(column => column.Name == name)
                ?? throw value.Fault($"{shape.Type.Name} has no column '{name}'{Nearest.Hint(name, shape.Columns.Select(c => c.Name))}");
            switch (column.Place)
            {
                case ColumnPlace.Attribute: column.Set(record, Cell(column.Name, column.Type, value)); break;
                case ColumnPlace.Record: column.Set(record, Row(column.Type, value)); break;
                default: FillList(column, record, value); break;
            }
        }
    }

    static void FillList(TableColumn column, object owner, DataValue value)
    {
        var rows = (IList?)column.Get(owner) ?? throw value.Fault($"the list '{column.Name}' must be made in its class");
        foreach (var row in RowsOf(column.RowType!, value))
            rows.Add(Row(column.RowType!, row));
    }

    /// <summary>
    /// A list can be written as rows, as a text with columns, as both mixed, or, where a row has a name and a value, as names and values.
    /// </summary>
    static IEnumerable<DataValue> RowsOf(Type rowType, DataValue value)
    {
        if (value.isList)
            return value.list.SelectMany(item => item.isText && !CellText.CanRead(rowType) ? Grid.Rows(item) : EachRow.Expand(item));
        if (value.isText)
            return value.isEmpty ? [] : Grid.Rows(value);
        if (value["each"] is not null)
            return EachRow.Expand(value);
        if (TableShape.Of(rowType).Columns is not [var name, var content, ..])
            throw value.Fault("these rows have no name and value");
        return value.map.Select(pair =>
        {
            var (file, line) = (pair.Value.file, pair.Value.line);
            return new DataValue((KeyValuePair<string, DataValue>[])[new(name.Name, new(pair.Key, file, line)), new(content.Name, pair.Value)], file, line);
        });
    }

    static object Row(Type type, DataValue row)
    {
        if (CellText.CanRead(type))
            return Cell("", type, row);

        var record = TableShape.Of(type).Create();
        FillRecord(record, row);
        return record;
    }

    static object Cell(string name, Type type, DataValue value)
    {
        var text = value.isList ? string.Join(',', value.list.Select(item => item.text)) : value.text;
        try
        {
            return value.isMap ? throw new FormatException() : CellText.Read(text, type);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            var hint = type.IsEnum ? Nearest.Hint(text, Enum.GetNames(type)) : "";
            throw value.Fault($"'{value}' can't be '{name}', which is a {type.Name}{hint}");
        }
    }
}
