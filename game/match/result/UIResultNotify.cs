namespace Game.Match.Result;

/// <summary>A sentence on the result, with a picture beside it where it has one.</summary>
public sealed class UIResultNotify : SceneComponent
{
    public SceneObject notifyObject = null!;
    public UILabelHelper notifyLabel = null!;
    public UISprite? notifySprite;

    public void SetUI(bool visible, string value, string imageName)
    {
        if (visible)
        {
            SetSprite(imageName);
            notifyLabel.DoRefresh([value]);
        }
        notifyObject.active = visible;
    }

    public void SetSprite(string imageName) => notifySprite?.spriteName = imageName;
}
