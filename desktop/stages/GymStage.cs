using Engine;

namespace Desktop;

/// <summary>A boxer in the gym, as the lobby shows him.</summary>
public sealed class GymStage : IStage
{
    public string Name => "gym";

    public void Open()
    {
        Dummy.Load("prefabs/places/Gym").Copy();
        Dummy.Load("prefabs/ring/Light").Copy();
        var camera = new SceneObject("Main Camera") { tag = "MainCamera" }.Add<Camera>();
        (camera.fieldOfView, camera.backgroundColor) = (30, Color.Hex("0A1210"));
        camera.transform.position = new(3.5f, 11.8f, -41.5f);
        camera.transform.LookAt(new(3.5f, 10, 0));
        Dummy.Dress("Blue", default, 168, "Middle_Tan", "Bare_Middle", "Face_Rico", "Hair_Slick_Black", "Shorts_Blue_Middle", "Boots_White", "Gloves_Blue").Play("Lobby");
    }
}
