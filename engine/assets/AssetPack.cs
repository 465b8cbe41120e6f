using System.IO.Compression;

namespace Engine;

/// <summary>Assets that travel together, with their index: the whole of the built content, or a zip file for one cut-scene.</summary>
public sealed class AssetPack : IDisposable
{
    readonly Func<string, int, int, byte[]> _read;
    readonly IDisposable? _source;
    readonly AssetEntry[] _entries;
    readonly Dictionary<(string type, string path), AssetEntry> _byPath;
    Dictionary<(string type, string name), string?>? _byName;

    AssetPack(Func<string, int, int, byte[]> read, byte[] index, IDisposable? source = null)
    {
        (_read, _source, _entries) = (read, source, AssetIndex.Read(index));
        _byPath = new(_entries.Length, AssetPathComparer.instance);
        foreach (var entry in _entries)
            _byPath.TryAdd((entry.Type, entry.Path), entry);
    }

    internal IReadOnlyList<AssetEntry> entries => _entries;

    /// <summary>Other packs, with what the templates of this one include.</summary>
    public IReadOnlyList<AssetPack> needs { get; set; } = [];

    /// <summary>The paths of everything in the pack.</summary>
    public string[] names => [.. _entries.Select(e => e.Path).Distinct()];

    /// <summary>The asset for whose sake the pack exists: its first.</summary>
    public object? main => _entries.Length > 0 ? AssetReader.ForName(_entries[0].Type)?.Read(this, _entries[0].Path) : null;

    /// <summary>A zip file or a folder; null if it is missing or damaged.</summary>
    public static AssetPack? Open(string file)
    {
        try
        {
            if (Directory.Exists(file))
                return new((name, offset, length) => ReadPart(Path.Combine(file, name), offset, length), File.ReadAllBytes(Path.Combine(file, AssetIndex.FileName)));

            if (!File.Exists(file))
                return null;
            var zip = new ZipSource(file);
            return new(zip.Read, zip.Read(AssetIndex.FileName), zip);
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public T? Load<T>(string name) where T : class => (T?)AssetReader.For(typeof(T))?.Read(this, name);

    internal AssetFile? Find(string type, string path)
    {
        if (!_byPath.TryGetValue((type, path), out var entry))
            return null;
        return new(entry.Path, entry.Length, (offset, length) => _read(entry.File, entry.Offset + offset, length));
    }

    /// <summary>The path of the only asset of a type whose last part is that name; "" if there is none, null if there are several.</summary>
    internal string? PathOf(string type, string name)
    {
        if (_byName == null)
        {
            _byName = new(AssetPathComparer.instance);
            foreach (var entry in _entries)
                if (!_byName.TryAdd((entry.Type, entry.Path[(entry.Path.LastIndexOf('/') + 1)..]), entry.Path))
                    _byName[(entry.Type, entry.Path[(entry.Path.LastIndexOf('/') + 1)..])] = null;
        }
        return _byName.GetValueOrDefault((type, name), "");
    }

    /// <summary>The path as the content wrote it: names are data, and asking for them in other letters must not change them.</summary>
    internal string Spelled(string type, string path) => _byPath.TryGetValue((type, path), out var entry) ? entry.Path : path;

    internal bool Has(string type, string path) => _byPath.ContainsKey((type, path));

    public void Dispose() => _source?.Dispose();

    /// <summary>No file stays open: there are hundreds, and some systems let a program hold 256 handles in all.</summary>
    static byte[] ReadPart(string file, int offset, int length)
    {
        using var handle = File.OpenHandle(file, share: FileShare.ReadWrite | FileShare.Delete);
        var bytes = GC.AllocateUninitializedArray<byte>(length);
        for (var done = 0; done < length;)
        {
            var now = RandomAccess.Read(handle, bytes.AsSpan(done), offset + done);
            if (now == 0)
                throw new EndOfStreamException($"{file} is cut off");
            done += now;
        }
        return bytes;
    }

    sealed class ZipSource(string file) : IDisposable
    {
        readonly ZipArchive _zip = ZipFile.OpenRead(file);
        readonly Dictionary<string, byte[]> _files = [];

        public byte[] Read(string name)
        {
            if (_files.TryGetValue(name, out var bytes))
                return bytes;
            var entry = _zip.GetEntry(name) ?? throw new InvalidDataException($"{file} has no {name}");
            using var stream = entry.Open();
            using var copy = new MemoryStream();
            stream.CopyTo(copy);
            return _files[name] = copy.ToArray();
        }

        public byte[] Read(string name, int offset, int length) => Read(name).AsSpan(offset, length).ToArray();

        public void Dispose() => _zip.Dispose();
    }
}

/// <summary>Compares paths without letter case.</summary>
sealed class AssetPathComparer : IEqualityComparer<(string type, string path)>
{
    public static readonly AssetPathComparer instance = new();

    public bool Equals((string type, string path) x, (string type, string path) y) =>
        x.type == y.type && string.Equals(x.path, y.path, StringComparison.OrdinalIgnoreCase);

    public int GetHashCode((string type, string path) key) =>
        HashCode.Combine(key.type, key.path.GetHashCode(StringComparison.OrdinalIgnoreCase));
}
