using System.Numerics;

namespace Game.Features.Boxers.Shows;

/// <summary>Somebody in the round on a flat screen: he stands far from everything else, before a camera that draws him into this picture.</summary>
public sealed class SimpleRenderTexture : SceneComponent
{
    /// <summary>Where he stands. Several stand beside each other.</summary>
    static readonly Vector3 Place = new(0, -4000, 0), Beside = new(200, 0, 0);

    static int _count;

    SceneObject? actorParent, target;

    /// <summary>What turns: a thing need not stand above its own middle.</summary>
    SceneObject? _stand;
    Character? _boxer;
    Camera? _camera;

    /// <summary>Whose template it is.</summary>
    public string targetModel = "";

    public UITexture picture = null!;

    /// <summary>Of what the camera looks at, how far away it is, and how much it sees in degrees.</summary>
    public float height = 10.5f, distance = 60, view = 20;

    /// <summary>For a thing: it is seen whole, and turns by so many degrees in a second. 0 for people.</summary>
    public float turning;

    /// <param name="model">Takes the place of whatever shows now.</param>
    public void Attach(string model)
    {
        if (model == targetModel)
            return;

        Detach();
        targetModel = model;
        Attach();
    }

    public void Attach()
    {
        if (target != null || targetModel.Length == 0)
            return;

        _stand = new("Stand", MakeStage());
        target = _stand.transform.AttatchObject(targetModel);
        if (turning != 0)
            ShowWhole();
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
        target = null;
        actorParent = null;
        _stand = null;
        _camera = null;
        _boxer = null;
    }

    /// <param name="animationName">The name of a clip, or what bears it.</param>
    public void PlayAnimationHelper(object animationName, float crossFadeTime = 0.3f)
    {
        target?.Get<ClipPlayer>()?.CrossFade($"{animationName}", crossFadeTime);
        _boxer.OrNull()?.Idle($"{animationName}");
    }

    protected override void Enabled() => Attach();

    protected override void Disabled() => Detach();

    protected override void EachFrame()
    {
        if (turning != 0)
            _stand.OrNull()?.transform.localRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, turning * Clock.delta * MathF.PI / 180);
    }

    void ShowWhole()
    {
        if (target?.AllBelow<Renderer>().Select(part => part.bounds).ToList() is not { Count: > 0 } parts)
            return;

        var box = parts.Aggregate((all, part) => all.With(part));
        target.transform.position -= (box.center - actorParent!.transform.position) with { Y = 0 };
        var far = box.size.Length() / 2 / MathF.Sin(view * MathF.PI / 360);
        _camera!.farClip = 2 * far;
        _camera.transform.localPosition = new(0, box.center.Y - actorParent.transform.position.Y, far);
    }

    /// <summary>Where the actor stands, with a camera before it.</summary>
    Transform MakeStage()
    {
        // In the scene of this picture: the one behind a screen may go while the screen comes.
        actorParent = new("Actor", transform);
        actorParent.transform.SetParent(null, keepWorld: false);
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
