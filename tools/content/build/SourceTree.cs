using System.IO.Enumeration;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace ContentBuilder.Build;

/// <summary>Size and time tell cheaply whether a file is the same; only when they differ is its content compared.</summary>
readonly record struct FileStamp(long Size, long Time);

/// <summary>The files below <c>content/</c> as they are now.</summary>
sealed class SourceTree
{
    /// <summary>When the assembly of each folder was made. A change inside one leaves those that use it as they are.</summary>
    static readonly Dictionary<string, long> _made = new()
    {
        ["engine"] = MadeAt(typeof(AssetIndex).Assembly),
        ["rules"] = MadeAt(Assembly.Load("Rules")),
        ["tools"] = MadeAt(typeof(SourceTree).Assembly),
    };

    readonly string _checkout;
    readonly BuildState _last;
    readonly Dictionary<string, string> _hashes = [];

    public Dictionary<string, FileStamp> Stamps { get; }

    public SourceTree(string checkout, BuildState last)
    {
        (_checkout, _last) = (checkout, last);
        Stamps = Scan(checkout, "content", "*");
    }

    /// <summary>No file came, went or was touched.</summary>
    public bool IsAsBefore => Stamps.Count == _last.Files.Count
        && Stamps.All(now => _last.Files.TryGetValue(now.Key, out var then) && then.stamp == now.Value);

    public IEnumerable<SourceFile> Files => Stamps.Keys.Order(StringComparer.Ordinal).Select(File);

    public SourceFile? Find(string path) => Stamps.ContainsKey("content/" + path) ? File("content/" + path) : null;

    SourceFile File(string path) => new(path["content/".Length..], Path.Combine(_checkout, path));

    /// <summary>Hash of a file's content, or "" if it is missing.</summary>
    public string Hash(string path)
    {
        lock (_hashes)
        {
            if (_hashes.TryGetValue(path, out var hash))
                return hash;
            if (!Stamps.TryGetValue(path, out var stamp))
                return "";
            hash = _last.Files.TryGetValue(path, out var known) && known.stamp == stamp ? known.hash : HashOf(path);
            return _hashes[path] = hash;
        }
    }

    string HashOf(string path)
    {
        using var stream = System.IO.File.OpenRead(Path.Combine(_checkout, path));
        return Convert.ToHexString(SHA256.HashData(stream), 0, 16);
    }

    /// <summary>
    /// One hash over all C# files of some folders. A program that is older than one of them does not know what it says, so what such a
    /// program makes is not taken for the work of this code later.
    /// </summary>
    public string HashOfCode(IEnumerable<string> folders)
    {
        var files = folders.SelectMany(f => Scan(_checkout, f, "*.cs")).DistinctBy(file => file.Key).OrderBy(file => file.Key, StringComparer.Ordinal).ToArray();
        var text = new StringBuilder();
        foreach (var (path, _) in files)
            text.Append(path).Append(HashOf(path));
        if (Array.Exists(files, file => file.Value.Time > _made[file.Key.Split('/')[0]]))
            text.Append("made by an older program");
        return HashOfText(text.ToString());
    }

    public static string HashOfText(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)), 0, 16);

    static long MadeAt(Assembly assembly) => System.IO.File.GetLastWriteTimeUtc(assembly.Location).Ticks;

    static Dictionary<string, FileStamp> Scan(string checkout, string folder, string pattern)
    {
        var root = Path.Combine(checkout, folder);
        if (!Directory.Exists(root))
            return [];

        var files = new FileSystemEnumerable<(string path, FileStamp stamp)>(root, (ref FileSystemEntry e) =>
            (e.ToSpecifiedFullPath(), new(e.Length, e.LastWriteTimeUtc.UtcTicks)), new() { RecurseSubdirectories = true })
        {
            ShouldIncludePredicate = (ref FileSystemEntry e) => !e.IsDirectory && FileSystemName.MatchesSimpleExpression(pattern, e.FileName),
            ShouldRecursePredicate = (ref FileSystemEntry e) => e.FileName is not ("bin" or "obj"),
        };
        return files.ToDictionary(f => $"{folder}/{Path.GetRelativePath(root, f.path).Replace('\\', '/')}", f => f.stamp);
    }
}
