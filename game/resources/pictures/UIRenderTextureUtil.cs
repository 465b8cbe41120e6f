namespace Game.Resources.Pictures;

/// <summary>A spot far from everything that the game shows, with a lens before it: whatever stands there becomes a picture.</summary>
public sealed class UIRenderTextureUtil : SceneComponent
{
    const int DEFAULT_SCREEN_DEPTH = 24;

    Camera? _targetCamera;
    SceneObject? _spawnPoint;

    /// <summary>Pixels of a picture.</summary>
    [Runtime] public int Width { get; set; } = 256;
    [Runtime] public int Height { get; set; } = 256;

    /// <summary>Whoever is to be seen stands at its origin.</summary>
    public Transform SpawnTransform => (_spawnPoint ??= new SceneObject("Spot", transform)).transform;

    /// <summary>Where the lens is and how it looks. It sees nothing until a picture is taken.</summary>
    public Camera Lens
    {
        get
        {
            if (_targetCamera != null)
                return _targetCamera;
            _targetCamera = new SceneObject("Lens", transform).Add<Camera>();
            _targetCamera.enabled = false;
            _targetCamera.backgroundColor = Color.clear;
            return _targetCamera;
        }
    }

    public static UIRenderTextureUtil Create(string name, Vector3 place)
    {
        var spot = new SceneObject(name);
        spot.transform.position = place;
        return spot.Add<UIRenderTextureUtil>();
    }

    /// <summary>What the lens sees now; the picture belongs to the caller.</summary>
    public Texture CreateCaptureTexture() => Capture(Lens, Width, Height);

    /// <summary>What any camera sees now.</summary>
    /// <param name="finish">Paints over it before it is read.</param>
    public static Texture Capture(Camera camera, int width, int height, Action<RenderTarget>? finish = null)
    {
        var target = new RenderTarget(width, height, DEFAULT_SCREEN_DEPTH);
        camera.targetTexture = target;
        camera.Render();
        camera.targetTexture = null;
        finish?.Invoke(target);
        var picture = Texture.Read(target);
        target.Release();
        return picture;
    }
}
