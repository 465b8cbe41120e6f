namespace Game.Data;

/// <summary>Looks for what a new row needs elsewhere and nobody thought of: a place among others, or a text that programs find by what stands in the row.</summary>
public sealed class NeedCheck : LawCheck
{
    protected override IEnumerable<string> Find()
    {
        var lists = TableList.All();
        return from law in TableLaws.RowsOf(TableLaws.all.needs)
               let home = TableList.WithColumn(law[0], lists)
               let isText = law[2].Contains('#', StringComparison.Ordinal)
               let there = isText ? [] : NumbersIn(law[2], lists)
               from row in home.Rows.Rows
               from part in PartsOf(home.Column.Get(row))
               let place = law[2].Replace("#", part, StringComparison.Ordinal)
               where isText ? !StringTable.Instance.IsExist(place, LangId.en_US) : !there.Contains(part)
               select $"{home.Rows.NameOf(row)}: has no {law[1]}: {(isText ? $"there is no text '{place}'" : $"{part} stands nowhere in {place}")}";
    }

    static HashSet<string> NumbersIn(string name, List<TableList> lists)
    {
        var (rows, column) = TableList.WithColumn(name, lists);
        return [.. rows.NumbersOf(column).Select(number => $"{number}")];
    }

    /// <summary>Of a name its last part, which is a number.</summary>
    static IEnumerable<string> PartsOf(object? cell) => cell switch
    {
        string name => [name.Split('_')[^1]],
        IEnumerable many => many.Cast<object>().Select(one => $"{one}"),
        _ => [$"{cell}"],
    };
}
