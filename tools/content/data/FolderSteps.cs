namespace ContentBuilder.Data;

/// <summary>
/// Files that define many things of one kind and name the resource folder in which they are found. One of them may name a folder of its
/// own: so a panel, its popups and its rows stand in one file.
/// </summary>
public abstract class FolderStep<T> : IBuildStep where T : IAsset<T>
{
    public abstract IReadOnlyList<string> Sources { get; }
    public IReadOnlyList<string> Code => ["engine/assets"];

    public void Build(BuildJob job)
    {
        var file = job.Source.ReadYaml();
        if (file["folder"] is not { isText: true, isEmpty: false } folder)
            throw file.Fault("the file names no 'folder' for what it defines");

        foreach (var (name, value) in file.map)
        {
            if (value == folder)
                continue;

            var own = value["folder"];
            var thing = own == null ? value : new DataValue(value.map.Where(key => key.Key != "folder"), value.file, value.line);
            job.Add<T>($"{(own ?? folder).text.Trim('/')}/{PathOf(name)}".TrimStart('/'), Convert(name, thing).Write);
        }
    }

    protected virtual string PathOf(string name) => name;

    protected virtual DataValue Convert(string name, DataValue value) => value;
}

/// <summary>Screens, things of the 3D world, and scenes.</summary>
public sealed class TemplateStep : FolderStep<TemplateSource>
{
    public override IReadOnlyList<string> Sources => ["screens/**/*.yaml", "objects/**/*.yaml", "scenes/**/*.yaml"];
}

public sealed class GraphStep : FolderStep<GraphPlan>
{
    public override IReadOnlyList<string> Sources => ["graphs/**/*.yaml"];
}

/// <summary>Timelines become templates: a node for the whole, and one below it for each track.</summary>
public sealed class TimelineStep : FolderStep<TemplateSource>
{
    public override IReadOnlyList<string> Sources => ["timelines/**/*.yaml"];

    /// <summary>Those that a fight wants together lie in one folder.</summary>
    protected override string PathOf(string name) => $"{NewAssetBundleManager.GetAssetBundleName(name)}/{name}";

    protected override DataValue Convert(string name, DataValue value)
    {
        // One that stands on another only says what differs.
        if (value["tracks"] is not { } tracks)
            return value["include"] != null ? value : throw value.Fault($"{name}: a timeline needs tracks, or another that it includes");

        return Map(value, [
            new("timeline", Text(value, "")),
            .. value.map.Where(k => k.Key != "tracks").Select(k => k.Key == "layer" ? new("tag", k.Value) : k),
            new("children", Map(tracks, tracks.map.Select(t => new KeyValuePair<string, DataValue>(
                $"Timelines for {t.Key[(t.Key.LastIndexOf('/') + 1)..]}",
                Map(t.Value, [new("track", Text(t.Value, t.Key)), new("events", t.Value)]))))),
        ]);
    }

    static DataValue Text(DataValue place, string text) => new(text, place.file, place.line);
    static DataValue Map(DataValue place, IEnumerable<KeyValuePair<string, DataValue>> keys) => new(keys, place.file, place.line);
}
