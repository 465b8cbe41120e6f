namespace Game.Data;

/// <summary>What holds in all rows of tables, whatever their numbers are. The file says how each part is written.</summary>
public sealed class TableLaws : SettingsAsset
{
    public string names = "";
    public string ways = "";
    public string[] used = [];
    public string needs = "";
    public string[] alike = [];
    public string series = "";
    public string hundreds = "";
    public string prizes = "";
    public string[] fromZero = [];
    public string order = "";
    public string belong = "";
    public string unique = "";
    public string choices = "";
    public string empty = "";
    public string[] filled = [];
    public string[] meant = [];

    /// <summary>None where the file is at fault, which the check of all assets tells.</summary>
    public static TableLaws all => AssetLoader.Load<TableLaws>(nameof(TableLaws)) ?? new();

    /// <summary>The rows of one of its parts, whose first line names the columns.</summary>
    public static IEnumerable<string[]> RowsOf(string part, char between = '|') =>
        part.Split('\n').Where(line => line.Contains(between, StringComparison.Ordinal)).Skip(1).Select(line => line.Split(between, StringSplitOptions.TrimEntries));
}
