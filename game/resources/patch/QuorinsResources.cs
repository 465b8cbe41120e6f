namespace QuorinsKit;

// QuorinsResources.Lists.cs       what the server publishes, and what this device has of it
// QuorinsResources.Check.cs       how much there is to download
// QuorinsResources.Sync.cs        brings the patch folder up to date
// QuorinsResources.Download.cs    fetches files, ten at a time
// QuorinsResources.Unpacking.cs   files that travel packed

/// <summary>
/// Keeps a copy of what the resource server publishes in the player's folder. <see cref="Check"/> tells how much is missing,
/// <see cref="Sync"/> fetches it. Only one of them runs at a time.
/// </summary>
public static partial class QuorinsResources
{
    /// <summary>The server's folder of the tables.</summary>
    public const string xmlDirName = "XML";

    /// <summary>The server's folder of the asset bundles.</summary>
    public const string platformDirName = "Android";

    const string Packed = ".lzma";

    /// <summary>Most systems take 255 letters for a file, and some no more for all of its path.</summary>
    const int LongestName = 100;

    /// <summary>
    /// What a server may have the game keep, packed and unpacked, and how long its list may be. Both are fifty times of what a server has today.
    /// </summary>
    const long MostBytes = 256 * Mebibyte, LongestList = 4 * Mebibyte;

    public static ResourceDownloadProgress DownloadProgress { get; } = new();

    public static string storagePath => Device.userFolder;

    /// <summary>Every downloaded file lies here, at its key.</summary>
    public static string quorinsDirPath => $"{storagePath}/_quorins_";

    /// <summary>The unpacked form of what travels packed.</summary>
    public static string decompressionDirPath => $"{storagePath}/_quorins_decompression_ver2_";

    /// <summary>An earlier version unpacked to here.</summary>
    public static string oldDecompressionDirPath => $"{storagePath}/_quorins_decompression_";

    public static string listFilePath => $"{storagePath}/_quorins_list_ver2_";

    /// <summary>Forgets what was downloaded: the next check begins afresh.</summary>
    public static void DiscardResources()
    {
        try
        {
            File.Delete(listFilePath);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{listFilePath} stays: {fault.Message}");
        }
    }

    public static bool IsFolder(string fileName) => fileName.EndsWith('/');

    public static bool IsFolder(string fileName, FileData file) => IsFolder(fileName) && file.size == 0;

    /// <summary>Whether a file of the server's list has a place below our folders, packed and unpacked.</summary>
    internal static bool HasPlace(string key) => IsInside(quorinsDirPath, key) && IsInside(decompressionDirPath, NameUnpacked(key));

    /// <summary>
    /// A name that leads nowhere else: the system, which knows what stands for a device or the folder above, has nothing to change in it. Signs that mean
    /// something on some systems only are welcome on none.
    /// </summary>
    static bool IsInside(string folder, string name)
    {
        var place = $"{Path.GetFullPath(folder)}/{name}";
        return name.Length is > 0 and <= LongestName && name.AsSpan().IndexOfAny('\\', ':', '\0') < 0 && Path.GetFullPath(place) == place.Replace('/', Path.DirectorySeparatorChar);
    }

    /// <summary>Each file from outside is written, read and deleted at the place that this answers.</summary>
    static string PlaceIn(string folder, string name) => IsInside(folder, name) ? $"{folder}/{name}" : throw new InvalidDataException($"'{name}' leads out of the game's folder.");

    /// <summary>A pack of many files, packed once more or not. The list of what lies in a bundle is none, though it begins alike.</summary>
    static bool IsPack(string key) => key.EndsWith(".pack", StringComparison.Ordinal) || key.Contains(".pack.");

    static string LocalFile(string key) => PlaceIn(quorinsDirPath, key);

    static string UnpackedFile(string key) => PlaceIn(decompressionDirPath, NameUnpacked(key));

    static bool IsPacked(string key) => key.EndsWith(Packed, StringComparison.Ordinal);

    static string NameUnpacked(string key) => IsPacked(key) ? key[..^Packed.Length] : key;

    /// <summary>Whatever was made of a file goes with it.</summary>
    static void Delete(string key)
    {
        File.Delete(LocalFile(key));
        if (File.Exists(UnpackedFile(key)))
            File.Delete(UnpackedFile(key));
    }
}
