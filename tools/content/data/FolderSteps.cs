namespace ContentBuilder.Data;

/// <summary>Files that define many things of one kind and name the resource folder in which they are found.</summary>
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
            if (value != folder)
                job.Add<T>($"{folder.text.Trim('/')}/{name}", value.Write);
    }
}

/// <summary>Screens, things of the 3D world, and scenes.</summary>
public sealed class TemplateStep : FolderStep<TemplateSource>
{
    public override IReadOnlyList<string> Sources => ["screens/**/*.yaml", "objects/**/*.yaml", "scenes/**/*.yaml"];
}

public sealed class GraphStep : FolderStep<GraphSource>
{
    public override IReadOnlyList<string> Sources => ["graphs/**/*.yaml"];
}

public sealed class TimelineStep : FolderStep<TimelineSource>
{
    public override IReadOnlyList<string> Sources => ["timelines/**/*.yaml"];
}

public sealed class MaterialStep : FolderStep<Material>
{
    public override IReadOnlyList<string> Sources => ["materials/**/*.yaml"];
}

public sealed class ShaderStep : IBuildStep
{
    public IReadOnlyList<string> Sources => ["shaders/*.glsl"];

    public void Build(BuildJob job) => job.Add<Shader>($"shaders/{job.Source.Name}", writer => writer.Write(job.Source.ReadBytes()));
}
