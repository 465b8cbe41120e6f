namespace QuorinsKit;

/// <summary>Where the downloaded files lie, and what opens them.</summary>
public sealed class ResourcesData(string quorinsDirPath, string resourceKey)
{
    public string quorinsDirPath { get; } = quorinsDirPath;
    public string resourceKey { get; } = resourceKey;
}
