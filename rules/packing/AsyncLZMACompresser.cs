using SharpCompress.Compressors.LZMA;

namespace Rules.Packing;

/// <summary>Packs a stream: five bytes of properties, eight of the length, the packed data.</summary>
public sealed class AsyncLZMACompresser : AsyncJob
{
    /// <param name="outputStream">Can be searched: the properties are known only at the end.</param>
    public AsyncLZMACompresser(Stream inputStream, Stream outputStream) => Start(inputStream, () => Encode(inputStream, outputStream));

    void Encode(Stream data, Stream packed)
    {
        var start = packed.Position;
        packed.Write(new byte[AsyncLZMADecompresser.PropertySize]);
        packed.Write(BitConverter.GetBytes(data.Length));

        byte[] properties;
        using (var lzma = LzmaStream.Create(LzmaEncoderProperties.Default, false, packed))
        {
            var block = new byte[AsyncStreamCopier.DEFAULT_BLOCK_SIZE];
            for (int read; (read = data.Read(block)) > 0;)
                lzma.Write(block, 0, read);
            properties = lzma.Properties;
        }

        packed.Position = start;
        packed.Write(properties);
        packed.Seek(0, SeekOrigin.End);
    }
}
