namespace Rules.Ciphers;

public enum KeyPairAlgorithmType
{
    DES, TripleDES, RC2, RSA, DSA,
}

public enum EncodingType
{
    ASCII, Unicode, UTF7, UTF8, UTF32,
}

/// <summary>A cipher that is named by a number, as stored settings and other programs name it.</summary>
public class QuorinKeyPairAlgorithm(KeyPairAlgorithmType algorithmType, EncodingType encodingType)
{
    public KeyPairAlgorithmType AlgorithmType { get; set; } = algorithmType;
    public EncodingType EncodingType { get; set; } = encodingType;

    /// <summary>For derived ciphers that take text.</summary>
    protected Encoding Encoding { get; } = encodingType switch
    {
        EncodingType.ASCII => Encoding.ASCII,
        EncodingType.Unicode => Encoding.Unicode,
#pragma warning disable SYSLIB0001 // Old texts may still be in it.
        EncodingType.UTF7 => Encoding.UTF7,
#pragma warning restore SYSLIB0001
        EncodingType.UTF8 => Encoding.UTF8,
        EncodingType.UTF32 => Encoding.UTF32,
        _ => throw new ArgumentException($"undeclared EncoderType:{(int)encodingType}", "type"),
    };

    /// <summary>For reports of what a file was written with.</summary>
    public override string ToString() => $"{AlgorithmType}, {EncodingType}";
}

/// <summary>
/// Enciphers and deciphers streams in chained blocks of 8 bytes with padding. These ciphers are old: they keep files from
/// casual eyes and are what existing files were written with. Nothing secret may rest on them.
/// </summary>
public sealed class QuorinSymmetricAlgorithm(KeyPairAlgorithmType algorithmType, EncodingType encodingType, byte[]? key, byte[]? iv)
    : QuorinKeyPairAlgorithm(algorithmType, encodingType), IDisposable
{
    readonly SymmetricAlgorithm _provider = CreateProvider(algorithmType, key, iv);
    ICryptoTransform? _encryptor, _decryptor;

    /// <summary>Without a key or a start block the cipher makes up its own.</summary>
    public static SymmetricAlgorithm CreateProvider(KeyPairAlgorithmType type, byte[]? key, byte[]? iv)
    {
#pragma warning disable CA5350, CA5351 // See above.
        SymmetricAlgorithm provider = type switch
        {
            KeyPairAlgorithmType.DES => DES.Create(),
            KeyPairAlgorithmType.TripleDES => TripleDES.Create(),
            KeyPairAlgorithmType.RC2 => OwnRC2.Make(),
            _ => throw new ArgumentException($"There is no cipher of the type {type}", nameof(type)),
        };
#pragma warning restore CA5350, CA5351
        provider.Key = key ?? provider.Key;
        provider.IV = iv ?? provider.IV;
        return provider;
    }

    public static CryptoStream CreateEncryptStream(KeyPairAlgorithmType algorithmType, string key, string iv, Stream stream) =>
        new(stream, CreateProvider(algorithmType, Hex2Byte(key), Hex2Byte(iv)).CreateEncryptor(), CryptoStreamMode.Write);

    public static CryptoStream CreateDecryptStream(KeyPairAlgorithmType algorithmType, string key, string iv, Stream stream) =>
        new(stream, CreateProvider(algorithmType, Hex2Byte(key), Hex2Byte(iv)).CreateDecryptor(), CryptoStreamMode.Read);

    /// <summary>An odd last digit is ignored.</summary>
    public static byte[] Hex2Byte(string hex)
    {
        try
        {
            return Convert.FromHexString(hex.AsSpan(0, hex.Length / 2 * 2));
        }
        catch (FormatException)
        {
            throw new ArgumentException("hex is not a valid hex number!", nameof(hex));
        }
    }

    /// <summary>What is written goes on enciphered; closing it writes the last block.</summary>
    public CryptoStream CreateEncryptStream(Stream stream) => new(stream, _encryptor ??= _provider.CreateEncryptor(), CryptoStreamMode.Write);

    public CryptoStream CreateDecryptStream(Stream stream) => new(stream, _decryptor ??= _provider.CreateDecryptor(), CryptoStreamMode.Read);

    public void Dispose()
    {
        _encryptor?.Dispose();
        _decryptor?.Dispose();
        _provider.Dispose();
    }
}
