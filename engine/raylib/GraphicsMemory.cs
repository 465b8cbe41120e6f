using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// What a texture, a shader or a geometry holds in the graphics memory. When nobody refers to its owner any more, the
/// graphics free it at the end of a frame.
/// </summary>
sealed class GraphicsMemory(IGraphics holder, ConcurrentQueue<GraphicsMemory> lost, Action<GraphicsMemory> free)
{
    ~GraphicsMemory() => lost.Enqueue(this);

    public IGraphics holder { get; } = holder;

    /// <summary>The numbers under which the graphics processor knows it.</summary>
    public uint id, second, third;

    /// <summary>What lies there: the owner's version, and the room that was taken.</summary>
    public int version, indexVersion, bytes;

    /// <summary>A texture's sizes: itself and the smaller ones from which it is drawn when it appears small.</summary>
    public int copies;

    public void Free()
    {
        GC.SuppressFinalize(this);
        free(this);
    }
}
