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
    public static object Read(Type container, Stream document)
    {
        using var reader = XmlReader.Create(document, _reading);
        try
        {
            reader.MoveToContent();
            if (reader.LocalName != TableShape.RootOf(container))
                throw new TableException($"it begins with '{reader.LocalName}', not with '{TableShape.RootOf(container)}'");

            return ReadRecord(reader, TableShape.Of(container));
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

    static object ReadRecord(XmlReader reader, TableShape shape)
    {
        var record = shape.Create();
        while (reader.MoveToNextAttribute())
        {
            if (shape.Attributes.TryGetValue(reader.LocalName, out var column))
                column.Set(record, Cell(reader, reader.LocalName, reader.Value, column.Type));
        }

        reader.MoveToElement();
        for (var more = Enter(reader); more; more = reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType != XmlNodeType.Element || !shape.Elements.TryGetValue(reader.LocalName, out var column))
                reader.Skip();
            else if (column.Place == ColumnPlace.Record)
                column.Set(record, ReadRecord(reader, TableShape.Of(column.Type)));
            else if (column.Place == ColumnPlace.Rows)
                column.RowsOf(record).Add(ReadRow(reader, column));
            else
                ReadList(reader, column, column.RowsOf(record));
        }

        reader.Read();
        return record;
    }

    static void ReadList(XmlReader reader, TableColumn column, IList rows)
    {
        for (var more = Enter(reader); more; more = reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType == XmlNodeType.Element && reader.LocalName == column.RowName)
                rows.Add(ReadRow(reader, column));
            else
                reader.Skip();
        }

        reader.Read();
    }

    static object ReadRow(XmlReader reader, TableColumn column)
    {
        if (!CellText.CanRead(column.RowType!))
            return ReadRecord(reader, TableShape.Of(column.RowType!));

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
            var line = (reader as IXmlLineInfo)?.LineNumber;
            throw new TableException(
                $"line {line}: '{text}' can't be '{name}'. Perhaps the file belongs to a newer version of the game", e);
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
