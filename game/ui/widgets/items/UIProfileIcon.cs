namespace Game.UI.Widgets.Items;

/// <summary>A player's picture in its frame: one of the game's own, or one from an address. A click opens his profile.</summary>
public sealed class UIProfileIcon : SceneComponent
{
    long _memberIndex = -1;
    string? _url;

    public UISprite? _profileSprite, _frame;

    /// <summary>Seen while the player has no picture.</summary>
    public SceneObject? placeholder;

    /// <summary>For pictures from elsewhere.</summary>
    public UITexture? _profileImage;
    public SceneObject[] _backGrounds = [];
    public TouchArea? _collider;

    public void Init(bool isProfileSpriteOn, bool isProfileTextureOn, bool isFrameOn)
    {
        ShowBackGrounds(true);
        _profileSprite?.sceneObject.active = isProfileSpriteOn;
        _profileImage?.sceneObject.active = isProfileTextureOn;
        _frame?.sceneObject.active = isFrameOn;
        placeholder?.active = !isProfileSpriteOn && !(isProfileTextureOn && _profileImage != null);
    }

    /// <param name="frame">The item that the player chose; 0 for none.</param>
    public void Set(string? url, long memberIndex, int frame = 0)
    {
        (_memberIndex, _url) = (memberIndex, url);
        var isOurs = !string.IsNullOrEmpty(url) && _profileSprite.SetSprite(ProfileItemTable.Instance.ParsingUrl2Path(url));
        Init(isOurs, !isOurs && !string.IsNullOrEmpty(url), false);
        if (!isOurs && !string.IsNullOrEmpty(url) && _profileImage != null)
            Download(_profileImage, url);
        this.ApplyFrameStyle(frame);
    }

    /// <summary>Until his picture is there, and where it can't be had, nobody else's face stands beside his name.</summary>
    void Download(UITexture image, string url)
    {
        if (!image.IsIdentical(url))
            image.mainTexture = null;
        placeholder?.active = image.mainTexture == null;
        image.SetProfilePicture(url, (_, _) =>
        {
            if (_url == url)
                placeholder?.active = image.mainTexture == null;
        });
    }

    /// <summary>Only the frame.</summary>
    public void SetFrameNoUrl(string profileFrameImage)
    {
        Init(false, false, true);
        _frame.SetSprite(profileFrameImage);
    }

    public void SetProfileIcon(string profileIcon)
    {
        ShowBackGrounds(true);
        _profileImage?.sceneObject.active = false;
        _profileSprite?.sceneObject.active = _profileSprite.SetSprite(profileIcon);
    }

    public void SetFrameIcon(string frameIcon)
    {
        ShowBackGrounds(true);
        _frame?.sceneObject.active = _frame.SetSprite(frameIcon);
    }

    public void SetColliserState(bool isEnable) => _collider?.enabled = isEnable;

    /// <summary>Bound to the click where the picture is one to press. Windows that are open come back with the player.</summary>
    public void OnClickDefault()
    {
        if (_memberIndex > 0)
            UIPanelManager.ShowProfilePanel(_memberIndex);
    }

    void ShowBackGrounds(bool show) => _backGrounds.SafeSetActives(show);
}
