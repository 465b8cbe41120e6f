using System.Numerics;

namespace Engine;

/// <summary>What can be seen and what sees it, in the order of appearance.</summary>
public static class Sight
{
    public static void Add(ISeen thing) => Now.things.Add(thing);
    public static void Remove(ISeen thing) => Now.things.Remove(thing);

    /// <summary>False while frames pass that nobody will see, as those of a script between two pictures. They are played, but not drawn.</summary>
    public static bool isWatched { get; set; } = true;

    /// <summary>The camera whose picture of the world lies over those of others.</summary>
    public static Camera? eye
    {
        get
        {
            Camera? last = null;
            foreach (var camera in Now.cameras)
                if (camera is { orthographic: false, targetTexture: null } && !(camera.depth < last?.depth))
                    last = camera;
            return last;
        }
    }

    /// <summary>The world is seen from elsewhere than a frame ago. Whatever nobody may see changing changes then.</summary>
    public static bool isCut => GameLoop.Part<CutPart>().isCut;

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

/// <summary>Notices when the camera leaps, or another one takes its place. Nobody goes on moving from his old pose into his new one then.</summary>
sealed class CutPart : FramePart
{
    /// <summary>No camera goes so far in a frame, nor turns so far aside.</summary>
    const float Leap = 5, Turn = 0.97f;

    Camera? _eye;
    Vector3 _place, _ahead;

    public bool isCut { get; private set; }

    /// <summary>Whoever moves a camera from place to place has done so by then, and those who follow somebody haven't yet.</summary>
    public override FrameStep step => FrameStep.Particles;

    public override int order => -1;

    public override void Run()
    {
        if (Sight.eye is not { transform: var eye } camera)
            return;

        var (place, ahead) = (eye.position, eye.forward);
        isCut = camera != _eye || Vector3.Distance(place, _place) > Leap || Vector3.Dot(ahead, _ahead) < Turn;
        (_eye, _place, _ahead) = (camera, place, ahead);
        if (isCut)
            ClipPlayer.EndAllFades();
    }
}
