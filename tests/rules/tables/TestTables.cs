namespace Rules.Tests.Tables;

/// <summary>Tables that hold just what a test says, for as long as it runs.</summary>
sealed class TestTables : IDisposable
{
    public TestTables(params (ConstantsType type, double value)[] constants)
    {
        XmlUtil.ReleaseTables();
        foreach (var (type, value) in constants)
            ConstantTable.Items[type] = value;
    }

    /// <summary>Builds a table, and answers its report.</summary>
    public string Build(IDataTable table, object container)
    {
        var message = new StringBuilder();
        table.Build(message, container, checkValidity: false);
        return message.ToString();
    }

    public void Dispose() => XmlUtil.ReleaseTables();
}
