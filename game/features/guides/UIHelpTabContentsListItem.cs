namespace Game.Features.Guides;

/// <summary>One thing on a page of help.</summary>
public sealed class UIHelpTabContentsListItem : SceneComponent
{
    /// <summary>None on pages that are only to be read.</summary>
    public UISprite? _picture;
    public UILabel _subHeadLabel = null!, _contentsLabel = null!;

    public void SetTabContentsListItem(string title, string desc, string imageName)
    {
        _subHeadLabel.SetTextWithId(title);
        _contentsLabel.SetTextWithId(desc);
        _picture?.sceneObject.active = imageName.Length > 0;
        _picture.SetSprite(imageName);
    }
}
