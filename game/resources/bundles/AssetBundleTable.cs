namespace Game.Resources.Bundles;

/// <summary>
/// The bundles that the patch brought, and those of them that are open. A bundle is named by the digest of its asset's path; a pack
/// holds many assets, and a list beside it names them in the same way.
/// </summary>
public sealed class AssetBundleTable
{
    /// <summary>Ending of the list of a pack: a digest in each line.</summary>
    public const string PackingInfo = ".packinginfo";

    /// <summary>A map from bundles to those that they need, in the bundle that is named like the folder.</summary>
    public const string Manifest = "AssetBundleManifest";

    readonly string _folder;
    readonly HashSet<string> _fileNameTable = [];
    readonly Dictionary<string, string> _packingFileTable = [];
    readonly Dictionary<string, AssetPack?> _loadedAssetTable = [];
    readonly Lazy<DataValue?> _manifest;

    /// <summary>A missing folder gives an empty table.</summary>
    public AssetBundleTable(string folder)
    {
        (_folder, _manifest) = (folder, new(ReadManifest));
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder).Order(StringComparer.Ordinal).ToArray() : [])
        {
            if (Path.GetExtension(file).Length == 0)
                _fileNameTable.Add(Path.GetFileName(file));
            else if (Path.GetExtension(file) == PackingInfo)
                foreach (var asset in File.ReadLines(file))
                    _packingFileTable.TryAdd(asset, Path.GetFileNameWithoutExtension(file));
        }
    }

    /// <summary>Where the patch unpacks them.</summary>
    public static string assetBundlesPath => Path.Combine(QuorinsResources.decompressionDirPath, QuorinsResources.platformDirName);

    /// <summary>Opens the bundle in which an asset lies; none when no bundle has it, or it is damaged.</summary>
    public AssetPack? LoadAssetBundle(string assetPath)
    {
        var name = QuorinHashAlgorithm.MakeMd5(assetPath.ToLowerInvariant());
        return _fileNameTable.Contains(name) ? Open(name) : _packingFileTable.TryGetValue(name, out var pack) ? Open(pack) : null;
    }

    /// <summary>Closes them all. What was taken out of them stays.</summary>
    public void Unload()
    {
        foreach (var bundle in _loadedAssetTable.Values)
            bundle?.Dispose();
        _loadedAssetTable.Clear();
    }

    AssetPack? Open(string name)
    {
        if (_loadedAssetTable.TryGetValue(name, out var bundle))
            return bundle;
        _loadedAssetTable[name] = bundle = AssetPack.Open(Path.Combine(_folder, name));
        bundle?.needs = [.. (_manifest.Value?[name]?.list ?? []).Select(need => Open(need.text)).OfType<AssetPack>()];
        return bundle;
    }

    DataValue? ReadManifest()
    {
        using var bundle = AssetPack.Open(Path.Combine(_folder, Path.GetFileName(_folder)));
        return bundle?.Load<DataValue>(Manifest);
    }
}
