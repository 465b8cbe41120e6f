using Engine;

namespace ContentBuilder;

/// <summary>One run of a step: its sources, and where its results go. All calls may come from several threads.</summary>
public sealed class BuildJob
{
    internal BuildJob() { }

    public IReadOnlyList<SourceFile> Sources => throw new NotImplementedException();

    /// <summary>The first source; most jobs have just this one.</summary>
    public SourceFile Source => Sources[0];

    /// <summary>Another file below <c>content/</c>. From then on a change there builds this job again.</summary>
    public SourceFile Need(string path) => throw new NotImplementedException();

    /// <summary>An asset that the game finds with <c>AssetLoader.Load&lt;T&gt;(path)</c>.</summary>
    public void Add<T>(string path, Action<BinaryWriter> write) where T : IAsset<T> => throw new NotImplementedException();

    /// <summary>A plain file below <c>.built/files/</c>, for readers other than the engine.</summary>
    public void AddFile(string path, Action<Stream> write) => throw new NotImplementedException();

    /// <summary>Reports a fault; the other results of the build are still used.</summary>
    public void Fault(SourceFile source, int line, string message) => throw new NotImplementedException();
}

/// <summary>A file of <c>content/</c>.</summary>
/// <param name="Path">Below <c>content/</c>, with slashes: "sounds/match.yaml".</param>
/// <param name="FullPath">Where it lies on this machine.</param>
public sealed record SourceFile(string Path, string FullPath)
{
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);
    public byte[] ReadBytes() => File.ReadAllBytes(FullPath);
    public string ReadText() => File.ReadAllText(FullPath);

    /// <summary>The file as lists, maps and texts, each with its line. A mistake in the notation is a fault of the job.</summary>
    public DataValue ReadYaml() => throw new NotImplementedException();
}
