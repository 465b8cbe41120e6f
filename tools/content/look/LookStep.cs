namespace ContentBuilder.Look;

/// <summary>Icons in one atlas, frames and marks in another, flags in a third, so that a screen of them is drawn in few calls.</summary>
public sealed class LookStep : IBuildStep
{
    /// <summary>Icons are shown up to three times their size, frames only at their own.</summary>
    const int IconDensity = 4, FrameDensity = 2, FlagDensity = 3;

    public IReadOnlyList<string> Sources => ["look/*.yaml"];
    public IReadOnlyList<string> Code => ["engine/raylib/textures"];
    public JobSize Size => JobSize.All;

    public void Build(BuildJob job)
    {
        var palette = new Palette(job.Need("styles.yaml").ReadYaml());
        Add(job, "atlas/icons", new IconPainter(job.Need("look/icons.yaml").ReadYaml()).All, IconDensity);
        Add(job, "atlas/flags", new FlagPainter(job.Need("look/flags.yaml").ReadYaml()).All, FlagDensity);
        Add(job, "atlas/frames", new FramePainter(job.Need("look/frames.yaml").ReadYaml(), palette).All, FrameDensity);
    }

    static void Add(BuildJob job, string path, IEnumerable<Picture> pictures, int density)
    {
        var (texture, entries) = Sheet.Pack(pictures, density);
        job.Add<Atlas>(path, writer => Atlas.Write(writer, density, entries));
        job.Add<Texture>(path, writer => writer.Write(texture.Pack()));
    }
}
