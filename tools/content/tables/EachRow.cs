using System.Text.RegularExpressions;

namespace ContentBuilder.Tables;

/// <summary>
/// Rows that follow a rule. <c>each: { level: 1..60 }</c> makes a row for every level; a cell that begins with = is computed, and
/// {level} stands for the number anywhere else. Several names make a row for every combination; a text with columns, alone or in the
/// place of a range, makes a row for each of its lines.
/// </summary>
static partial class EachRow
{
    public static IEnumerable<DataValue> Expand(DataValue row)
    {
        if (row["each"] is not { } each)
            return [row];

        IEnumerable<Dictionary<string, string>> combinations = each.isText ? Lines(each) : [[]];
        if (each.isMap)
        {
            foreach (var (name, values) in each.map)
                combinations = combinations.SelectMany(names => Choices(name, values, names).Select(choice => new Dictionary<string, string>(names.Concat(choice))));
        }
        var cells = new DataValue(row.map.Where(cell => cell.Key != "each"), row.file, row.line);
        return combinations.Select(names => Fill(cells, names));
    }

    /// <summary>An empty cell is an empty text here.</summary>
    static IEnumerable<Dictionary<string, string>> Lines(DataValue grid)
    {
        var lines = Grid.Rows(grid).ToList();
        var names = lines.SelectMany(line => line.map.Select(cell => cell.Key)).Distinct().ToList();
        return lines.Select(line => names.ToDictionary(name => name, name => line[name]?.text ?? ""));
    }

    static IEnumerable<Dictionary<string, string>> Choices(string name, DataValue values, Dictionary<string, string> names) =>
        values.isText && values.text.Contains('\n') ? Lines(values) : ValuesOf(values, names).Select(value => new Dictionary<string, string> { [name] = value });

    static IEnumerable<string> ValuesOf(DataValue values, Dictionary<string, string> names)
    {
        if (values.isList)
            return values.list.Select(value => value.text);
        if (values.text.Split("..") is not [var first, var last])
            throw values.Fault($"'{values.text}' is neither a range such as 1..60 nor a list");

        var start = (int)Compute(values, first, names);
        return Enumerable.Range(start, Math.Max(0, (int)Compute(values, last, names) - start + 1)).Select(n => n.ToString(CultureInfo.InvariantCulture));
    }

    static DataValue Fill(DataValue value, Dictionary<string, string> names)
    {
        if (value.isMap)
            return new(value.map.Select(cell => KeyValuePair.Create(cell.Key, Fill(cell.Value, names))), value.file, value.line);
        if (value.isList)
            return new(value.list.Select(item => Fill(item, names)), value.file, value.line);
        var text = value.text.StartsWith('=')
            ? Formula.Text(Compute(value, value.text[1..], names))
            : Place().Replace(value.text, place => names.TryGetValue(place.Groups[1].Value, out var known)
                ? known
                : Formula.Text(Compute(value, place.Groups[1].Value, names)));
        return new(text, value.file, value.line);
    }

    static double Compute(DataValue value, string text, Dictionary<string, string> names)
    {
        try
        {
            return Formula.Compute(text, names);
        }
        catch (FormatException e)
        {
            throw value.Fault(e.Message);
        }
    }

    /// <summary>A number alone in braces is a place that the game fills in later.</summary>
    [GeneratedRegex(@"\{([^{}]*[A-Za-z][^{}]*)\}")]
    private static partial Regex Place();
}
