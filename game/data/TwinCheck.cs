namespace Game.Data;

/// <summary>Looks for two rows that share what all others have for themselves, as a text or what something is made of: one was copied and not changed.</summary>
public sealed class TwinCheck : LawCheck
{
    /// <summary>Among fewer it says nothing.</summary>
    const int Many = 5;

    protected override IEnumerable<string> Find() => Single().Concat(TableLaws.RowsOf(TableLaws.all.unique).SelectMany(Twice));

    static IEnumerable<string> Twice(string[] law) =>
        from alike in TableList.Named(law[0], TableList.All()).PartsBy(law[1])
        where alike.Rows.Count > 1
        select $"{alike.Name}: stands there {alike.Rows.Count} times";

    static IEnumerable<string> Single() =>
        from list in TableList.All()
        from column in list.Columns.Where(column => column.Get(list.Rows[0]) is string or IList || column.Name.EndsWith("ID", StringComparison.OrdinalIgnoreCase))
        let kinds = list.Rows.GroupBy(row => TextOf(column.Get(row))).Where(kind => kind.Key.Length > 0).ToList()
        where kinds.Count >= Many && kinds.Sum(kind => kind.Count()) == kinds.Count + 1
        let twins = kinds.Find(kind => kind.Count() > 1)!
        select $"{list.NameOf(twins.Last())}: has the {column.Name} of {list.NameOf(twins.First())}";

    static string TextOf(object? value) => value switch
    {
        null or 0 => "",
        string text => text,
        IEnumerable list => string.Join(' ', list.Cast<object>()),
        _ => $"{value}",
    };
}
