using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>A boxer under the lights of the ring. Drag him sideways to turn him, up and down to come closer.</summary>
public sealed class ShaderStage : IStage
{
    public string Name => "shaders";

    public void Open()
    {
        Dummy.Load("prefabs/ring/Light").Copy();
        var camera = Dummy.Ground();
        camera.fieldOfView = 30;
        camera.transform.position = new(0, 13, -62);
        var boxer = Dummy.Dress("Model", default, 180, "Middle_Tan", "Bare_Middle", "Face_Rico", "Hair_Slick_Black", "Shorts_Blue_Middle", "Boots_White", "Gloves_Gold");
        new SceneObject("Hand").Add<ShaderTest>().target = boxer.transform;
    }
}

/// <summary>Moves model and camera by touch.</summary>
public sealed class ShaderTest : SceneComponent
{
    const float Step = 0.1f;

    public Transform? target;

    protected override void EachFrame()
    {
        if (Keyboard.Up(Key.Escape))
            GameLoop.Quit();
        if (target is null || Touches.all.FirstOrDefault() is not { phase: FingerPhase.Moved } touch)
            return;

        if (Math.Abs(touch.delta.X) > Math.Abs(touch.delta.Y))
            target.localAngles += new Vector3(0, -touch.delta.X, 0);
        else if (Camera.main is { } camera)
            camera.transform.position += new Vector3(0, 0, touch.delta.Y * Step);
    }
}
