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
public sealed record AssetFile(string path, ReadOnlyMemory<byte> bytes)
{
    /// <summary>The last part of the path.</summary>
    public string name => path[(path.LastIndexOf('/') + 1)..];

    public BinaryReader Open() => new(MemoryMarshal.TryGetArray(bytes, out var array)
        ? new MemoryStream(array.Array!, array.Offset, array.Count, writable: false)
        : new MemoryStream(bytes.ToArray(), writable: false));
}
