namespace ContentBuilder.Build;

/// <summary>A file of <c>content/</c>.</summary>
/// <param name="Path">Below <c>content/</c>, with slashes: "sounds/match.yaml".</param>
/// <param name="FullPath">Where it lies on this machine.</param>
public sealed record SourceFile(string Path, string FullPath)
{
    public string Name => System.IO.Path.GetFileNameWithoutExtension(Path);
    public byte[] ReadBytes() => File.ReadAllBytes(FullPath);
    public string ReadText() => File.ReadAllText(FullPath);

    /// <summary>
    /// The file as lists, maps and texts, each with its line. A mistake in the notation ends the job with a fault.
    /// </summary>
    public DataValue ReadYaml() => Yaml.Read(ReadText(), FaultName);

    /// <summary>How faults name this file: without the folder of its kind ("popups.yaml" for "screens/popups.yaml").</summary>
    public string FaultName => Path[(Path.IndexOf('/') + 1)..];
}
