using System.Numerics;

namespace Engine;

/// <summary>What a camera wipes before it draws.</summary>
public enum ClearMode { Color, Depth, Nothing }

/// <summary>Draws what stands before it, along its object's z axis. Screen points are pixels from the bottom left.</summary>
[Named("camera")]
public sealed partial class Camera : SceneComponent
{
    const float Widescreen = 16f / 9;

    float? ownAspect;

    /// <summary>The first enabled one tagged "MainCamera".</summary>
    public static Camera? main => all.FirstOrDefault(c => c.sceneObject.tag == "MainCamera");

    /// <summary>Those that are enabled.</summary>
    public static IReadOnlyList<Camera> all => Sight.Now.cameras;

    /// <summary>One bit for each layer that it sees.</summary>
    public int cullingMask { get; set; } = -1;

    /// <summary>Lower ones draw first.</summary>
    public float depth { get; set; }
    public Color backgroundColor { get; set; } = Color.black;
    public ClearMode clear { get; set; }
    public bool orthographic { get; set; }

    /// <summary>Half the height of what an orthographic camera sees.</summary>
    public float orthographicSize { get; set; } = 5;

    /// <summary>Upright, in degrees. Windows narrower than 16:9 see more above and below instead of less at the sides.</summary>
    [Chief] public float fieldOfView { get; set; } = 60;
    public float nearClip { get; set; } = 0.3f;
    public float farClip { get; set; } = 1000;

    /// <summary>Width by height; that of the target until it is set.</summary>
    [Runtime]
    public float aspect
    {
        get => ownAspect ?? (float)pixelWidth / Math.Max(1, pixelHeight);
        set => ownAspect = value;
    }

    /// <summary>Null: the window.</summary>
    public RenderTarget? targetTexture { get; set; }
    public int pixelWidth => targetTexture?.width ?? Backend.graphics.width;
    public int pixelHeight => targetTexture?.height ?? Backend.graphics.height;

    /// <summary>Pictures that it has drawn. Frames that nobody watches have none.</summary>
    [Runtime] public int pictures { get; private set; }

    /// <summary>Things of the 3D world can be touched through it.</summary>
    public bool takesTouches { get; set; }

    public Matrix4x4 view => Matrix4x4.CreateLookToLeftHanded(transform.position, transform.forward, transform.up);

    /// <summary>Moves the picture sideways without turning the view: 1 is half its width.</summary>
    public float shift { get; set; }

    public Matrix4x4 projection => (orthographic
        ? Matrix4x4.CreateOrthographicLeftHanded(orthographicSize * 2 * aspect, orthographicSize * 2, nearClip, farClip)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(2 * MathF.Atan(HalfHeight), aspect, nearClip, farClip)) * Matrix4x4.Identity with { M41 = shift };

    /// <summary>Of what it sees, one unit away.</summary>
    float HalfHeight => MathF.Tan(fieldOfView * MathF.PI / 360) * (targetTexture == null && ownAspect == null ? Math.Max(1, Widescreen / aspect) : 1);

    /// <summary>Pixels from the bottom left; z is the distance before the camera.</summary>
    public Vector3 WorldToScreen(Vector3 p) => WorldToViewport(p) * new Vector3(pixelWidth, pixelHeight, 1);

    public Vector3 ScreenToWorld(Vector3 p) => ViewportToWorld(p / new Vector3(pixelWidth, pixelHeight, 1));

    /// <summary>Shares of the picture from the bottom left; z is the distance before the camera.</summary>
    public Vector3 WorldToViewport(Vector3 p)
    {
        var seen = Vector3.Transform(p, view);
        var clip = Vector4.Transform(seen, projection);
        return new((clip.X / clip.W + 1) / 2, (clip.Y / clip.W + 1) / 2, seen.Z);
    }

    public Vector3 ViewportToWorld(Vector3 p)
    {
        // At a given distance both kinds of picture grow evenly from the middle.
        var height = orthographic ? orthographicSize : p.Z * HalfHeight;
        var place = new Vector3((p.X * 2 - 1 - shift) * height * aspect, (p.Y * 2 - 1) * height, p.Z);
        Matrix4x4.Invert(view, out var back);
        return Vector3.Transform(place, back);
    }

    public Ray ScreenToRay(Vector2 p)
    {
        var near = ScreenToWorld(new(p, nearClip));
        return new(near, ScreenToWorld(new(p, nearClip + 1)) - near);
    }

    protected override void Enabled() => Sight.Now.cameras.Add(this);
    protected override void Disabled() => Sight.Now.cameras.Remove(this);
}
