namespace ContentBuilder.Data;

/// <summary>What surfaces of the 3D world look like.</summary>
public sealed class MaterialStep : FolderStep<Material>
{
    public override IReadOnlyList<string> Sources => ["materials/**/*.yaml"];
}

/// <summary>Shaders that only this game needs; the engine's own stand in its program.</summary>
public sealed class ShaderStep : IBuildStep
{
    public IReadOnlyList<string> Sources => ["shaders/*.glsl"];

    public void Build(BuildJob job) => job.Add<Shader>($"shaders/{job.Source.Name}", writer => writer.Write(job.Source.ReadBytes()));
}
