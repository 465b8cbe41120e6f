namespace Rules.Tables;

/// <summary>Turns the XML document of a table file into its container, and a container into such a document.</summary>
public static class TableXml
{
    static readonly XmlReaderSettings _reading = new()
    {
        // A table never needs one, and one that comes from outside could make the game read other files.
        DtdProcessing = DtdProcessing.Prohibit,
        IgnoreComments = true,
        IgnoreProcessingInstructions = true,
        IgnoreWhitespace = true,
    };

    /// <summary>
    /// Reads a document. What the container does not know is skipped, and what the document lacks stays as the constructor made it;
    /// another root element or a value that does not fit spoils the whole document.
    /// </summary>
    /// <param name="skipped">Given, it hears of each row that is something unknown, and the row is left out. From lists only the name goes.</param>
    public static object Read(Type container, Stream document, Action<string>? skipped = null)
    {
        using var reader = XmlReader.Create(document, _reading);
        try
        {
            reader.MoveToContent();
            if (reader.LocalName != TableShape.RootOf(container))
                throw new TableException($"it begins with '{reader.LocalName}', not with '{TableShape.RootOf(container)}'");

            return ReadRecord(reader, TableShape.Of(container), skipped);
        }
        catch (XmlException e)
        {
            throw new TableException($"it is damaged: {e.Message}", e);
        }
    }

    /// <summary>Writes a container. Columns that hold what the constructor put there are left out.</summary>
    public static byte[] Write(object container)
    {
        using var memory = new MemoryStream();
        using (var writer = XmlWriter.Create(memory, new() { Encoding = new UTF8Encoding(false), Indent = true }))
            WriteRecord(writer, TableShape.RootOf(container.GetType()), container);
        return memory.ToArray();
    }

    static object ReadRecord(XmlReader reader, TableShape shape, Action<string>? skipped)
    {
        var record = shape.Create();
        while (reader.MoveToNextAttribute())
        {
            if (shape.Attributes.TryGetValue(reader.LocalName, out var column))
                column.Set(record, Cell(reader, reader.LocalName, skipped == null ? reader.Value : CellText.KeepKnown(reader.Value, column.Type), column.Type));
        }

        reader.MoveToElement();
        for (var more = Enter(reader); more; more = reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType != XmlNodeType.Element || !shape.Elements.TryGetValue(reader.LocalName, out var column))
                reader.Skip();
            else if (column.Place == ColumnPlace.Record)
                column.Set(record, ReadRecord(reader, TableShape.Of(column.Type), skipped));
            else if (column.Place == ColumnPlace.Rows)
                AddRow(reader, column, column.RowsOf(record), skipped);
            else
                ReadList(reader, column, column.RowsOf(record), skipped);
        }

        reader.Read();
        return record;
    }

    static void ReadList(XmlReader reader, TableColumn column, IList rows, Action<string>? skipped)
    {
        for (var more = Enter(reader); more; more = reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType == XmlNodeType.Element && reader.LocalName == column.RowName)
                AddRow(reader, column, rows, skipped);
            else
                reader.Skip();
        }

        reader.Read();
    }

    static void AddRow(XmlReader reader, TableColumn column, IList rows, Action<string>? skipped)
    {
        if (skipped == null)
        {
            rows.Add(ReadRow(reader, column, null));
            return;
        }

        // A reader of its own leaves the document at the end of the row, however far it came.
        using (var row = reader.ReadSubtree())
        {
            row.Read();
            try
            {
                rows.Add(ReadRow(row, column, skipped));
            }
            catch (UnknownNameException e)
            {
                skipped(e.Message);
            }
        }

        reader.Read();
    }

    static object ReadRow(XmlReader reader, TableColumn column, Action<string>? skipped)
    {
        if (!CellText.CanRead(column.RowType!))
            return ReadRecord(reader, TableShape.Of(column.RowType!), skipped);

        var row = reader.LocalName;
        return Cell(reader, row, reader.ReadElementContentAsString(), column.RowType!);
    }

    /// <summary>Steps into an element; false when it is empty, with the reader still on it.</summary>
    static bool Enter(XmlReader reader)
    {
        if (reader.IsEmptyElement)
            return false;

        reader.Read();
        return reader.NodeType != XmlNodeType.EndElement;
    }

    static object Cell(XmlReader reader, string name, string text, Type type)
    {
        try
        {
            return CellText.Read(text, type);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            if (CellText.KeepNumbers(text, type) is { } rest)
                return CellText.Read(rest, type);

            var line = (reader as IXmlLineInfo)?.LineNumber;
            var what = $"line {line}: '{text}' can't be '{name}'. Perhaps the file belongs to a newer version of the game";
            throw CellText.HoldsNames(type) ? new UnknownNameException(what, e) : new TableException(what, e);
        }
    }

    static void WriteRecord(XmlWriter writer, string name, object record)
    {
        var shape = TableShape.Of(record.GetType());
        var fresh = shape.Create();
        writer.WriteStartElement(name);
        foreach (var column in shape.Columns.Where(column => column.Place == ColumnPlace.Attribute))
        {
            if (CellText.Write(column.Get(record)) is { } text && text != CellText.Write(column.Get(fresh)))
                writer.WriteAttributeString(column.Name, text);
        }

        foreach (var column in shape.Columns.Where(column => column.Place != ColumnPlace.Attribute))
        {
            switch (column.Get(record))
            {
                case null: break;
                case IList rows when column.Place == ColumnPlace.Rows: WriteRows(writer, column, rows); break;
                case IList rows:
                    writer.WriteStartElement(column.Name);
                    WriteRows(writer, column, rows);
                    writer.WriteEndElement();
                    break;
                case var inner: WriteRecord(writer, column.Name, inner); break;
            }
        }

        writer.WriteEndElement();
    }

    static void WriteRows(XmlWriter writer, TableColumn column, IList rows)
    {
        foreach (var row in rows)
        {
            if (CellText.CanRead(column.RowType!))
                writer.WriteElementString(column.RowName, CellText.Write(row));
            else
                WriteRecord(writer, column.RowName, row!);
        }
    }
}
