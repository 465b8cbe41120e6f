namespace Game.Data;

/// <summary>Looks for rows that fell out of a series, stand in the wrong order, or have a digit too many: whoever comes to that level gets nothing, or far too much.</summary>
public sealed class SeriesCheck : IContentCheck
{
    /// <summary>No number that rises from row to row comes near to so many times the one before.</summary>
    const double Leap = 8;

    /// <summary>Its last case is what remains, and no step.</summary>
    static readonly string[] _wayward = ["GameResultScoreAdjustmentHandler"];

    List<TableList> _lists = [];

    public IEnumerable<string> Faults()
    {
        if (!TableList.areWhole)
            return [];
        var laws = TableLaws.all;
        _lists = TableList.All();
        return
        [
            .. TableLaws.RowsOf(laws.series).SelectMany(FaultsOf), .. TableLaws.RowsOf(laws.hundreds).SelectMany(Uneven),
            .. laws.fromZero.Where(column => ValuesOf(column).Min() != 0).Select(column => $"{column} doesn't begin with 0"), .. TableLaws.RowsOf(laws.order).SelectMany(Disordered), .. Settings(),
        ];
    }

    IEnumerable<string> FaultsOf(string[] law) =>
        from rows in PartsOf(law)
        from fault in (string[])
        [
            .. law[2].Length > 0 ? Gaps(rows, law[2], Words(law, 6)) : [],
            .. from column in Words(law, 3) from step in Breaks(rows.ValuesOf(column), 1) select $"{column} rises, but after {step.Before} comes {step.After}",
            .. from column in Words(law, 4) from step in Breaks(rows.ValuesOf(column), -1) select $"{column} falls, but after {step.Before} comes {step.After}",
            .. Words(law, 5) is [var begin, var end] ? Holes(rows.ValuesOf(begin), rows.ValuesOf(end)) : [],
        ]
        select $"{rows.Name}: {fault}";

    IEnumerable<string> Gaps(TableList rows, string number, string[] like)
    {
        var numbers = rows.ValuesOf(number);
        for (var at = 1; at < numbers.Count; at++)
            if (numbers[at] <= numbers[at - 1] || numbers[at] - numbers[at - 1] != numbers[1] - numbers[0])
                yield return $"after {number} {numbers[at - 1]} comes {numbers[at]}";
        if (like is [var other] && !ValuesOf(other).Distinct().Order().SequenceEqual(numbers))
            yield return $"its {number} must be those of {other}";
    }

    /// <summary>Between the end of a row and the begin of the next.</summary>
    static IEnumerable<string> Holes(List<double> begins, List<double> ends) =>
        from at in Enumerable.Range(1, begins.Count - 1)
        where begins[at] - ends[at - 1] is not (0 or 1)
        select $"after {begins[at - 1]} to {ends[at - 1]} comes {begins[at]} to {ends[at]}";

    static IEnumerable<(double Before, double After)> Breaks(List<double> values, int way) =>
        from pair in values.Zip(values.Skip(1))
        let least = Math.Min(pair.First, pair.Second)
        let most = Math.Max(pair.First, pair.Second)
        where way * pair.Second < way * pair.First || least >= 10 && most >= Leap * least && most < int.MaxValue
        select pair;

    IEnumerable<string> Disordered(string[] law) =>
        from row in PartsOf([law[0], ""]).SelectMany(rows => rows.Each())
        let values = Words(law, 1).Select(column => row.ValuesOf(column)[0]).ToList()
        where !values.Order().SequenceEqual(values)
        select $"{row.Name}: {law[1]} are {string.Join(", ", values)}, but grow from one to the next";

    /// <summary>"LevelTable.LevelExp.level"</summary>
    List<double> ValuesOf(string column) => TableList.Named(column[..column.LastIndexOf('.')], _lists).ValuesOf(column.Split('.')[^1]);

    /// <summary>Constants that are called alike but for a number at the end are steps that lead one way.</summary>
    static IEnumerable<string> Settings() =>
        from step in ConstantTable.Items
        let name = $"{step.Key}"
        let place = name[name.TrimEnd("0123456789".ToCharArray()).Length..]
        where place.Length > 0
        group (Place: int.Parse(place, CultureInfo.InvariantCulture), step.Value) by name[..^place.Length] into steps
        where steps.Count() > 2 && !_wayward.Contains(steps.Key)
        let values = steps.OrderBy(step => step.Place).Select(step => step.Value).ToList()
        where Breaks(values, 1).Any() && Breaks(values, -1).Any()
        select $"ConstantTable: {steps.Key} goes up and down: {string.Join(", ", values)}";

    /// <summary>Chances in percent, of one row or of many.</summary>
    IEnumerable<string> Uneven(string[] law) =>
        from rows in PartsOf(law)
        let sum = Words(law, 2).Sum(column => rows.ValuesOf(column).Sum())
        where Math.Abs(sum - 100) > 0.01
        select $"{rows.Name}: {law[2]} make {sum}, not 100";

    IEnumerable<TableList> PartsOf(string[] law) => TableList.Named(law[0], _lists).PartsBy(law[1]);

    static string[] Words(string[] law, int cell) => law.Length > cell ? law[cell].Split(' ', StringSplitOptions.RemoveEmptyEntries) : [];
}
