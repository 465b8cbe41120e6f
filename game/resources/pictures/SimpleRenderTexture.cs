using System.Numerics;

namespace Game.Resources.Pictures;

/// <summary>Somebody in the round on a flat screen: he stands far from everything else, before a camera that draws him into this picture.</summary>
public sealed class SimpleRenderTexture : SceneComponent
{
    /// <summary>Where he stands. Several stand beside each other.</summary>
    static readonly Vector3 Place = new(0, -4000, 0), Beside = new(200, 0, 0);

    static int _count;

    SceneObject? actorParent, target;
    Camera? _camera;

    /// <summary>Whose template it is.</summary>
    public string targetModel = "";

    public UITexture picture = null!;

    /// <summary>Of what the camera looks at, how far away it is, and how much it sees in degrees.</summary>
    public float height = 10.5f, distance = 60, view = 20;

    public void Attach()
    {
        if (target != null)
            return;

        actorParent = new("Actor");
        actorParent.transform.position = Place + _count++ % 10 * Beside;
        target = actorParent.transform.AttatchObject(targetModel);
        _camera = new SceneObject("Lens", actorParent.transform).Add<Camera>();
        (_camera.fieldOfView, _camera.farClip, _camera.backgroundColor) = (view, 2 * distance, Color.clear);
        _camera.transform.localPosition = new(0, height, distance);
        _camera.transform.localRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        _camera.targetTexture = new(2 * picture.width, 2 * picture.height);
        picture.mainTexture = _camera.targetTexture;
    }

    public void Detach()
    {
        picture.mainTexture = null;
        _camera?.targetTexture?.Release();
        actorParent?.Destroy();
        (target, actorParent, _camera) = (null, null, null);
    }

    /// <param name="animationName">The name of a clip, or what bears it.</param>
    public void PlayAnimationHelper(object animationName, float crossFadeTime = 0.3f) => target?.Get<ClipPlayer>()?.CrossFade($"{animationName}", crossFadeTime);

    protected override void Enabled() => Attach();

    protected override void Disabled() => Detach();
}
