namespace Game.UI.Widgets.Tooltips;

/// <summary>A kind of tooltip of which one shows at a time, above everything else.</summary>
/// <param name="template">Path of what it is made of.</param>
public sealed class SingleTooltip<T>(string template) where T : SceneComponent
{
    T? _shown;

    public T? shown => _shown.OrNull();

    /// <summary>A new one in the place of the last; none as long as there is no screen.</summary>
    public T? Open()
    {
        Close();
        return _shown = UITooltipDepthPanel.Attach<T>(template);
    }

    public void Close() => shown?.sceneObject.Destroy();
}
