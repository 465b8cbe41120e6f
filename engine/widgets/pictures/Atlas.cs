using System.Numerics;

namespace Engine;

/// <summary>A small picture in an atlas. Sizes are units; the texture may be finer.</summary>
/// <param name="border">Left, bottom, right and top edge that a sliced picture keeps.</param>
/// <param name="place">Left, bottom, right and top in the texture, from 0 to 1.</param>
public sealed record AtlasEntry(string name, int width, int height, Vector4 border, Vector4 place);

/// <summary>Many small pictures in one texture.</summary>
public sealed class Atlas : IAsset<Atlas>
{
    // What is loaded for all sprites: the game has a few atlases and keeps them.
    static readonly Dictionary<string, Atlas> _byName = new(StringComparer.OrdinalIgnoreCase);
    static string? _folder;

    readonly Dictionary<string, AtlasEntry> _entries = new(StringComparer.OrdinalIgnoreCase);
    readonly string _path;
    Texture? _texture;

    Atlas(string path, float density, IEnumerable<AtlasEntry> entries)
    {
        (_path, this.density) = (path, density);
        foreach (var entry in entries)
            _entries[entry.name] = entry;
    }

    /// <summary>Read when it is first drawn: most screens show a few atlases, and each fills many megabytes.</summary>
    public Texture texture => _texture ??= AssetLoader.Load<Texture>(_path) ?? Texture.white;

    /// <summary>Pixels of the texture for each unit.</summary>
    public float density { get; }
    public IReadOnlyCollection<AtlasEntry> entries => _entries.Values;

    public bool Has(string name) => _entries.ContainsKey(name);
    public AtlasEntry? Get(string name) => _entries.GetValueOrDefault(name);

    /// <summary>The names of all pictures in all atlases.</summary>
    public static IReadOnlyCollection<string> names => All().Keys;

    /// <summary>The atlas that has a picture of this name.</summary>
    public static Atlas? Find(string name)
    {
        var atlas = All().GetValueOrDefault(name);
        if (atlas is { _texture: null } && !GameLoop.isHeadless)
            AssetLoader.Expect<Texture>(atlas._path);
        return atlas;
    }

    /// <summary>Lets sprites show a picture that was made while the program runs, under a name that no atlas has.</summary>
    public static void Add(string name, Texture picture) =>
        All()[name] = new("", 1, [new(name, picture.width, picture.height, default, new(0, 0, 1, 1))]) { _texture = picture };

    static Dictionary<string, Atlas> All()
    {
        if (_folder != Device.contentFolder)
        {
            _folder = Device.contentFolder;
            _byName.Clear();
            foreach (var atlas in AssetLoader.LoadAll<Atlas>(""))
                foreach (var entry in atlas.entries)
                    _byName[entry.name] = atlas;
        }
        return _byName;
    }

    public static Atlas Read(AssetFile file)
    {
        using var reader = file.Open();
        var density = reader.ReadSingle();
        var entries = new AtlasEntry[reader.ReadInt32()];
        for (var i = 0; i < entries.Length; i++)
            entries[i] = new(reader.ReadString(), reader.ReadInt32(), reader.ReadInt32(), ReadVector(reader), ReadVector(reader));
        return new(file.path, density, entries);
    }

    /// <summary>Writes what <see cref="Read"/> reads. The texture is an asset of its own with the same path.</summary>
    public static void Write(BinaryWriter writer, float density, IReadOnlyCollection<AtlasEntry> entries)
    {
        writer.Write(density);
        writer.Write(entries.Count);
        foreach (var entry in entries)
        {
            writer.Write(entry.name);
            writer.Write(entry.width);
            writer.Write(entry.height);
            WriteVector(writer, entry.border);
            WriteVector(writer, entry.place);
        }
    }

    static Vector4 ReadVector(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    static void WriteVector(BinaryWriter writer, Vector4 v)
    {
        writer.Write(v.X);
        writer.Write(v.Y);
        writer.Write(v.Z);
        writer.Write(v.W);
    }
}
