namespace Game.Data;

/// <summary>
/// Looks for what ends before it begins, or is at most less than at least: nobody ever gets there. And for boxers who have far more of one punch than of the
/// others: nobody beats them.
/// </summary>
public sealed class RangeCheck : LawCheck
{
    static readonly (string From, string To)[] _words = [("Min", "Max"), ("min", "max"), ("MIN", "MAX"), ("Start", "End"), ("START", "END"), ("Begin", "End")];

    /// <summary>The most one-sided boxer hits some seven times as hard with his best hand.</summary>
    const double MostOfOnePunch = 9;

    protected override IEnumerable<string> Find() => Turned().Concat(OneSided());

    static IEnumerable<string> OneSided() =>
        from list in TableList.All()
        from jab in list.Columns.Where(column => column.Type == typeof(int) && column.Name.EndsWith("Jab", StringComparison.Ordinal))
        let what = jab.Name[..^3]
        let punches = list.Columns.Where(column => column == jab || column.Name == $"{what}Hook" || column.Name == $"{what}Upper" || column.Name == $"{what}Uppercut").ToList()
        from row in list.Rows
        let levels = punches.ConvertAll(punch => (int)punch.Get(row)!)
        where levels.Min() >= 5 && levels.Max() > MostOfOnePunch * levels.Min()
        select $"{list.NameOf(row)}: his punches are too one-sided, {string.Join(", ", punches.Zip(levels, (punch, level) => $"{punch.Name} {level}"))}";

    static IEnumerable<string> Turned() =>
        from list in TableList.All()
        from first in list.Columns
        from word in _words
        let last = list.Columns.FirstOrDefault(column => column != first && column.Name == first.Name.Replace(word.From, word.To, StringComparison.Ordinal))
        where last != null
        from row in list.Rows
        let least = Number(first.Get(row))
        let most = Number(last.Get(row))
        where most > 0 && least > most
        select $"{list.NameOf(row)}: {first.Name} {first.Get(row)} lies beyond {last.Name} {last.Get(row)}";

    /// <summary>0 for what is left open.</summary>
    static double Number(object? value) => value switch
    {
        DateTime time => time.Ticks,
        string text when double.TryParse(text, CultureInfo.InvariantCulture, out var number) => number,
        string text when DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time) => time.Ticks,
        int or long or short or byte or float or double => Convert.ToDouble(value, CultureInfo.InvariantCulture),
        _ => 0,
    };
}
