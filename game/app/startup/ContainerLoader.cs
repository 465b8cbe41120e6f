using System.Diagnostics.CodeAnalysis;

namespace Game.App.Startup;

/// <summary>Reads the tables that the game works with.</summary>
public sealed partial class ContainerLoader
{
    /// <summary>The folder of the packed tables; that of the program itself until another was downloaded.</summary>
    [AllowNull]
    public static string TablePath
    {
        get => field ?? Path.Combine(Device.contentFolder, "files", "tables");
        set;
    }

    public static string GetTablePathName(string filename) => Path.Combine(TablePath, Path.ChangeExtension(filename, "ffs"));

    /// <summary>Reads and builds all tables. The game does not start on half its data.</summary>
    public static void ReadAll()
    {
        XmlUtil.ParallelDecryptDeserializeAll(TablePath, "ffs", UsingFlags.All, File.ReadAllText(Path.Combine(TablePath, "key.txt")).Trim(), out var message);
        XmlUtil.TableBuildAll(message, checkValidity: true);
        if (XmlUtil.Faults is [var first, ..])
            throw new InvalidDataException(first);
    }
}
