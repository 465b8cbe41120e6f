using System.Security.Cryptography;

namespace Rules.Tests.Ciphers;

public sealed class CipherTests
{
    const string Key = "000102030405060708090a0b0c0d0e0f";
    const string Start = "0f0e0d0c0b0a09080706050403020100";

    [TestCase("", 24)]
    [TestCase("sixteen letters!", 44)]
    [TestCase("Ré\n", 24)]
    public void TextsComeBackFromAes(string text, int length)
    {
        using var cipher = new AESCipher(Key, Start);
        var secret = cipher.Encrypt(text);

        Assert.That(secret, Has.Length.EqualTo(length));
        Assert.That(cipher.Decrypt(secret), Is.EqualTo(text));
        Assert.That(() => cipher.Decrypt("no Base64"), Throws.ArgumentException.With.Message.Contains("not a valid string!(Decrypt)"));
    }

    [TestCase(KeyPairAlgorithmType.TripleDES, "000102030405060708090a0b0c0d0e0f1011121314151617")]
    [TestCase(KeyPairAlgorithmType.RC2, Key)]
    public void StreamsComeBack(KeyPairAlgorithmType type, string key)
    {
        var secret = new MemoryStream();
        using (var stream = QuorinSymmetricAlgorithm.CreateEncryptStream(type, key, Start[..16], secret))
            stream.Write([1, 2, 3]);

        using var plain = QuorinSymmetricAlgorithm.CreateDecryptStream(type, key, Start[..16], new MemoryStream(secret.ToArray()));
        Assert.That(secret.ToArray(), Has.Length.EqualTo(8));
        Assert.That(new[] { plain.ReadByte(), plain.ReadByte(), plain.ReadByte(), plain.ReadByte() }, Is.EqualTo(new[] { 1, 2, 3, -1 }));
    }

    /// <summary>What one system has written, another one reads.</summary>
    [TestCase(0)]
    [TestCase(5)]
    [TestCase(8)]
    [TestCase(10_001)]
    public void OurOwnCipherIsThatOfTheSystem(int length)
    {
        var text = new byte[length];
        new Random(length).NextBytes(text);
        using SymmetricAlgorithm own = OwnRC2.Make(own: true), system = RC2.Create();
        (own.Key, own.IV) = (system.Key, system.IV) = (Convert.FromHexString(Key), Convert.FromHexString(Start[..16]));

        var secret = Pass(system.CreateEncryptor(), text);
        Assert.That(Pass(own.CreateEncryptor(), text), Is.EqualTo(secret));
        using var reader = own.CreateDecryptor();
        Assert.That(Pass(reader, secret), Is.EqualTo(text));
        Assert.That(Pass(reader, secret), Is.EqualTo(text), "the same again, for the next file");
        Assert.That(() => Pass(own.CreateDecryptor(), [.. secret, 1]), Throws.TypeOf<CryptographicException>());

        static byte[] Pass(ICryptoTransform cipher, byte[] bytes)
        {
            using var stream = new CryptoStream(new MemoryStream(bytes), cipher, CryptoStreamMode.Read);
            using var passed = new MemoryStream();
            stream.CopyTo(passed);
            return passed.ToArray();
        }
    }

    [Test]
    public void HexadecimalTexts()
    {
        Assert.That(QuorinSymmetricAlgorithm.Hex2Byte("0a1Bc"), Is.EqualTo(new byte[] { 0x0a, 0x1b }));
        Assert.That(() => QuorinSymmetricAlgorithm.Hex2Byte("zz"), Throws.ArgumentException.With.Message.Contains("hex is not a valid hex number!"));
    }

    [TestCase(100, 60, 72, true)]
    [TestCase(100, 60, 71, false)]
    [TestCase(100, -20, 72, false)]
    [TestCase(100, int.MaxValue, 72, false)]
    public void AHeaderKnowsItsPacket(int body, int sent, int buffer, bool valid)
    {
        var stream = new MemoryStream();
        new PacketHeader(body, sent).Write(stream);

        Assert.That(new PacketHeader(stream.ToArray()).IsValidate(new byte[buffer]), Is.EqualTo(valid));
        stream.GetBuffer()[8] ^= 1;
        Assert.That(new PacketHeader(stream.ToArray()).IsValidate(new byte[buffer]), Is.False);
    }
}
