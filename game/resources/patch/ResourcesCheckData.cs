namespace QuorinsKit;

/// <summary>What a check found: how many bytes are to be downloaded.</summary>
public sealed class ResourcesCheckData
{
    /// <summary>All but the packs.</summary>
    public long diffFileTotalSize { get; init; }

    /// <summary>Packs hold many files of the first download in one.</summary>
    public long diffFileTotalPackSize { get; init; }

    public required string resourceUrl { get; init; }
    public required string resourceKey { get; init; }

    public bool needDownload => diffFileTotalSize > 0;
    public bool needOriginDownload => diffFileTotalPackSize > 0;
    public ResourcesData resourcesData => new(QuorinsResources.quorinsDirPath, resourceKey);
}
