namespace Game.Data;

/// <summary>Looks for columns that nobody fills any more: a line is lost among those from which many rows are made.</summary>
public sealed class EmptyColumnCheck : IContentCheck
{
    public IEnumerable<string> Faults()
    {
        if (!TableList.areWhole)
            return [];
        var meant = TableLaws.RowsOf(TableLaws.all.empty).ToDictionary(law => law[0], law => law[1].Split(' '));
        return from list in TableList.All()
               let blank = Activator.CreateInstance(list.Rows[0].GetType())!
               from column in list.Columns
               where !meant.GetValueOrDefault(list.Name, []).Contains(column.Name) && list.Rows.All(row => IsEmpty(column.Get(row), column.Get(blank)))
               select $"{list.Name}: no row has a {column.Name} any more. If that is meant, TableLaws.yaml wants to know";
    }

    static bool IsEmpty(object? value, object? blank) => value is null or "" or IList { Count: 0 } || value.Equals(blank);
}
