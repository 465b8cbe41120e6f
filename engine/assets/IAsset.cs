using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A class whose objects are loaded from built files. It brings its own reader; nothing else needs to be registered.</summary>
public interface IAsset<T> where T : IAsset<T>
{
    /// <summary>Reads what the content builder wrote with <c>job.Add&lt;T&gt;(path, …)</c>. Runs on the main thread.</summary>
    static abstract T Read(AssetFile file);
}

/// <summary>One built asset on its way into memory.</summary>
/// <param name="path">Its path as the builder wrote it, without extension: "animation/boxer/Jab_L".</param>
/// <param name="length">In bytes.</param>
/// <param name="read">Reads so many bytes from a place on.</param>
public sealed class AssetFile(string path, int length, Func<int, int, byte[]> read)
{
    /// <summary>One that is in memory already.</summary>
    public AssetFile(string path, byte[] bytes) : this(path, bytes.Length, (offset, count) => bytes.AsSpan(offset, count).ToArray()) { }

    public string path { get; } = path;
    public int length { get; } = length;

    /// <summary>The last part of the path.</summary>
    public string name => path[(path.LastIndexOf('/') + 1)..];

    public ReadOnlyMemory<byte> bytes => field.IsEmpty ? field = read(0, length) : field;

    /// <summary>For who needs only some of it, or the rest later.</summary>
    public byte[] Part(int offset, int count) => read(offset, Math.Clamp(length - offset, 0, count));

    public BinaryReader Open() => new(MemoryMarshal.TryGetArray(bytes, out var array)
        ? new MemoryStream(array.Array!, array.Offset, array.Count, writable: false)
        : new MemoryStream(bytes.ToArray(), writable: false));
}
