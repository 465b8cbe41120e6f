namespace Engine;

/// <summary>Draws the screen's widgets and takes the touches for them. The layers of its camera say which.</summary>
[Named("uicamera")]
public sealed class UiCamera : SceneComponent
{
    /// <summary>The first one of the scene.</summary>
    public static UiCamera? main => all.Find(one => one.sceneObject.layer != DeviceScreen.Layer);

    /// <summary>The one that sees a layer.</summary>
    public static UiCamera? ForLayer(int layer)
    {
        foreach (var one in all)
            if ((one.camera.cullingMask & 1 << layer) != 0)
                return one;
        return null;
    }

    /// <summary>The camera beside it, which it sets up for widgets.</summary>
    [Runtime] public Camera camera { get; private set; } = null!;

    static List<UiCamera> all => WidgetLayout.Now.cameras;

    protected override void Created()
    {
        if (sceneObject.Get<Camera>() is { } own)
            camera = own;
        else
        {
            camera = sceneObject.Add<Camera>();
            camera.cullingMask = 1 << sceneObject.layer;
            camera.clear = ClearMode.Depth;
            camera.depth = 10;
        }
        camera.orthographic = true;
        camera.orthographicSize = 1;
        camera.nearClip = -10;
        camera.farClip = 10;
    }

    protected override void Enabled() => all.Add(this);
    protected override void Disabled() => all.Remove(this);
}
