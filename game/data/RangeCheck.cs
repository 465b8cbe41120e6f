namespace Game.Data;

/// <summary>Looks for what ends before it begins, or is at most less than at least: nobody ever gets there.</summary>
public sealed class RangeCheck : IContentCheck
{
    static readonly (string From, string To)[] _words = [("Min", "Max"), ("min", "max"), ("MIN", "MAX"), ("Start", "End"), ("START", "END"), ("Begin", "End")];

    public IEnumerable<string> Faults() =>
        from list in TableList.All()
        from first in list.Columns
        from word in _words
        let last = list.Columns.FirstOrDefault(column => column != first && column.Name == first.Name.Replace(word.From, word.To, StringComparison.Ordinal))
        where last != null
        from row in list.Rows
        let least = Number(first.Get(row))
        let most = Number(last.Get(row))
        where most > 0 && least > most
        select $"{list.Name} {list.Columns[0].Get(row)}: {first.Name} {first.Get(row)} lies beyond {last.Name} {last.Get(row)}";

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
