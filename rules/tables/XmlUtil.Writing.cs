namespace Rules.Tables;

public static partial class XmlUtil
{
    /// <summary>Makes an enciphered file out of each plain document of a folder, beside it.</summary>
    public static void EncryptSerializeAll(string path, string resourceKey, StringBuilder message)
    {
        using var cipher = CreateEncryptAlgorithm(resourceKey);
        foreach (var type in GetTableClasses(UsingFlags.All))
        {
            var source = FileNameOf(type, "xml");
            try
            {
                var document = File.ReadAllBytes(Path.Combine(path, source));
                File.WriteAllBytes(Path.Combine(path, FileNameOf(type, "ffs")), Encrypt(CompressGZip(document), cipher));
                message.Append($"Serialize Success, {source}\n");
            }
            catch (Exception e)
            {
                message.Append($"Serialize Failed, Container:{source}, Message:{e}");
            }
        }
    }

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
