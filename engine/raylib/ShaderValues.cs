using System.Numerics;

namespace Engine;

/// <summary>Values for a shader's properties, by name: the inside of a material.</summary>
public sealed class ShaderValues
{
    static readonly Dictionary<string, int> ids = [];

    readonly List<Entry> entries = [];

    public void Set(string property, float value) => Put(property, new(value, 0, 0, 0), typeof(float));
    public void Set(string property, Color value) => Put(property, new(value.r, value.g, value.b, value.a), typeof(Color));
    public void Set(string property, Vector4 value) => Put(property, value, typeof(Vector4));

    public void Set(string property, in Matrix4x4 value)
    {
        var entry = Find(Id(property)) ?? Put(property, default, typeof(Matrix4x4));
        entry.matrix = value;
    }

    public void Set(string property, Texture? value) => Put(property, default, typeof(Texture)).texture = value;

    public bool Has(string property) => Find(Id(property)) != null;

    /// <summary>A float, a colour, a vector, a matrix or a texture; the type's default where nothing is set.</summary>
    public T? Get<T>(string property)
    {
        if (Find(Id(property)) is not { } entry)
            return default;

        var v = entry.vector;
        object? value = typeof(T) == typeof(float) ? v.X
            : typeof(T) == typeof(Color) ? new Color(v.X, v.Y, v.Z, v.W)
            : typeof(T) == typeof(Vector4) ? v
            : typeof(T) == typeof(Matrix4x4) ? entry.matrix
            : entry.texture;
        return value is T fitting ? fitting : default;
    }

    public void CopyTo(ShaderValues other)
    {
        foreach (var entry in entries)
        {
            var copy = other.Find(entry.id) ?? other.Add(entry.id);
            copy.type = entry.type;
            copy.vector = entry.vector;
            copy.matrix = entry.matrix;
            copy.texture = entry.texture;
        }
    }

    internal static int Id(string name)
    {
        if (!ids.TryGetValue(name, out var id))
            ids.Add(name, id = ids.Count);
        return id;
    }

    internal Entry? Find(int id)
    {
        foreach (var entry in entries)
            if (entry.id == id)
                return entry;
        return null;
    }

    Entry Put(string property, Vector4 value, Type type)
    {
        var id = Id(property);
        var entry = Find(id) ?? Add(id);
        (entry.vector, entry.type) = (value, type);
        return entry;
    }

    Entry Add(int id)
    {
        var entry = new Entry(id);
        entries.Add(entry);
        return entry;
    }

    internal sealed class Entry(int id)
    {
        public readonly int id = id;
        public Type type = typeof(float);
        public Vector4 vector;
        public Matrix4x4 matrix;
        public Texture? texture;
    }
}
