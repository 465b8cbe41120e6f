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
        var laws = TableLaws.all;
        _lists = TableList.All();
        return [.. TableLaws.RowsOf(laws.series).SelectMany(FaultsOf), .. TableLaws.RowsOf(laws.hundreds).SelectMany(Uneven), .. Settings()];
    }

    IEnumerable<string> FaultsOf(string[] law)
    {
        var (number, rise, fall, joined, like) = (law[2], Words(law, 3), Words(law, 4), Words(law, 5), Words(law, 6));
        foreach (var rows in PartsOf(law))
        {
            if (number.Length > 0)
            {
                var numbers = rows.ValuesOf(number);
                for (var at = 1; at < numbers.Count; at++)
                    if (numbers[at] <= numbers[at - 1] || numbers[at] - numbers[at - 1] != numbers[1] - numbers[0])
                        yield return $"{rows.Name}: after {number} {numbers[at - 1]} comes {numbers[at]}";
                if (like is [var other] && other.LastIndexOf('.') is var dot && TableList.Named(other[..dot], _lists) is var model
                    && !model.ValuesOf(other[(dot + 1)..]).Distinct().Order().SequenceEqual(numbers))
                    yield return $"{rows.Name}: its {number} must be those of {other}";
            }
            foreach (var fault in rise.SelectMany(column => Breaks(rows.ValuesOf(column), 1).Select(values => $"{rows.Name}: {column} rises, but after {values.Before} comes {values.After}"))
                .Concat(fall.SelectMany(column => Breaks(rows.ValuesOf(column), -1).Select(values => $"{rows.Name}: {column} falls, but after {values.Before} comes {values.After}"))))
                yield return fault;
            if (joined is [var begin, var end])
            {
                var (begins, ends) = (rows.ValuesOf(begin), rows.ValuesOf(end));
                for (var at = 0; at < begins.Count; at++)
                    if (ends[at] < begins[at] || at > 0 && begins[at] - ends[at - 1] is not (0 or 1))
                        yield return $"{rows.Name}: {begin} {begins[at]} to {end} {ends[at]} doesn't go on where the row before ends";
            }
        }
    }

    static IEnumerable<(double Before, double After)> Breaks(List<double> values, int way) =>
        from pair in values.Zip(values.Skip(1))
        let least = Math.Min(pair.First, pair.Second)
        let most = Math.Max(pair.First, pair.Second)
        where way * pair.Second < way * pair.First || least >= 10 && most >= Leap * least && most < int.MaxValue
        select pair;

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
