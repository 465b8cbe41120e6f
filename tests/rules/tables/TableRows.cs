namespace Rules.Tables;

/// <summary>Gives a table the few rows that a test is about.</summary>
static class TableRows
{
    public static void Fill<TKey, TValue, TContainer, TTable>(this BaseTable<TKey, TValue, TContainer, TTable> table, TContainer rows)
        where TKey : notnull where TContainer : class where TTable : BaseTable<TKey, TValue, TContainer, TTable>, new()
    {
        System.Text.StringBuilder message = new();
        Assert.That(table.Build(message, rows, UsingFlags.All, checkValidity: false), Is.True, $"{message}");
    }
}
