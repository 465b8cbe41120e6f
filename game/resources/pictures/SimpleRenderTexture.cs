using System.Numerics;

namespace Game.Resources.Pictures;

/// <summary>Somebody in the round on a flat screen: he stands far from everything else, before a camera that draws him into this picture.</summary>
public sealed class SimpleRenderTexture : SceneComponent
{
    /// <summary>Where he stands. Several stand beside each other.</summary>
    static readonly Vector3 Place = new(0, -4000, 0), Beside = new(200, 0, 0);

    static int _count;

    SceneObject? actorParent, target;
    Character? _boxer;
    Camera? _camera;

    /// <summary>Whose template it is.</summary>
    public string targetModel = "";

    public UITexture picture = null!;

    /// <summary>Of what the camera looks at, how far away it is, and how much it sees in degrees.</summary>
    public float height = 10.5f, distance = 60, view = 20;

    public void Attach()
    {
        if (target != null || targetModel.Length == 0)
            return;

        target = MakeStage().AttatchObject(targetModel);
    }

    /// <summary>Anybody's boxer in place of a template.</summary>
    /// <param name="animationName">How he stands there.</param>
    public void Attach(BasePlayerData player, string animationName)
    {
        Detach();
        if (!GameLoop.isHeadless)
            new CharacterCreateBuilder().SetPlayerData(player).SetParent(MakeStage()).SetScenelingName("Boxer").Build(boxer =>
            {
                _boxer = boxer;
                boxer.OrNull()?.Idle(animationName);
            });
    }

    public void Detach()
    {
        picture.mainTexture = null;
        _camera?.targetTexture?.Release();
        actorParent?.Destroy();
        (target, actorParent, _camera, _boxer) = (null, null, null, null);
    }

    /// <param name="animationName">The name of a clip, or what bears it.</param>
    public void PlayAnimationHelper(object animationName, float crossFadeTime = 0.3f)
    {
        target?.Get<ClipPlayer>()?.CrossFade($"{animationName}", crossFadeTime);
        _boxer.OrNull()?.Idle($"{animationName}");
    }

    protected override void Enabled() => Attach();

    protected override void Disabled() => Detach();

    /// <summary>Where the actor stands, with a camera before it.</summary>
    Transform MakeStage()
    {
        actorParent = new("Actor");
        actorParent.transform.position = Place + _count++ % 10 * Beside;
        _camera = new SceneObject("Lens", actorParent.transform).Add<Camera>();
        (_camera.fieldOfView, _camera.farClip, _camera.backgroundColor) = (view, 2 * distance, Color.clear);
        _camera.transform.localPosition = new(0, height, distance);
        _camera.transform.localRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI);
        _camera.targetTexture = new(2 * picture.width, 2 * picture.height);
        picture.mainTexture = _camera.targetTexture;
        return actorParent.transform;
    }
}
