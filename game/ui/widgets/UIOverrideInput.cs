namespace Game.UI.Widgets;

/// <summary>A touch area over the whole screen, which a cut-scene switches on to hear of every press.</summary>
public sealed class UIOverrideInput : SceneComponent
{
    const int DEPTH_TOP = 998, DEPTH_BOTTOM = 0;

    RenderPanel? panel;

    public static event Action? onPress, onRelease;

    public static UIOverrideInput? Instance { get; private set; }

    public static bool Active => Instance is { } layer && layer.sceneObject.isShown;

    /// <param name="ignoreUi">Lies above everything else.</param>
    public static void SetActive(bool active, bool ignoreUi)
    {
        if (Instance is not { } layer)
            return;
        layer.sceneObject.active = active;
        if (active)
            layer.panel?.depth = ignoreUi ? DEPTH_TOP : DEPTH_BOTTOM;
    }

    protected override void Created()
    {
        Instance = this;
        panel = sceneObject.Get<RenderPanel>();
        sceneObject.active = false;
    }

    protected override void Destroyed()
    {
        if (!ReferenceEquals(Instance, this))
            return;

        // Whose scene was broken off still listens.
        (Instance, onPress, onRelease) = (null, null, null);
    }

    void Press() => onPress?.Invoke();

    void Release() => onRelease?.Invoke();
}
