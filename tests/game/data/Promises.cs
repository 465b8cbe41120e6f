using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Game.Tests.Data;

/// <summary>What a player gets to see of the tables, row by row, with formulas computed and packages opened.</summary>
sealed partial class Promises
{
    /// <summary>Nobody reads more steps of a series, lines of a list, or letters of a line. What all of it makes together is told instead.</summary>
    const int MostSteps = 24, MostLines = 240, MostLetters = 280, Few = 15;

    /// <summary>Of a text without a number.</summary>
    const int Beginning = 60;

    readonly HashSet<int> _opened = [];
    readonly List<Regex> _packages =
        [.. TableLaws.RowsOf(TableLaws.all.names, '~').Where(law => law[1] == "RewardTable.Reward.PackageID").Select(law => new Regex(law[0]))];

    public Dictionary<string, List<string>> ByFeature()
    {
        var features = TableList.All().Where(list => !Untold().IsMatch(list.Name)).OrderBy(list => list.Name, StringComparer.Ordinal)
            .GroupBy(list => list.Rows[0].GetType().Namespace!.Split('.')[1].ToLowerInvariant(), LinesOf)
            .ToDictionary(feature => feature.Key, feature => feature.SelectMany(lines => lines).ToList());
        features.Add("texts", [.. TextsWithNumbers()]);
        features.Add("packages", [.. Fold(RewardTable.Items.Keys.Where(package => !_opened.Contains(package)).Order().Select(package => $"{package}: {Open(package)}"))]);
        return features;
    }

    static IEnumerable<string> TextsWithNumbers() =>
        from text in StringTable.Instance.GetTable(LangId.en_US)!
        where Number().IsMatch(Marks().Replace(text.Value, ""))
        orderby text.Key
        select $"{text.Key}: {text.Value.ReplaceLineEndings(" ")}";

    /// <summary>What all rows have alike stands once, at their head.</summary>
    IEnumerable<string> LinesOf(TableList list)
    {
        var blank = Activator.CreateInstance(list.Rows[0].GetType())!;
        var columns =
            (from column in list.Columns
             where column.Type != typeof(string) || !Looks().IsMatch(column.Name)
             let isPackage = _packages.Exists(law => law.IsMatch($"{list.Name}.{column.Name}"))
             select (column.Name, Cells: list.Rows.Select(row => Said(column.Get(row), column.Get(blank), isPackage)).ToList())).ToList();
        if (columns is [var names, var values] && names.Cells.Distinct().Count() == list.Rows.Count && !names.Cells.Exists(name => Number().IsMatch(name)))
            return Settings(list.Name, names.Cells, values.Cells);
        var alike = columns.Where(column => list.Rows.Count > 1 && column.Cells.TrueForAll(cell => cell == column.Cells[0])).ToList();
        var others = columns.Except(alike).ToList();
        var lines = Fold(list.Rows.Select((_, at) => string.Join(", ", others.Where(column => column.Cells[at].Length > 0)
            .DistinctBy(column => column.Cells[at].StartsWith('\'') ? column.Cells[at] : column.Name).Select(column => $"{column.Name} {column.Cells[at]}")))).ToList();
        var head = string.Join(", ", alike.Where(column => column.Cells[0].Length > 0).Select(column => $"{column.Name} {column.Cells[0]}"));
        var isLong = lines.Count > MostLines || lines.Count > Few && lines.Average(line => line.Length) > MostLetters;
        return (isLong ? others.Select(column => $"{column.Name} {Together(column.Cells)}") : lines).Select(line => $"  {line}").Prepend(head.Length > 0 ? $"{list.Name}, all {head}" : list.Name);
    }

    /// <summary>Names and values. Those that begin alike stand together.</summary>
    static IEnumerable<string> Settings(string list, List<string> names, List<string> values) =>
        names.Zip(values, (name, value) => $"{name} {(value.Length > 0 ? value : "0")}").GroupBy(setting => FirstWord().Match(setting).Value).OrderBy(same => same.Key, StringComparer.Ordinal)
            .Select(same => $"  {string.Join(", ", same.Order(StringComparer.Ordinal))}").Prepend(list);

    static string Together(List<string> cells) =>
        cells.SelectMany(cell => Number().Matches(cell)).Select(number => decimal.Parse(number.Value, CultureInfo.InvariantCulture)).ToList() is { Count: > 0 } numbers
            ? $"{numbers.Min()}..{numbers.Max()}, {numbers.Sum()} in all" : cells.CountBy(cell => cell).ToList() is { Count: <= MostSteps } kinds
                ? string.Join(' ', kinds.Select(kind => $"{kind.Value}x{kind.Key}")) : $"{cells.Distinct().Count()} different";

