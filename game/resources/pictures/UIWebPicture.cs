namespace Game.Resources.Pictures;

/// <summary>Lays a picture from the web over the game's own, once it is there. One that is missing or broken changes nothing.</summary>
public sealed class UIWebPicture : SceneComponent
{
    string _url = "";
    bool _isThere;

    public UITexture webTexture = null!;

    /// <summary>What it takes the place of.</summary>
    public Widget? ownPicture;

    /// <param name="name">As the server calls it; what it doesn't know is not shown.</param>
    public void ShowPoster(string name) => Show(CommonResource.Instance.Resources.GetValueOrDefault(name));

    public void Show(string? url)
    {
        url ??= "";
        if (url == _url)
            return;

        _url = url;
        SetThere(false);
        if (url.Length > 0)
            webTexture.DownloadTexture(url, (result, _) =>
            {
                if (url == _url)
                    SetThere(result.isSuccess);
            });
    }

    /// <summary>Whoever leaves ends all downloads. The next time it is asked for again.</summary>
    protected override void Disabled()
    {
        if (!_isThere)
            _url = "";
    }

    void SetThere(bool isThere)
    {
        _isThere = isThere;
        webTexture.sceneObject.active = isThere;
        ownPicture?.alpha = isThere ? 0 : 1;
    }
}
