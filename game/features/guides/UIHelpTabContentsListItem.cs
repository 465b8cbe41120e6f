namespace Game.Features.Guides;

/// <summary>One thing on a page of help.</summary>
public sealed class UIHelpTabContentsListItem : SceneComponent
{
    public UISprite _picture = null!;
    public UILabel _subHeadLabel = null!, _contentsLabel = null!;

    public void SetTabContentsListItem(string title, string desc, string imageName)
    {
        _subHeadLabel.SetTextWithId(title);
        _contentsLabel.SetTextWithId(desc);
        _picture.sceneObject.active = imageName.Length > 0;
        _picture.SetSprite(imageName);
    }
}
