namespace ContentBuilder.Tables;

/// <summary>
/// Rows written as a text with columns: the first line names them, | stands between, # begins a remark. An empty cell leaves the
/// column as it is without being named; "" is an empty text.
/// </summary>
static class Grid
{
    public static IEnumerable<DataValue> Rows(DataValue text)
    {
        string[]? names = null;
        var lines = text.text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            if (string.IsNullOrWhiteSpace(lines[i]) || lines[i].TrimStart().StartsWith('#'))
                continue;

            // The text of a block begins on the line below its name.
            var line = text.line + 1 + i;
            var cells = lines[i].Trim().Trim('|').Split('|', StringSplitOptions.TrimEntries);
            if (names is null)
                names = cells;
            else if (cells.Length > names.Length)
                throw new DataValue("", text.file, line).Fault($"{cells.Length} cells stand below {names.Length} columns");
            else
                yield return new DataValue(names.Zip(cells).Where(cell => cell.Second.Length > 0).Select(cell => KeyValuePair.Create(
                    cell.First, new DataValue(cell.Second == "\"\"" ? "" : cell.Second, text.file, line))), text.file, line);
        }
    }
}
