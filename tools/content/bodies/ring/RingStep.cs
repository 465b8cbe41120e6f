namespace ContentBuilder.Bodies.Ring;

/// <summary>The places where boxers stand: the ring in its hall, the gym, the clan's podium.</summary>
public sealed class RingStep : IBuildStep
{
    public IReadOnlyList<string> Sources => [];
    public IReadOnlyList<string> Code => ["tools/content/bodies/shaping"];

    public void Build(BuildJob job)
    {
        void Add(string name, Surface surface, string folder = "ring") => job.Add<Mesh>($"meshes/{folder}/{name}", MeshMaker.Plain(name, [surface]).Write);
        Add("Canvas", Ring.Canvas());
        Add("Skirt", Ring.Skirt());
        Add("Side", Ring.Side());
        Add("CornerBlue", Ring.Corner(Color.Hex("1E62D0")));
        Add("CornerRed", Ring.Corner(Color.Hex("C8322A")));
        Add("Stool", Ring.Stool());
        Add("Steps", Hall.Steps());
        Add("Trusses", Hall.Trusses());
        Add("Lamps", Lamps.Build());
        for (var quarter = 0; quarter < 4; quarter++)
            Add($"Crowd{quarter}", Hall.Crowd(quarter + 1));

        Add("Room", Gym.Room(), "gym");
        Add("Things", Gym.Things(), "gym");
        Add("Steps", Podium.Steps(), "podium");
        Add("Banner", Podium.Banner(), "podium");
        Add("Light", Podium.Light(), "podium");
    }
}
