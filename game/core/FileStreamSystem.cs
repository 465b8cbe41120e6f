using System.Security.Cryptography;

namespace Game.Core;

/// <summary>What a kept text is.</summary>
public enum eStreamType
{
    Ranking = 0,
}

/// <summary>
/// Texts that the game keeps for itself, enciphered against curious eyes. One that somebody changed is not given back. Nothing secret
/// belongs here: that is the work of <see cref="SecretStore"/>.
/// </summary>
public static class FileStreamSystem
{
    /// <summary>Another one forgets all.</summary>
    public static string password { get; set; } = "";

    /// <summary>Null for a text that was never kept, or is not the one that was.</summary>
    public static string? LoadFile(eStreamType streamType)
    {
        var path = GetFilePath(GetFileName(streamType));
        if (!File.Exists(path))
            return null;

        try
        {
            using var cipher = CreateCipher();
            var text = Encoding.UTF8.GetString(cipher.DecryptCbc(File.ReadAllBytes(path), cipher.IV));
            return checkEncrypt(path, text) ? text : null;
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    public static void SaveFile(string fileData, eStreamType streamType)
    {
        var path = GetFilePath(GetFileName(streamType));
        using var cipher = CreateCipher();
        File.WriteAllBytes($"{path}.new", cipher.EncryptCbc(Encoding.UTF8.GetBytes(fileData), cipher.IV));
        FileExtensions.Move($"{path}.new", path);
        LocalStore.SetText(DigestKey(path), QuorinHashAlgorithm.MakeMd5(fileData));
    }

    static string GetFileName(eStreamType streamType) => streamType == eStreamType.Ranking ? "ranking_file.dat" : "default_file.dat";

    static string GetFilePath(string fileName) => Path.Combine(Directory.CreateDirectory(Path.Combine(Device.userFolder, "FileStream")).FullName, fileName);

    static bool checkEncrypt(string filePath, string fileData) => LocalStore.GetText(DigestKey(filePath)) == QuorinHashAlgorithm.MakeMd5(fileData);

    static string DigestKey(string filePath) => $"{filePath}_filestream_encryption";

    static Aes CreateCipher()
    {
        var key = Encoding.ASCII.GetBytes(password);
        using var derived = new PasswordDeriveBytes(key, key);
        var cipher = Aes.Create();
#pragma warning disable CS0618 // The files are written with it.
        (cipher.Key, cipher.IV) = (derived.GetBytes(32), derived.GetBytes(16));
#pragma warning restore CS0618
        return cipher;
    }
}
