/*
 * Copies unmanaged values to and from a stream as raw memory, so writer and reader must agree on
 * type, field layout and byte order.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Plain values in built files, written as they lie in memory.</summary>
public static class BinaryBlocks
{
    public static void WriteOne<T>(this BinaryWriter writer, T value) where T : unmanaged =>
        writer.Write(MemoryMarshal.AsBytes(new ReadOnlySpan<T>(in value)));

    /// <summary>
    /// Throws if the stream ends before a whole value.
    /// </summary>
    public static T ReadOne<T>(this BinaryReader reader) where T : unmanaged =>
        MemoryMarshal.Read<T>(reader.ReadBytes(Unsafe.SizeOf<T>()));

    /// <summary>Their number, then the values.</summary>
    public static void WriteMany<T>(this BinaryWriter writer, ReadOnlySpan<T> values) where T : unmanaged
    {
        // Counts elements, not bytes: three 12-byte values give 3, then 36 bytes.
        writer.Write(values.Length);
        writer.Write(MemoryMarshal.AsBytes(values));
    }

    public static T[] ReadMany<T>(this BinaryReader reader) where T : unmanaged
    {
        var count = reader.ReadInt32();
        // Cast only views the bytes as values; ToArray makes the typed array.
        return MemoryMarshal.Cast<byte, T>(reader.ReadBytes(count * Unsafe.SizeOf<T>())).ToArray();
    }
}
