namespace Game.Data;

/// <summary>Looks for a row that says or does something else than its like: it has the text of one kind of goal and the deeds of another, or a level has two prices.</summary>
public sealed class BelongCheck : LawCheck
{
    protected override IEnumerable<string> Find()
    {
        var lists = TableList.All();
        return from law in TableLaws.RowsOf(TableLaws.all.belong)
               let list = TableList.Named(law[0], lists)
               from same in list.Rows.GroupBy(row => TextOf(list[law[1]].Get(row)))
               where same.Key is not ("" or "0" or "-1")
               from column in law[2].Split(' ')
               let kinds = same.GroupBy(row => TextOf(list[column].Get(row))).OrderByDescending(kind => kind.Count()).ToList()
               from other in kinds.Skip(1).SelectMany(kind => kind)
               select $"{list.NameOf(other)}: its {column} is '{TextOf(list[column].Get(other))}', but '{kinds[0].Key}' where the {law[1]} is '{same.Key}', too";
    }

    static string TextOf(object? value) => value is string or not IEnumerable ? $"{value}" : string.Join(' ', ((IEnumerable)value).Cast<object>());
}
