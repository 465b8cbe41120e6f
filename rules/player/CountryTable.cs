namespace Rules.Player;

/// <summary>A country that a player can choose.</summary>
public sealed class CountryItem
{
    [Column("Country")] public string CountryCode = "";
    [Column("Locale")] public string LocaleCode = "";
}

public sealed class CountryContainer : TableContainer
{
    [Rows("Countries")] public List<CountryItem> items = [];
}

/// <summary>The countries by their codes.</summary>
public sealed class CountryTable : BaseTable<string, CountryItem, CountryContainer, CountryTable>
{
    public List<CountryItem> GetAllCountries() => [.. Items.Values];

    /// <summary>The first row of a code counts. A check refuses doubled ones.</summary>
    protected override bool Build(StringBuilder message, CountryContainer container, bool checkValidity)
    {
        var conflicts = container.items.GroupBy(row => row.CountryCode).SelectMany(rows => rows.Skip(1)).ToArray();
        if (checkValidity && conflicts.Length > 0)
        {
            message.Append($"Build Failed : {XmlFileName}\n");
            foreach (var row in conflicts)
                message.Append($"  [Cause: [{row.CountryCode}] Conflicts!]\n");
            return false;
        }

        foreach (var row in container.items)
            Items.TryAdd(row.CountryCode, row);
        return true;
    }
}
