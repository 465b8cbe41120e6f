namespace Engine;

/// <summary>
/// Shows simple web pages in the place of the widget beside it: headings, paragraphs, lists, tables, pictures and links.
/// Scripts do not run; a button opens the page in the browser.
/// </summary>
public sealed class PageView : SceneComponent
{
    readonly Stack<string> _before = new();
    PageFetcher? _fetcher;
    PageSheet? _sheet;
    bool _isHidden;

    /// <summary>The address of the shown page.</summary>
    [Runtime] public string url { get; private set; } = "";
    public bool canGoBack => _before.Count > 0;

    /// <summary>The back key leads to the page before, if there is one.</summary>
    public bool backKeyNavigates { get; set; }

    /// <summary>HTTP status and address.</summary>
    public event Action<int, string>? onFinished;

    /// <summary>The page leads to an address with a scheme of the game's own: scheme, path and arguments.</summary>
    public event Action<string, string, IReadOnlyDictionary<string, string>>? onMessage;
    public event Action<int, string>? onError;

    /// <summary>Asked when the player wants to close the view; it closes unless someone says no.</summary>
    public event Func<bool>? shouldClose;

    public void Load(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var address))
            Open(address, remember: true);
    }

    public void StopLoading() => _fetcher?.Stop();

    public void GoBack()
    {
        if (_before.TryPop(out var before))
            Open(new(before), remember: false);
    }

    public void Show()
    {
        _isHidden = false;
        _sheet?.sceneObject.active = true;
    }

    public void Hide()
    {
        _isHidden = true;
        _sheet?.sceneObject.active = false;
    }

    public void ClearCookies() => _fetcher?.ClearCookies();

    protected override void Destroyed() => _fetcher?.Dispose();

    protected override void EachFrame()
    {
        if (_isHidden || !Keyboard.Down(Key.Escape))
            return;
        if (backKeyNavigates)
            GoBack();
        if (shouldClose?.Invoke() == true)
            Hide();
    }

    void Open(Uri address, bool remember)
    {
        if (address.Scheme is not ("http" or "https"))
        {
            Tell(address);
            return;
        }
        _fetcher ??= new();
        _fetcher.Stop();
        _fetcher.GetPage(address, answer => Finish(answer, remember));
    }

    void Finish(PageAnswer answer, bool remember)
    {
        if (answer.status == 0)
        {
            onError?.Invoke(-1, answer.text);
            onFinished?.Invoke((int)System.Net.HttpStatusCode.ServiceUnavailable, answer.address.AbsoluteUri);
            return;
        }
        List<PageBlock> blocks;
        try
        {
            blocks = PageBlock.Read(answer.text, answer.address);
        }
        catch (InvalidDataException fault)
        {
            Finish(new(0, answer.address, fault.Message), remember);
            return;
        }

        if (remember && url.Length > 0 && url != answer.address.AbsoluteUri)
            _before.Push(url);
        url = answer.address.AbsoluteUri;

        if (_sheet == null)
        {
            _sheet = AssetLoader.Load<SceneObject>("device/Page")?.Copy(transform).Get<PageSheet>();
            _sheet?.sceneObject.active = !_isHidden;
        }
        _sheet?.Fill(this, _fetcher!, blocks);
        onFinished?.Invoke(answer.status, url);
    }

    /// <summary>Mail and the like go to the system; every other scheme means the game.</summary>
    void Tell(Uri address)
    {
        if (address.Scheme is "mailto")
        {
            Device.OpenAddress(address.AbsoluteUri);
            return;
        }
        if (address.Scheme is "file" or "data" or "javascript" or "about")
            return;

        var arguments = new Dictionary<string, string>();
        foreach (var pair in address.Query.TrimStart('?').Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = pair.Split('=', 2);
            arguments[Uri.UnescapeDataString(parts[0])] = parts.Length > 1 ? Uri.UnescapeDataString(parts[1].Replace('+', ' ')) : "";
        }
        onMessage?.Invoke(address.Scheme, (address.Host + address.AbsolutePath).Trim('/'), arguments);
    }
}
