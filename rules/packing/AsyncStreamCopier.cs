namespace Rules.Packing;

/// <summary>Copies a stream that lies in memory.</summary>
public sealed class AsyncStreamCopier : AsyncJob
{
    public const int DEFAULT_BLOCK_SIZE = 65_536;

    long copied;

    public AsyncStreamCopier(Stream inputStream, Stream outputStream, int blockSize = DEFAULT_BLOCK_SIZE) => Start(inputStream, () =>
    {
        var block = new byte[Math.Min(blockSize, Math.Max(1, inputStream.Length))];
        for (int read; (read = inputStream.Read(block)) > 0;)
        {
            outputStream.Write(block, 0, read);
            Volatile.Write(ref copied, copied + read);
        }
    });

    /// <summary>Bytes that are through.</summary>
    public long ProgressInSize => Volatile.Read(ref copied);
}
