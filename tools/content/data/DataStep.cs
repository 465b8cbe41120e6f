namespace ContentBuilder.Data;

/// <summary>Styles, layers, keys and settings: single files that the engine and the game read by name.</summary>
public sealed class DataStep : IBuildStep
{
    public IReadOnlyList<string> Sources => ["*.yaml", "settings/*.yaml"];
    public IReadOnlyList<string> Code => ["engine/assets"];

    public void Build(BuildJob job) => job.Add<DataValue>(job.Source.Name, job.Source.ReadYaml().Write);
}
