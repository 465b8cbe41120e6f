namespace Engine;

/// <summary>The text of a template, from which its objects are made when somebody asks for it.</summary>
public sealed record TemplateSource(DataValue data) : IAsset<TemplateSource>
{
    public static TemplateSource Read(AssetFile file) => new(DataValue.Read(file));
}
