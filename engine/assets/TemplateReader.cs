namespace Engine;

/// <summary>Builds templates from their texts. What they include may lie in the same pack, in one that it needs, or in the built content.</summary>
sealed class TemplateReader : AssetReader
{
    public override string kind => nameof(TemplateSource);

    public override object? Read(AssetPack pack, string path)
    {
        if (Build(pack, path) is not { } result)
            return null;
        if (result.root == null)
            throw new ContentException(result.faults[0].place, string.Join(Environment.NewLine, result.faults.Select((f, i) => i == 0 ? f.fault : f.Message)));
        foreach (var hole in result.holes)
            Log.Warning(hole.Message);
        return result.root;
    }

    /// <summary>Null if there is no such template.</summary>
    public static TemplateBuilder.Result? Build(AssetPack pack, string path) =>
        Source(pack, path) is { } source ? TemplateBuilder.Build(pack.Spelled(nameof(TemplateSource), path), source, include => Find(pack, include)) : null;

    static DataValue Find(AssetPack pack, DataValue include)
    {
        foreach (var place in (IEnumerable<AssetPack>)[pack, .. pack.needs, AssetLoader.pack ?? pack])
        {
            if (Source(place, include.text) is { } source)
                return source;
            if (place.PathOf(nameof(TemplateSource), include.text) is not { } path)
                throw include.Fault($"several templates are called {include.text}; write its folder too");
            if (path.Length > 0)
                return Source(place, path)!;
        }
        var paths = (AssetLoader.pack ?? pack).entries.Where(e => e.Type == nameof(TemplateSource)).Select(e => e.Path);
        throw include.Fault($"there is no template {include.text}{Nearest.Hint(include.text, include.text.Contains('/') ? paths : paths.Select(p => p[(p.LastIndexOf('/') + 1)..]))}");
    }

    /// <summary>Texts of the built content are kept: many templates include the same few.</summary>
    static DataValue? Source(AssetPack pack, string path) =>
        !pack.Has(nameof(TemplateSource), path) ? null
        : pack == AssetLoader.pack ? AssetLoader.Load<TemplateSource>(path)?.data
        : pack.Load<TemplateSource>(path)?.data;
}
