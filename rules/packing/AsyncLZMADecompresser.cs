using System.Buffers.Binary;
using SharpCompress.Compressors.LZMA;

namespace Rules.Packing;

/// <summary>Unpacks what <see cref="AsyncLZMACompresser"/> packed.</summary>
public sealed class AsyncLZMADecompresser : AsyncJob
{
    internal const int PropertySize = 5, HeaderSize = PropertySize + sizeof(long);

    readonly CodeProgress progress = new();

    public AsyncLZMADecompresser(Stream inputStream, Stream outputStream) => Start(inputStream, () => Decode(inputStream, outputStream));

    /// <summary>Packed bytes that are through.</summary>
    public long ProgressInSize => progress.ProgressInSize;

    void Decode(Stream packed, Stream data)
    {
        var header = new byte[HeaderSize];
        packed.ReadExactly(header);
        var size = BinaryPrimitives.ReadInt64LittleEndian(header.AsSpan(PropertySize));
        if (size < 0)
            throw new InvalidDataException("The packed data have no length.");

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
