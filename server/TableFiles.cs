namespace Server;

/// <summary>The packed tables: the server plays by them, and clients download them from here, with the bundles and posters that lie beside them.</summary>
public sealed class TableFiles
{
    /// <summary>The folder of the pictures of events.</summary>
    public const string Posters = "Posters";

    const string KeyFile = "key.txt";
    const string Extension = "ffs";

    static TableFiles? _last;

    readonly string folder;
    readonly Dictionary<string, PublishedFolder> published;

    public TableFiles(string folder)
    {
        this.folder = folder;
        Key = File.ReadAllText(Path.Combine(folder, KeyFile)).Trim();
        published = new()
        {
            ["XML"] = new(folder, "XML", $".{Extension}"),
            ["Android"] = new(Path.Combine(folder, "..", "bundles"), "Android", ".lzma"),
            [Posters] = new(Path.Combine(folder, "..", "posters"), Posters, ".png"),
        };
    }

    /// <summary>Nobody else fills or changes the tables here, so a server finds them as the one before has left them.</summary>
    internal static bool StayAsRead { get; set; }

    /// <summary>Opens the files. Clients get it with their address.</summary>
    public string Key { get; }

    /// <summary>Others have another one. Clients make it of the list that they download.</summary>
    public string Stamp => field ??= SeenPrices.StampOf(published["XML"].Read(PublishedFolder.ListName)!);

    public IEnumerable<string> PosterNames => published[Posters].Names;

    /// <summary>Reads and builds all tables. A damaged one would let players buy for nothing, so it ends the start.</summary>
    public void Load()
    {
        if (StayAsRead && _last?.Stamp == Stamp)
            return;

        _last = null;
        XmlUtil.ParallelDecryptDeserializeAll(folder, Extension, UsingFlags.Server, Key, out var message);
        XmlUtil.TableBuildAll(message, checkValidity: true);
        if (XmlUtil.Faults is [var first, ..])
            throw new InvalidDataException($"The tables in {folder} can't be used. {first}");
        _last = this;
    }

    /// <summary>The texts of a language, for what is read outside the game. Most players know English.</summary>
    public Dictionary<string, string> ReadTexts(string language)
    {
        var type = language == $"{LangId.ko_KR}" ? typeof(ko_KRContainer) : typeof(en_USContainer);
        var texts = (StringBaseContainer?)XmlUtil.DecryptDeserialize(type, Path.Combine(folder, XmlUtil.FileNameOf(type, Extension)), Key);
        return (texts?.Items ?? []).GroupBy(item => item.Key, StringComparer.OrdinalIgnoreCase).ToDictionary(same => same.Key, same => same.Last().Item, StringComparer.OrdinalIgnoreCase);
    }

    /// <summary>A file that clients may have; none for any other name.</summary>
    public byte[]? Read(string address, string name) => published.GetValueOrDefault(address)?.Read(name);
}
