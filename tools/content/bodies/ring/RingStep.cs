namespace ContentBuilder.Bodies.Ring;

/// <summary>The ring and the hall around it.</summary>
public sealed class RingStep : IBuildStep
{
    public IReadOnlyList<string> Sources => [];
    public IReadOnlyList<string> Code => ["tools/content/bodies/shaping"];

    public void Build(BuildJob job)
    {
        void Add(string name, params Surface[] surfaces) => job.Add<Mesh>($"meshes/ring/{name}", MeshMaker.Plain(name, surfaces).Write);
        Add("Canvas", Ring.Canvas());
        Add("Skirt", Ring.Skirt());
        Add("Side", Ring.Side());
        Add("CornerBlue", Ring.Corner(Color.Hex("1E62D0")));
        Add("CornerRed", Ring.Corner(Color.Hex("C8322A")));
        Add("Steps", Hall.Steps());
        Add("Trusses", Hall.Trusses());
        Add("Lamps", Lamps.Build());
        for (var quarter = 0; quarter < 4; quarter++)
            Add($"Crowd{quarter}", Hall.Crowd(quarter + 1));
    }
}
