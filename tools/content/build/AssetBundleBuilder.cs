using System.Text;

namespace ContentBuilder.Build;

/// <summary>
/// Divides the built templates into bundles for clients that download their screens, as <c>content/bundles.yaml</c> says. Only while
/// <c>assetBundles</c> is set in <c>content/settings/Configuration.yaml</c>.
/// </summary>
sealed class AssetBundleBuilder
{
    /// <param name="packing">One bundle for the whole folder, and a list of what it holds.</param>
    sealed record AssetPathData(string name, string folder, bool packing = false);

    readonly string _folder;
    readonly AssetEntry[] _templates;
    readonly AssetPack _content;

    /// <summary>Bundle by the path of each template that lies in one.</summary>
    readonly Dictionary<string, string> _bundles = [];

    AssetBundleBuilder(string built, AssetPack content, IEnumerable<AssetEntry> assets)
    {
        (_folder, _content) = (FolderOf(built), content);
        _templates = [.. assets.Where(asset => asset.Type == nameof(TemplateSource))];
    }

    /// <summary>Writes them to <c>.built/files/bundles/</c>, from where the server publishes them.</summary>
    public static void Write(string built, IEnumerable<AssetEntry> assets)
    {
        if (Directory.Exists(FolderOf(built)))
            Directory.Delete(FolderOf(built), recursive: true);
        using var content = AssetPack.Open(built)!;
        if (content.Load<DataValue>("Configuration")?["assetBundles"]?.To<bool>() == true)
            new AssetBundleBuilder(built, content, assets).Write();
    }

    static string FolderOf(string built) => Path.Combine(built, "files", "bundles");

    void Write()
    {
        Directory.CreateDirectory(_folder);
        foreach (var part in _content.Load<DataValue>("bundles")?.To<List<AssetPathData>>() ?? [])
        {
            var inside = _templates.Where(template => template.Path.StartsWith(part.folder + '/', StringComparison.OrdinalIgnoreCase)).ToArray();
            foreach (var template in inside)
                _bundles[template.Path] = part.packing ? part.name : NameOf(template);
            if (part.packing)
                Pack($"{part.name}.packinginfo", list => list.Write(Encoding.ASCII.GetBytes(string.Join('\n', inside.Select(NameOf)))));
        }

        var needs = new List<KeyValuePair<string, DataValue>>();
        foreach (var bundle in _templates.Where(template => _bundles.ContainsKey(template.Path)).GroupBy(template => _bundles[template.Path]))
        {
            Pack(bundle.Key, stream => Fill(bundle).Write(stream));
            needs.Add(new(bundle.Key, new(NeedsOf(bundle).Select(Text), "", 0)));
        }

        // The list of needs lies in the bundle that is named like the folder in which clients keep them.
        var manifest = new PackWriter();
        manifest.Add<DataValue>("AssetBundleManifest", new DataValue(needs, "", 0).Write);
        Pack("Android", manifest.Write);
    }

    static DataValue Text(string text) => new(text, "", 0);

    static string NameOf(AssetEntry template) => QuorinHashAlgorithm.MakeMd5(template.Path.ToLowerInvariant());

    PackWriter Fill(IEnumerable<AssetEntry> templates)
    {
        var pack = new PackWriter();
        foreach (var template in templates)
            pack.Add<TemplateSource>(template.Path, _content.Load<TemplateSource>(template.Path)!.data.Write);
        return pack;
    }

    /// <summary>All other bundles with templates that these include, however far down.</summary>
    IEnumerable<string> NeedsOf(IGrouping<string, AssetEntry> bundle)
    {
        var (seen, open) = (new HashSet<string>(), new Queue<string>(bundle.Select(template => template.Path)));
        while (open.TryDequeue(out var path))
            if (seen.Add(path))
                foreach (var included in IncludedBy(_content.Load<TemplateSource>(path)!.data))
                    open.Enqueue(included);
        return seen.Select(path => _bundles.GetValueOrDefault(path)).OfType<string>().Where(name => name != bundle.Key).Distinct();
    }

    IEnumerable<string> IncludedBy(DataValue node) => node.map.SelectMany(key => key is { Key: "include", Value.isText: true }
        ? _templates.Where(template => template.Path == key.Value.text || template.Path.EndsWith('/' + key.Value.text, StringComparison.OrdinalIgnoreCase)).Select(template => template.Path)
        : IncludedBy(key.Value));

    void Pack(string name, Action<Stream> write)
    {
        using var plain = new MemoryStream();
        write(plain);
        plain.Position = 0;
        using var file = File.Create(Path.Combine(_folder, name + ".lzma"));
        using var job = new AsyncLZMACompresser(plain, file);
        job.Finish();
    }
}
