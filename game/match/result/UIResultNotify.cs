namespace Game.Match.Result;

/// <summary>A sentence on the result.</summary>
public sealed class UIResultNotify : SceneComponent
{
    public SceneObject notifyObject = null!;
    public UILabelHelper notifyLabel = null!;

    public void SetUI(bool visible, string value)
    {
        if (visible)
            notifyLabel.DoRefresh([value]);
        notifyObject.active = visible;
    }
}
