namespace QuorinsKit;

/// <summary>A published file, as the server lists it.</summary>
/// <param name="lastModified">Never interpreted.</param>
/// <param name="eTag">The MD5 digest between double quotes.</param>
public readonly record struct FileData(string? lastModified, string? eTag, long size)
{
    public override string ToString() => $"LastModified : {lastModified}, eTag : {eTag}, size : {size}, dateLastModified : {lastModified}";

    /// <summary>Whether bytes of that length and digest are this file.</summary>
    public bool Is(long length, string md5) => length == size && eTag is { Length: 34 } tag && tag[0] == '"' && tag[^1] == '"' && tag.AsSpan(1, 32).SequenceEqual(md5);
}

/// <summary>Published files by their key, which is their path below the resource address, in the order of the server's list.</summary>
public sealed class FileList : OrderedDictionary<string, FileData>;
