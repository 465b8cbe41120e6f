namespace Game.App.Startup;

/// <summary>Reads the tables that the game works with.</summary>
public sealed partial class ContainerLoader
{
    static string? _tablePath;

    /// <summary>The folder of the packed tables; that of the program itself until another was downloaded.</summary>
    public static string TablePath
    {
        get => _tablePath ?? Path.Combine(Device.contentFolder, "files", "tables");
        set => _tablePath = value;
    }

    public static string GetTablePathName(string filename) => Path.Combine(TablePath, Path.ChangeExtension(filename, "ffs"));
}
