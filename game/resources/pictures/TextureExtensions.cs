namespace Game.Resources.Pictures;

/// <summary>Pictures that live on web servers. Each is fetched once a day; in between a copy on this device serves.</summary>
public static class TextureExtensions
{
    const string KeyName = "pictures.key";

    static readonly TimeSpan _freshness = TimeSpan.FromDays(1);

    static Task _atDisk = Task.CompletedTask;

    /// <summary>Copies are being read or written, which takes its real time.</summary>
    public static bool isAtDisk => !_atDisk.IsCompleted;

    public static string cachePath => $"{Device.userFolder}/cahched_file/";

    /// <summary>Stands where there is no address; none draws nothing.</summary>
    public static Texture? defaultTexture { get; private set; }

    public static void DownloadTexture(this UITexture texture, string? url, TextureDownloader.OnActionResult? result = null, bool bTween = true) =>
        Show(texture, url, encrypt: false, result, bTween);

    /// <summary>A player's picture. Whom one has looked at is nobody's business.</summary>
    public static void SetProfilePicture(this UITexture texture, string? url, TextureDownloader.OnActionResult? result = null, bool bTween = true) =>
        Show(texture, url, encrypt: true, result, bTween);

    /// <summary>Whether it shows the picture of that address.</summary>
    public static bool IsIdentical(this UITexture texture, string url) => texture.mainTexture is { } shown && shown.name == GetTextureNameFromUrl(url);

    public static void OnDownloadSuccess(this UITexture target, Texture download, bool bTween)
    {
        target.mainTexture = download;
        if (bTween)
            target.TweenAlphaTexture();
    }

    public static void TweenAlphaTexture(this UITexture target)
    {
        target.alpha = 0;
        Tweens.Fade(target, 1, 0.5f).Play();
    }

    public static string GetCacheFileName(string? url) => string.IsNullOrEmpty(url) ? "" : $"{cachePath}{Hash(url)}";

    /// <summary>Textures are called by the hash of their address.</summary>
    public static string GetTextureNameFromUrl(string? url) => string.IsNullOrEmpty(url) ? "" : $"{Hash(url)}";

    public static bool IsCached(string url) =>
        GetCacheFileName(url) is { Length: > 0 } file && File.Exists(file) && File.GetLastWriteTimeUtc(file) + _freshness > CommonUtil.UTCNow;

    public static void DeleteCaches()
    {
        try
        {
            if (Directory.Exists(cachePath))
                Directory.Delete(cachePath, recursive: true);
        }
        catch (IOException)
        {
            // A picture that arrives in this moment stays.
        }
    }

    /// <summary>Empty when the copy can't be read.</summary>
    internal static Task<byte[]> LoadFromCache(string url, bool encrypt)
    {
        var (file, key) = (GetCacheFileName(url), encrypt ? Key() : null);
        return Follow(Task.Run(() =>
        {
            try
            {
                var bytes = File.ReadAllBytes(file);
                if (key == null)
                    return bytes;
                using var cipher = Cipher(key);
                return cipher.DecryptCbc(bytes, key.AsSpan(24));
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or CryptographicException)
            {
                return [];
            }
        }));
    }

    /// <summary>Writes beside the game. Half a copy never counts: the file takes its place when it is whole.</summary>
    internal static Task CacheToFile(string url, byte[] bytes, bool encrypt)
    {
        var (file, key, now) = (GetCacheFileName(url), encrypt ? Key() : null, CommonUtil.UTCNow);
        return Follow(Task.Run(() =>
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                using var cipher = key == null ? null : Cipher(key);
                var fresh = $"{file}.{Guid.NewGuid():N}";
                File.WriteAllBytes(fresh, cipher?.EncryptCbc(bytes, key.AsSpan(24)) ?? bytes);

                // By the same clock that will say how old it is: the device's may be wrong.
                File.SetLastWriteTimeUtc(fresh, now);
                File.Move(fresh, file, overwrite: true);
            }
            catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{file} can't be written: {fault.Message}");
            }
        }));
    }

    static T Follow<T>(T work) where T : Task
    {
        _atDisk = isAtDisk ? Task.WhenAll(_atDisk, work) : work;
        return work;
    }

    static void Show(UITexture texture, string? url, bool encrypt, TextureDownloader.OnActionResult? result, bool bTween)
    {
        if (string.IsNullOrEmpty(url))
        {
            TextureDownloader.Forget(texture);
            texture.mainTexture = defaultTexture;
        }
        else
            TextureDownloader.DownloadUITexture(texture, url, encrypt, result, bTween);
    }

    /// <summary>Even and odd letters are mixed apart. Copies from earlier runs are found by it, so it never changes.</summary>
    static int Hash(string url)
    {
        var (even, odd) = (5381, 5381);
        for (var i = 0; i < url.Length && url[i] != 0; i++)
            if (i % 2 == 0)
                even = unchecked(even * 33) ^ url[i];
            else
                odd = unchecked(odd * 33) ^ url[i];
        return unchecked(even + odd * 1566083941);
    }

    static SymmetricAlgorithm Cipher(byte[] key) => QuorinSymmetricAlgorithm.CreateProvider(KeyPairAlgorithmType.TripleDES, key[..24], key[24..]);

    /// <summary>24 bytes of key and 8 to begin with, made on this device.</summary>
    static byte[] Key()
    {
        if (SecretStore.Get(KeyName) is not { } text)
            SecretStore.Set(KeyName, text = Convert.ToHexString(RandomNumberGenerator.GetBytes(32)));
        return Convert.FromHexString(text);
    }
}
