namespace ContentBuilder.Tests;

/// <summary>A small checkout in a folder of its own, gone after the test.</summary>
public sealed class TestCheckout : IDisposable
{
    public string Folder { get; } = Directory.CreateTempSubdirectory("content-").FullName;

    public string this[string path]
    {
        set
        {
            var file = Path.Combine(Folder, path);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, value);
        }
    }

    public void Delete(string path) => File.Delete(Path.Combine(Folder, path));

    /// <summary>Without steps those for templates and their styles run: the boxers would take their time.</summary>
    public BuildReport Build(params IBuildStep[] steps) =>
        ContentBuild.Run(Folder, steps.Length > 0 ? steps : [new DataStep(), new TemplateStep(), new GraphStep(), new TimelineStep()]);

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}
