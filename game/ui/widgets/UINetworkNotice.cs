namespace Game.UI.Widgets;

/// <summary>Lies over a picture from the web that can't be had now, and says so. Its plate is as large as its words, and never wider than the picture.</summary>
public sealed class UINetworkNotice : SceneComponent
{
    const int Edge = 50;

    public UILabel noticeText = null!;

    public UITexture? targetTexture { get; private set; }
    public string targetUrl { get; private set; } = "";

    /// <summary>Gets the picture, and shows only when that fails.</summary>
    public void Download(UITexture image, string url)
    {
        sceneObject.active = false;
        image.DownloadTexture(url, (result, _) =>
        {
            if (!isGone && !result.isSuccess)
                SetNoticeInfo(image, url);
        });
    }

    public void SetNoticeInfo(UITexture image, string url)
    {
        (targetTexture, targetUrl, sceneObject.active) = (image, url, true);
        noticeText.overflowWidth = image.width - Edge;
    }

    /// <summary>The web may have come back.</summary>
    public void OnNoticeClick()
    {
        if (targetTexture is { } image)
            Download(image, targetUrl);
    }
}
