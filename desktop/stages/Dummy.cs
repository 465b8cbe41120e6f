using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Boxers for stages: dressed from parts, without a player, rules or a mind.</summary>
static class Dummy
{
    public static SceneObject Load(string template) =>
        AssetLoader.Load<SceneObject>(template) ?? throw new InvalidOperationException($"There is no template '{template}'");

    /// <param name="shape">Build and skin, such as "Heavy_Dark".</param>
    /// <param name="parts">Templates of prefabs/parts.</param>
    public static ClipPlayer Dress(string name, Vector3 place, float turn, string shape, params ReadOnlySpan<string> parts)
    {
        var boxer = Load("prefabs/boxer/Boxer").Copy(null, name);
        (boxer.transform.localPosition, boxer.transform.localAngles) = (place, new(0, turn, 0));
        var skin = AssetLoader.Load<Texture>("textures/skin/" + shape.Split('_')[1]);
        foreach (var part in parts)
        {
            foreach (var renderer in Load("prefabs/parts/" + part).Copy(boxer.transform).AllBelow<SkinnedRenderer>())
            {
                renderer.FindBones(boxer.transform.Find("Root")!);
                foreach (var material in renderer.materials)
                    material.Set("_Matcap", skin);
            }
        }

        var player = boxer.Get<ClipPlayer>()!;
        player.AddClip(AssetLoader.Load<Clip>("animation/bodyshape/" + shape)!, shape);
        var proportions = player[shape]!;
        proportions.layer = 2;
        proportions.enabled = true;
        proportions.weight = 1;
        proportions.wrapMode = WrapMode.Hold;
        player.Play("Idle");
        Express(Faces(player), "Blink");
        return player;
    }

    /// <summary>Something dark behind letters.</summary>
    public static Camera Ground()
    {
        var camera = new SceneObject("Main Camera") { tag = "MainCamera" }.Add<Camera>();
        camera.backgroundColor = Color.Hex("1B2623");
        return camera;
    }

    /// <summary>The players of face and beard.</summary>
    public static ClipPlayer[] Faces(ClipPlayer boxer) =>
    [
        .. boxer.sceneObject.AllBelow<SkinnedRenderer>().Where(r => r.mesh?.blendShapeCount > 0).Select(part =>
        {
            var face = part.sceneObject.GetOrAddComponent<ClipPlayer>();
            face.clips = [.. AssetLoader.LoadAll<Clip>("animation/facialexpression")];
            return face;
        }),
    ];

    public static void Express(ClipPlayer[] faces, string expression)
    {
        foreach (var face in faces)
        {
            face.Rewind(expression);
            face.CrossFade(expression, 0.08f);
        }
    }
}
