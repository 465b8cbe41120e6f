namespace Game.UI.Widgets.Tooltips;

/// <summary>Lies above everything else, for tooltips that explain any screen.</summary>
public sealed class UITooltipDepthPanel : RenderPanel
{
    const int Top = 10000;

    static UITooltipDepthPanel? _Instance;

    /// <summary>It goes with its scene, so there may be a new one.</summary>
    public static UITooltipDepthPanel? Instance => _Instance = _Instance.OrNull()
        ?? (ScreenRoot.all is [var screen, ..] ? new SceneObject("Tooltips", screen.transform) { layer = screen.sceneObject.layer }.Add<UITooltipDepthPanel>() : null);

    public static T? Attach<T>(string template) where T : class => Instance?.transform.AttatchObject<T>(template);

    protected override void Created()
    {
        base.Created();
        depth = Top;
    }
}
