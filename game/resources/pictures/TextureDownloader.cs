namespace Game.Resources.Pictures;

/// <summary>
/// Fetches one picture from an address for one widget and then goes away. A picture that can't be had leaves the widget as it is, and the caller hears of it.
/// </summary>
public sealed class TextureDownloader : SceneComponent
{
    static readonly List<TextureDownloader> _instances = [];

    /// <summary>What each widget was asked to show last: a row of a list changes whom it shows before the first picture has come.</summary>
    static readonly ConditionalWeakTable<UITexture, string> _wanted = [];

    /// <summary>Hears once what became of it, unless the widget is gone.</summary>
    public delegate void OnActionResult(QuorinsResult result, Texture? downloadedTexture);

    /// <param name="encrypt">Keeps the copy on this device from casual eyes.</param>
    /// <param name="bTween">A copy fades in; what comes from the network always does.</param>
    public static void DownloadUITexture(UITexture texture, string url, bool encrypt, OnActionResult? result, bool bTween)
    {
        _wanted.AddOrUpdate(texture, url);
        var downloader = new SceneObject($"TextureDownloaderObject:{url}").Add<TextureDownloader>();
        MonoBehaviorEx.StartCoroutine(downloader, downloader.Fetch(texture, url, encrypt, result, bTween), fault =>
        {
            Log.Warning($"The picture {url} can't be shown: {fault.Message}");
            Tell(texture, result, picture: null);
            downloader.sceneObject.Destroy();
        });
    }

    /// <summary>What is still on its way for a widget isn't wanted any more.</summary>
    public static void Forget(UITexture texture) => _wanted.Remove(texture);

    /// <summary>Ends all downloads: the screen that wanted them is left.</summary>
    public static void ClearAll()
    {
        foreach (var downloader in _instances.ToArray())
            downloader.sceneObject.Destroy();
        _instances.Clear();
    }

    protected override void Created() => _instances.Add(this);

    protected override void Destroyed() => _instances.Remove(this);

    IEnumerator Fetch(UITexture target, string url, bool encrypt, OnActionResult? result, bool bTween)
    {
        var picture = target.IsIdentical(url) ? target.mainTexture : null;
        if (picture == null)
        {
            if (TextureExtensions.IsCached(url))
            {
                var copy = TextureExtensions.LoadFromCache(url, encrypt);
                yield return copy;
                picture = Decode(copy.Result, url);
            }

            if (picture == null)
            {
                using var request = WebCall.Get(url);
                while (!request.isDone)
                    yield return null;
                if (request.failure == null && (picture = Decode(request.data, url)) != null)
                    (_, bTween) = (TextureExtensions.CacheToFile(url, request.data, encrypt), true);
            }

            if (picture != null && !target.isGone && _wanted.TryGetValue(target, out var last) && last == url)
                target.OnDownloadSuccess(picture, bTween);
        }

        Tell(target, result, picture);
        sceneObject.Destroy();
    }

    static void Tell(UITexture target, OnActionResult? result, Texture? picture)
    {
        if (!target.isGone)
            result?.Invoke(picture != null ? QuorinsResult.CreateSuccess() : QuorinsResult.CreateError(ExceptionCodes.ERROR, "The picture can't be had"), picture);
    }

    static Texture? Decode(byte[] file, string url) => Texture.Decode(file, TextureExtensions.GetTextureNameFromUrl(url));
}
