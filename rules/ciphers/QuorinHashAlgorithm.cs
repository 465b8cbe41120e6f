namespace Rules.Ciphers;

public enum HashAlgorithmType
{
    SHA1, SHA256, SHA384, SHA512, MD5,
}

/// <summary>Digests of streams, named by a number.</summary>
public static class QuorinHashAlgorithm
{
    /// <summary>The digest of what is left of the stream.</summary>
    public static byte[] ComputeHash(HashAlgorithmType type, Stream inputStream) =>
        CryptographicOperations.HashData(new HashAlgorithmName(type.ToString()), inputStream);

    public static string ComputeHashToBase64String(HashAlgorithmType type, Stream inputStream) =>
        Convert.ToBase64String(ComputeHash(type, inputStream));

    /// <summary>32 lower-case digits. Files are named so, and pages signed; it keeps no secret.</summary>
    public static string MakeMd5(string src) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(src)));
}
