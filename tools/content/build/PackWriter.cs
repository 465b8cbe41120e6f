using System.IO.Compression;

namespace ContentBuilder.Build;

/// <summary>The assets of one pack that the game opens by itself, with <c>AssetPack.Open</c>. The first one is its main asset.</summary>
public sealed class PackWriter
{
    const string Data = "data";

    // The same assets give the same file, whenever they are packed.
    static readonly DateTimeOffset _always = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly List<AssetEntry> _entries = [];
    readonly MemoryStream _data = new();

    internal PackWriter() { }

    public void Add<T>(string path, Action<BinaryWriter> write) where T : IAsset<T>
    {
        var offset = (int)_data.Length;
        using (var writer = new BinaryWriter(_data, System.Text.Encoding.UTF8, leaveOpen: true))
            write(writer);
        _entries.Add(new(typeof(T).Name, path, Data, offset, (int)_data.Length - offset));
    }

    internal void Write(Stream stream)
    {
        using var zip = new ZipArchive(stream, ZipArchiveMode.Create, leaveOpen: true);
        Write(zip, AssetIndex.FileName, file => AssetIndex.Write(file, _entries));
        Write(zip, Data, _data.WriteTo);
    }

    static void Write(ZipArchive zip, string name, Action<Stream> write)
    {
        var entry = zip.CreateEntry(name);
        entry.LastWriteTime = _always;
        using var file = entry.Open();
        write(file);
    }
}
