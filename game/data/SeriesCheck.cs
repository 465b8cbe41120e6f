using System.Text.RegularExpressions;

namespace Game.Data;

/// <summary>Looks for rows that fell out of a series, stand in the wrong order, or have a digit too many: whoever comes to that level gets nothing, or far too much.</summary>
public sealed partial class SeriesCheck : LawCheck
{
    /// <summary>No number that rises from row to row comes near to so many times the one before.</summary>
    const double Leap = 8;

    List<TableList> _lists = [];

    protected override IEnumerable<string> Find()
    {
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
            .. from column in Words(law, 3).Where(column => !column.EndsWith('+')) from step in Breaks(rows.ValuesOf(column), 1) select $"{column} rises, but after {step.Before} comes {step.After}",
            .. from column in Words(law, 3).Where(column => column.EndsWith('+')).Select(column => column[..^1])
               let values = rows.ValuesOf(column)
               from step in values.Zip(values.Skip(1)).Where(step => step.Second < step.First)
               select $"{column} rises, but after {step.First} comes {step.Second}",
            .. from column in Words(law, 4) from step in Breaks(rows.ValuesOf(column), -1) select $"{column} falls, but after {step.Before} comes {step.After}",
            .. Words(law, 5) is [var begin, var end] ? Holes(rows.ValuesOf(begin), rows.ValuesOf(end)) : [],
        ]
        select $"{rows.Name}: {fault}";

    IEnumerable<string> Gaps(TableList rows, string number, string[] like)
    {
        var numbers = rows.ValuesOf(number);
        var pairs = numbers.Zip(numbers.Skip(1)).ToList();
        var step = pairs.CountBy(pair => pair.Second - pair.First).OrderByDescending(step => step.Value).ThenBy(step => Math.Abs(step.Key)).FirstOrDefault().Key;
        foreach (var (before, after) in pairs)
            if (after <= before || like.Length == 0 && after - before != step)
                yield return $"after {number} {before} comes {after}";
        if (like.Length == 0)
            yield break;
        var wanted = like[0].Contains('.', StringComparison.Ordinal) ? ValuesOf(like[0]) : [.. like.Select(one => double.Parse(one, CultureInfo.InvariantCulture))];
        foreach (var missing in wanted.Except(numbers))
            yield return $"lacks the {number} {missing}";
        foreach (var other in numbers.Except(wanted))
            yield return $"has the {number} {other}, but only {string.Join(' ', like)} belong here";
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

    List<double> ValuesOf(string name) => TableList.WithColumn(name, _lists) is var (rows, column) ? rows.ValuesOf(column.Name) : [];

    /// <summary>Constants that are called alike but for a number are steps that lead one way.</summary>
    static IEnumerable<string> Settings() =>
        from step in ConstantTable.Items
        let name = $"{step.Key}"
        let place = Place().Match(name)
        where place.Success
        group (Place: int.Parse(place.Value, CultureInfo.InvariantCulture), step.Value) by $"{name[..place.Index]}#{name[(place.Index + place.Length)..]}" into steps
        where steps.Count() > 1
        let values = steps.OrderBy(step => step.Place).Select(step => step.Value).ToList()
        where Breaks(values, 1).Any() && Breaks(values, -1).Any()
        select $"ConstantTable {steps.Key}: goes up and down, or leaps: {string.Join(", ", values)}";

    /// <summary>The last number of a name.</summary>
    [GeneratedRegex(@"\d+(?=\D*$)")] private static partial Regex Place();

    /// <summary>Chances in percent, of one row or of many.</summary>
    IEnumerable<string> Uneven(string[] law) =>
        from rows in PartsOf(law)
        let sum = Words(law, 2).Sum(column => rows.ValuesOf(column).Sum())
        where Math.Abs(sum - 100) > 0.01
        select $"{rows.Name}: {law[2]} make {sum}, not 100";

    IEnumerable<TableList> PartsOf(string[] law) => TableList.Named(law[0], _lists).PartsBy(law[1]);

    static string[] Words(string[] law, int cell) => law.Length > cell ? law[cell].Split(' ', StringSplitOptions.RemoveEmptyEntries) : [];
}
