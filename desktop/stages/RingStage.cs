using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Two boxers in the ring who trade every blow.</summary>
public sealed class RingStage : IStage
{
    /// <summary>The match camera: behind the player and to his right.</summary>
    static readonly Vector3 Eye = new(16, 19.5f, -38), Aim = new(0, 10.5f, 1.6f);

    public string Name => "ring";

    public void Open()
    {
        Clock.targetFrameRate = 60;
        foreach (var template in new[] { "Ring", "Hall", "Light" })
            Dummy.Load("prefabs/ring/" + template).Copy();

        var camera = new SceneObject("Main Camera") { tag = "MainCamera" }.Add<Camera>();
        (camera.fieldOfView, camera.farClip, camera.backgroundColor) = (36, 400, Color.Hex("0A1210"));
        camera.distantLayers = Layers.Mask("Hall");
        camera.sceneObject.Add<PostLayer>();
        camera.sceneObject.Add<PostVolume>();
        camera.transform.position = Eye;
        camera.transform.LookAt(Aim);

        // The camera goes round with the boxers.
        var sparring = new SceneObject("Sparring").Add<Sparring>();
        camera.transform.SetParent(sparring.transform, keepWorld: true);
        sparring.blue = Dummy.Dress("Blue", new(0, 0, -8), 0, "Middle_Tan", "Bare_Middle", "Face_Rico", "Hair_Slick_Black", "Shorts_Blue_Middle", "Boots_White", "Gloves_Blue");
        sparring.red = Dummy.Dress("Red", new(0, 0, 8), 180, "Middle_Dark", "Bare_Middle", "Face_Duke", "Hair_Flat_Black", "Shorts_Red_Middle", "Boots_Black", "Gloves_Red");
    }
}
