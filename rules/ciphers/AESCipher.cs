namespace Rules.Ciphers;

/// <summary>Enciphers blocks and texts with AES. The length of the key chooses the strength: 16, 24 or 32 bytes.</summary>
public sealed class AESCipher : IDisposable
{
    readonly Aes _cipher = Aes.Create();

    /// <param name="key">In hexadecimal, as is the start block of 16 bytes.</param>
    /// <param name="initialVector">The start block. Never use one twice with the same key.</param>
    public AESCipher(string key, string initialVector)
    {
        if (string.IsNullOrEmpty(key))
            throw new ArgumentException("The key is not null.", nameof(key));
        if (string.IsNullOrEmpty(initialVector))
            throw new ArgumentException("The initial vector cis not null.", nameof(initialVector));

        _cipher.Key = hex2Byte(key);
        _cipher.IV = hex2Byte(initialVector);
    }

    public static byte[] hex2Byte(string hex) => QuorinSymmetricAlgorithm.Hex2Byte(hex);

    public bool Encrypt(out byte[] dest, byte[]? src, int read_pos, int length)
    {
        if (src is null)
            throw new ArgumentException("[AESCipher] Encrypt failed, src == null");

        dest = Try(() => _cipher.EncryptCbc(src.AsSpan(read_pos, length), _cipher.IV), "[AESCipher] Encrypt failed, invalid src", $"{src.Length}");
        return true;
    }

    /// <summary>The enciphered text in Base64.</summary>
    public string Encrypt(string? text) => Encrypt(Encoding.UTF8.GetBytes(text ?? ""));

    public string Encrypt(byte[]? bytes) => bytes is null
        ? throw new ArgumentException("text is null!(Encrypt)", "text")
        : Convert.ToBase64String(Try(() => _cipher.EncryptCbc(bytes, _cipher.IV), "text is not a valid string!(Encrypt)", "text"));

    public void Decrypt(out byte[] dest, byte[]? src, int srcOffset, ushort len)
    {
        if (src is null)
            throw new ArgumentException("text is not null.");

        dest = Try(() => _cipher.DecryptCbc(src.AsSpan(srcOffset, len), _cipher.IV), null, "[AESCipher] Decrypt");
    }

    public string Decrypt(string? text) => string.IsNullOrEmpty(text)
        ? throw new ArgumentException("text is not null.")
        : Encoding.UTF8.GetString(Try(() => _cipher.DecryptCbc(Convert.FromBase64String(text), _cipher.IV), "text is not a valid string!(Decrypt)", "text"));

    public void Dispose() => _cipher.Dispose();

    static byte[] Try(Func<byte[]> work, string? message, string name)
    {
        try
        {
            return work();
        }
        catch (Exception e) when (e is CryptographicException or FormatException or ArgumentOutOfRangeException)
        {
            throw new ArgumentException(message ?? e.Message, name, e);
        }
    }
}
