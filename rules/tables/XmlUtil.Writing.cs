namespace Rules.Tables;

public static partial class XmlUtil
{
    public static byte[] CompressGZip(byte[] bytes)
    {
        using var memory = Headed(bytes.Length);
        using (var stream = new GZipStream(memory, CompressionLevel.Optimal, leaveOpen: true))
            stream.Write(bytes);
        return memory.ToArray();
    }

    public static byte[] Encrypt(byte[] bytes, QuorinSymmetricAlgorithm cipher)
    {
        using var memory = Headed(bytes.Length);
        using (var stream = cipher.CreateEncryptStream(memory))
            stream.Write(bytes);
        return memory.ToArray();
    }

    static MemoryStream Headed(int length)
    {
        var memory = new MemoryStream();
        Span<byte> head = stackalloc byte[4];
        BinaryPrimitives.WriteInt32LittleEndian(head, length);
        memory.Write(head);
        return memory;
    }
}
