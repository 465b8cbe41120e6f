using System.Text.RegularExpressions;

namespace Game.Data;

/// <summary>
/// Looks for texts that say another number than the row beside which they stand, and than all rows to which that leads: "Opens at level 14", and it opens at 15.
/// </summary>
public sealed partial class SaidNumberCheck : LawCheck
{
    /// <summary>From row to row, and rows that are looked at each time.</summary>
    const int Steps = 3, Many = 200;

    List<TableList> _lists = [];
    List<(Regex Column, string[] Homes)> _names = [];
    readonly Dictionary<string, List<(TableList, ILookup<long, object>)>> _homes = [];
    readonly Dictionary<(object, int), HashSet<double>> _known = [];

    protected override IEnumerable<string> Find()
    {
        _lists = TableList.All();
        _names = [.. TableLaws.RowsOf(TableLaws.all.names, '~').Concat(TableLaws.RowsOf(TableLaws.all.ways, '~')).Select(law => (new Regex(law[0]), law[1].Split(' ')))];
        return
            from list in _lists
            from column in list.Columns
            from row in list.Rows
            from text in TableList.WordsOf(row, column)
            where text.Contains('_', StringComparison.Ordinal) && StringTable.Instance.IsExist(text, LangId.en_US)
            let words = StringTable.Instance.GetItem(text, LangId.en_US)
            let said = NumbersIn(Marks().Replace(words, "")).Where(number => number > 1).ToList()
            where said.Count > 0 && words.Any(char.IsLetter)
            from number in said.Except(KnownTo(list, row, Steps))
            select $"{list.NameOf(row)}: its {column.Name} says '{words.ReplaceLineEndings(" ")}', and nothing there is {number}";
    }

    /// <summary>What a text may make of a number: 0.3, 1.3 and 130 are 30%, and the achievement 10014 is level 14.</summary>
    static double[] WordsFor(double number) => Math.Abs(number) is var size
        ? [size, Math.Round(size * 100, 4), size / 10, Math.Round(Math.Abs(100 * (size - 1)), 3), size - 100, size % 1000, size % 1000 * 100] : [];

    HashSet<double> KnownTo(TableList list, object row, int steps)
    {
        if (_known.TryGetValue((row, steps), out var known))
            return known;
        known = [.. list.Columns.SelectMany(column => NumbersOf(column.Get(row))).SelectMany(WordsFor)];
        if (steps > 0)
            foreach (var column in list.Columns)
                foreach (var (home, rows) in HomesOf(list, column))
                    foreach (var number in NumbersOf(column.Get(row)).Select(number => (long)number).Where(number => number > 0).Distinct())
                    {
                        var led = rows[number].Take(Many).ToList();
                        known.Add(led.Count);
                        known.UnionWith(led.SelectMany(other => KnownTo(home, other, steps - 1)));
                    }
        return _known[(row, steps)] = known;
    }

    /// <summary>The rows to which the numbers of a column lead, by these.</summary>
    List<(TableList, ILookup<long, object>)> HomesOf(TableList list, TableColumn column)
    {
        var name = $"{list.Name}.{column.Name}";
        if (!_homes.TryGetValue(name, out var homes))
            _homes[name] = homes = [.. _names.Where(law => law.Column.IsMatch(name)).SelectMany(law => law.Homes).Where(home => !home.StartsWith("ConstantTable", StringComparison.Ordinal))
                .Concat(
                    from other in _lists
                    where other != list && other.Name.Split('.')[0] == list.Name.Split('.')[0]
                    from cell in other.Columns
                    where cell.Name.EndsWith("ID", StringComparison.OrdinalIgnoreCase) && KeyOf(cell) == KeyOf(column)
                    select $"{other.Name}.{cell.Name}")
                .Distinct().Select(home => TableList.WithColumn(home, _lists)).Select(home => (home.Rows, home.Rows.Rows
                    .SelectMany(row => NumbersOf(home.Column.Get(row)).Select(number => ((long)number, row))).ToLookup(pair => pair.Item1, pair => pair.row)))];
        return homes;
    }

    static string KeyOf(TableColumn column) => column.Name.Replace("Set_", "", StringComparison.Ordinal);

    static IEnumerable<double> NumbersIn(string words) =>
        Number().Matches(words).Select(number => double.Parse(number.Value.Replace(",", "", StringComparison.Ordinal), CultureInfo.InvariantCulture));

    static IEnumerable<double> NumbersOf(object? value) => value switch
    {
        string text => NumbersIn(text.Replace(',', ' ')),
        IEnumerable many => many.Cast<object>().SelectMany(NumbersOf),
        Enum kind => NumbersIn($"{kind}".Replace('_', ' ')),
        bool or null or DateTime or TimeSpan => [],
        _ => [Convert.ToDouble(value, CultureInfo.InvariantCulture)],
    };

    [GeneratedRegex(@"(?<![\w.])\d+(,\d{3})*(\.\d+)?")] private static partial Regex Number();

    [GeneratedRegex(@"\{[^}]*\}|\[[^\]]*\]")] private static partial Regex Marks();
}
