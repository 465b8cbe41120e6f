namespace Velmora.UI;

/// <summary>A layer of a scene that takes all touches while it shows. Popups that must be answered open above it.</summary>
public sealed class UIBlockInput : SceneComponent
{
    RenderPanel? mPanel;

    public static UIBlockInput? Instance { get; private set; }

    public static bool Active => Instance is { isGone: false, sceneObject.isShown: true };

    public int Depth => mPanel?.depth ?? 0;

    protected override void Created()
    {
        Instance = this;
        mPanel = sceneObject.Get<RenderPanel>();
    }

    /// <summary>The next scene may have brought its own already.</summary>
    protected override void Destroyed() => Instance = ReferenceEquals(Instance, this) ? null : Instance;
}
