namespace Engine;

/// <summary>What can be seen and what sees it, in the order of appearance.</summary>
public static class Sight
{
    public static void Add(ISeen thing) => Now.things.Add(thing);
    public static void Remove(ISeen thing) => Now.things.Remove(thing);

    /// <summary>False while frames pass that nobody will see, as those of a script between two pictures. They are played, but not drawn.</summary>
    public static bool isWatched { get; set; } = true;

    /// <summary>How many were drawn. A slow machine draws one for several frames.</summary>
    internal static int pictures => Now.pictures;

    internal static SightPart Now => GameLoop.Part<SightPart>();
}

/// <summary>Lets the cameras draw at the end of each frame.</summary>
sealed class SightPart : FramePart
{
    public readonly List<ISeen> things = [];
    public readonly List<Camera> cameras = [];
    public readonly List<Light> lights = [];
    public readonly List<Atmosphere> atmospheres = [];

    public int pictures { get; private set; }

    public override FrameStep step => FrameStep.Draw;

    public override void Run()
    {
        if (!Backend.graphics.isDrawing || !Sight.isWatched)
            return;
        pictures++;

        // Between two places nobody may look at the world. Then the window would keep what it showed before.
        if (!cameras.Exists(camera => camera is { clear: ClearMode.Color, targetTexture: null }))
            Backend.graphics.Clear(Color.black);
        foreach (var camera in cameras.OrderBy(c => c.depth).ToArray())
            camera.Render();
    }
}
