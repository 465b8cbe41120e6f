namespace Server;

/// <summary>The packed tables: the server plays by them, and clients get them from here.</summary>
public sealed class TableFiles
{
    const string KeyFile = "key.txt";

    readonly string folder;

    public TableFiles(string folder)
    {
        this.folder = folder;
        Key = File.ReadAllText(Path.Combine(folder, KeyFile)).Trim();
    }

    /// <summary>Opens the files. Clients get it with the patch info.</summary>
    public string Key { get; }

    /// <summary>Reads and builds all tables. A damaged one would let players buy for nothing, so it ends the start.</summary>
    public void Load()
    {
        XmlUtil.ParallelDecryptDeserializeAll(folder, "ffs", UsingFlags.Server, Key, out var message);
        XmlUtil.TableBuildAll(message, checkValidity: true);
        if (XmlUtil.Faults is [var first, ..])
            throw new InvalidDataException($"The tables in {folder} can't be used. {first}");
    }
}
