using System.Buffers.Binary;
using SharpCompress.Compressors.LZMA;

namespace Rules.Packing;

/// <summary>Unpacks what <see cref="AsyncLZMACompresser"/> packed.</summary>
public sealed class AsyncLZMADecompresser : AsyncJob
{
    internal const int PropertySize = 5, HeaderSize = PropertySize + sizeof(long);

    readonly CodeProgress progress = new();

    /// <param name="most">Bytes that it may unpack to: a small file can hold gigabytes.</param>
    public AsyncLZMADecompresser(Stream inputStream, Stream outputStream, long most) => Start(inputStream, () => Decode(inputStream, outputStream, most));

    /// <summary>Packed bytes that are through.</summary>
    public long ProgressInSize => progress.ProgressInSize;

    void Decode(Stream packed, Stream data, long most)
    {
        var header = new byte[HeaderSize];
        packed.ReadExactly(header);
        var size = BinaryPrimitives.ReadInt64LittleEndian(header.AsSpan(PropertySize));
        if (size < 0)
            throw new InvalidDataException("The packed data have no length.");
        if (size > most)
            throw new InvalidDataException($"The packed data hold {size} bytes, which is too much.");

        using var lzma = LzmaStream.Create(header[..PropertySize], packed, packed.Length - HeaderSize, size, false);
        var block = new byte[AsyncStreamCopier.DEFAULT_BLOCK_SIZE];
        var left = size;
        for (int read; left > 0 && (read = lzma.Read(block, 0, (int)Math.Min(block.Length, left))) > 0; left -= read)
        {
            data.Write(block, 0, read);
            progress.SetProgress(packed.Position, size - left + read);
        }
        if (left > 0)
            throw new InvalidDataException("The packed data are cut off.");
    }
}
