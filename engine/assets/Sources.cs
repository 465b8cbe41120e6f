namespace Engine;

// Things that a content file describes and the engine makes. Each is a class of its own, since one path can name several.

/// <summary>The text of a template.</summary>
public sealed record TemplateSource(DataValue data) : IAsset<TemplateSource>
{
    public static TemplateSource Read(AssetFile file) => new(DataValue.Read(file));
}

/// <summary>The text of a state graph.</summary>
public sealed record GraphSource(DataValue data) : IAsset<GraphSource>
{
    public static GraphSource Read(AssetFile file) => new(DataValue.Read(file));
}

/// <summary>The text of a timeline.</summary>
public sealed record TimelineSource(DataValue data) : IAsset<TimelineSource>
{
    public static TimelineSource Read(AssetFile file) => new(DataValue.Read(file));
}
