using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Two boxers in the ring who trade every blow.</summary>
public sealed class RingStage : IStage
{
    public string Name => "ring";

    public void Open()
    {
        var eye = new SceneObject("Main Camera") { tag = "MainCamera" };
        var camera = eye.Add<Camera>();
        camera.fieldOfView = 36;
        camera.backgroundColor = Color.Hex("0A1210");
        camera.farClip = 400;
        eye.transform.position = new(16, 19.5f, -38);
        eye.transform.LookAt(new(0, 10.5f, 1.6f));
        new SceneObject("Lamp").Add<Light>().color = Color.Hex("FFEFD9");
        new SceneObject("Air").Add<Atmosphere>();
        camera.distantLayers = 1 << 9;
        void Put(string mesh, string material, Vector3 place, float yaw, int layer = 0, bool front = false)
        {
            var thing = new SceneObject(mesh) { layer = layer };
            thing.transform.position = place;
            thing.transform.angles = new(0, yaw, 0);
            var renderer = thing.Add<PlainRenderer>();
            renderer.mesh = AssetLoader.Load<Mesh>("meshes/ring/" + mesh);
            renderer.sharedMaterials = [AssetLoader.Load<Material>("materials/ring/" + material)!];
            (renderer.castsShadow, renderer.onlyFromFront) = (false, front);
        }
        Put("Canvas", "Canvas", default, 0);
        Put("Skirt", "Furniture", default, 0);
        for (var i = 0; i < 4; i++)
        {
            var turn = Quaternion.CreateFromYawPitchRoll(i * MathF.PI / 2, 0, 0);
            Put("Side", "Furniture", Vector3.Transform(new(0, 0, -30.5f), turn), i * 90, front: true);
            Put(i % 2 == 0 ? "BlueCorner" : "RedCorner", "Furniture", Vector3.Transform(new(-31.2f, 0, -31.2f), turn), i * 90 + 45, front: true);
            Put("Steps", "Furniture", default, i * 90, 9);
            Put("Crowd" + i, "Crowd", default, i * 90, 9);
            Put("Trusses", "Furniture", default, i * 90, 9);
            Put("Lamps", "Glow", default, i * 90, 9);
        }

        var sparring = new SceneObject("Sparring").Add<Sparring>();
        sparring.blue = Boxer("Blue", "Rico", "Slick", "2A6FDB", "C78057", -8);
        sparring.red = Boxer("Red", "Duke", "Flat", "D93A2B", "8F5738", 8);
    }

    static ClipPlayer Boxer(string name, string face, string hair, string color, string skin, float z)
    {
        var boxer = new SceneObject(name);
        boxer.transform.localPosition = new(0, 0, z);
        boxer.transform.localAngles = new(0, z > 0 ? 180 : 0, 0);
        string[] parts = ["Middle/Bare", "Middle/Shorts", "Gloves", "Boots", "hair/" + hair, "faces/" + face];
        var meshes = parts.Select(p => AssetLoader.Load<Mesh>("meshes/boxer/" + p)!).ToArray();

        var skeleton = meshes[0];
        var nodes = skeleton.boneNames.ToDictionary(n => n, n => new SceneObject(n, boxer.transform).transform);
        foreach (var (bone, parent, place) in Rest)
        {
            nodes[bone].SetParent(parent == "" ? boxer.transform : nodes[parent], keepWorld: false);
            nodes[bone].localPosition = place;
        }
        for (var i = 0; i < meshes.Length; i++)
        {
            var renderer = new SceneObject(parts[i], boxer.transform).Add<SkinnedRenderer>();
            renderer.mesh = meshes[i];
            renderer.bones = [.. meshes[i].boneNames.Select(n => nodes[n])];
            var material = new Material(Shader.Find("Lit/Figure")!) { color = Color.Hex(i >= 4 ? "181210" : color) };
            material.Set("_SubColor", Color.white);
            var tone = Color.Hex(skin);
            material.Set("_Matcap", new Texture(1, 1, [(byte)(tone.r * 255), (byte)(tone.g * 255), (byte)(tone.b * 255), 255]));
            if (i == 4)
                material.Set("_Hair", 1f);
            if (i == 1)
                material.Set("_Stripe", 1f);
            renderer.sharedMaterials = [material];
        }
        var player = boxer.Add<ClipPlayer>();
        player.clips = [.. AssetLoader.LoadAll<Clip>("animation/boxer")];
        player.Play("Idle");
        return player;
    }

    static readonly (string, string, Vector3)[] Rest = [.. ContentBuilder.Bodies.Rig.Skeleton.Middle.Bones.Select(b =>
        (b.Name, b.Parent < 0 ? "" : ContentBuilder.Bodies.Rig.Skeleton.Middle.Bones[b.Parent].Name,
        ContentBuilder.Bodies.Rig.Handedness.ToEngine(b.Place - (b.Parent < 0 ? Vector3.Zero : ContentBuilder.Bodies.Rig.Skeleton.Middle.Bones[b.Parent].Place))))];
}