    string Said(object? value, object? blank, bool isPackage) => value is null or -1 || value.Equals(blank) ? "" : value switch
    {
        string text when text.Contains('_') && StringTable.Instance.IsExist(text, LangId.en_US) => Short(StringTable.Instance.GetItem(text).ReplaceLineEndings(" ")),
        string text => text,
        true => "yes",
        DateTime time => time.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture),
        IEnumerable many => string.Join(' ', many.Cast<object>().Select(one => Said(one, null, isPackage))),
        int package when isPackage => Open(package),
        IFormattable other => other.ToString(null, CultureInfo.InvariantCulture),
        _ => $"{value}",
    };

    static string Short(string text) => text.Length > Beginning ? $"'{text[..Beginning]}..'" : $"'{text}'";

    string Open(int package)
    {
        _opened.Add(package);
        return RewardTable.Instance.GetPackageItem(package) is { } gifts
            ? $"[{string.Join(", ", gifts.Select(gift => gift.ID == 0 ? $"{gift.VALUE} {gift.TYPE}" : $"{gift.VALUE} {gift.TYPE}-{gift.ID}"))}]" : $"{package}";
    }

    /// <summary>Rows that follow each other and differ in nothing but numbers make one line.</summary>
    static IEnumerable<string> Fold(IEnumerable<string> rows)
    {
        var (shape, numbers) = ("", new List<decimal[]>());
        foreach (var row in rows)
        {
            var next = Number().Replace(row, "\u0001");
            if (next != shape && numbers.Count > 0)
            {
                yield return Line(shape, numbers);
                numbers = [];
            }
            shape = next;
            numbers.Add([.. Number().Matches(row).Select(number => decimal.Parse(number.Value, CultureInfo.InvariantCulture))]);
        }
        if (numbers.Count > 0)
            yield return Line(shape, numbers);
    }

    static string Line(string shape, List<decimal[]> rows)
    {
        var at = 0;
        return Place().Replace(shape, _ => Series(rows.ConvertAll(row => row[at])) + (++at > 0 ? "" : null));
    }

    /// <summary>Such as 1..30/40..100 by 20/3x150/7.</summary>
    static string Series(List<decimal> numbers)
    {
        var steps = new List<string>();
        for (int from = 0, to; from < numbers.Count; from = to + 1)
        {
            for (to = Math.Min(from + 1, numbers.Count - 1); to + 1 < numbers.Count && numbers[to + 1] - numbers[to] == numbers[from + 1] - numbers[from];)
                to++;
            var step = to > from ? numbers[to] - numbers[to - 1] : 0;
            if (to > from && step == 0)
                steps.Add(to - from + 1 == numbers.Count ? $"{numbers[from]}" : $"{to - from + 1}x{numbers[from]}");
            else if (to > from + 2)
                steps.Add($"{numbers[from]}..{numbers[to]}{(step == 1 ? "" : $" by {step}")}");
            else
                steps.Add($"{numbers[to = from]}");
        }
        return steps.Count > MostSteps ? $"{numbers[0]}..{numbers[^1]}, {numbers.Sum()} in all" : string.Join('/', steps);
    }

    [GeneratedRegex(@"(?<![\w.-])-?\d+(\.\d+)?|(?<=-)\d+")] private static partial Regex Number();

    [GeneratedRegex("^[A-Z]?([a-z0-9]+|[A-Z]+)")] private static partial Regex FirstWord();

    [GeneratedRegex("\u0001")] private static partial Regex Place();

    [GeneratedRegex(@"\{[^}]*\}|\[[^\]]*\]")] private static partial Regex Marks();

    /// <summary>Columns that say how something looks and sounds.</summary>
    [GeneratedRegex(@"Image|Img|IMG|Icon|BG$|Bg|Atlas|Colou?r|Sprite|Effect|Anim|Sound|U[Rr][Ll]|Sequence|Style|Prefab|Scene|Face|Hair")] private static partial Regex Looks();

    /// <summary>Tables without numbers that players earn, pay or meet. Packages are told where they are won.</summary>
    [GeneratedRegex(@"^(BannedWord|GameScene|Parts|Facial|Storytelling|RewardTable.Reward$|MenuStyle|Country|Tutorial|Push|Notification|CharacterCustom|Help)")] private static partial Regex Untold();
}
