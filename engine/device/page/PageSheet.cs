using System.Numerics;

namespace Engine;

/// <summary>The widgets of a <see cref="PageView"/>. Its template brings a sample of each kind of block.</summary>
sealed class PageSheet : SceneComponent
{
    const int Margin = 24, Indent = 22, Gap = 10;

    /// <summary>Pictures of a page, and the pixels that all of them may have together: each takes four bytes of the graphics memory.</summary>
    const int MostPictures = 50, MostPixels = 2 * Texture.MostPixels;

    readonly List<UILabel> _labels = [];
    PageView? _view;
    IReadOnlyList<PageBlock> _blocks = [];
    readonly Dictionary<Uri, Texture> _pictures = [];
    Vector2 _size;
    bool _isStale;

    public ScrollView scroll = null!;
    public Transform content = null!;
    public Widget ground = null!;
    public UILabel heading = null!, smallHeading = null!, text = null!;
    public UITexture picture = null!;
    public Widget line = null!;
    public PushButton browse = null!;
    public Color linkColor;

    public void Fill(PageView view, PageFetcher fetcher, IReadOnlyList<PageBlock> blocks)
    {
        if (_view == null)
            browse.onClick.Add(() => Device.OpenAddress(view.url));
        _view = view;
        _blocks = blocks;
        _isStale = true;
        _pictures.Clear();
        foreach (var address in blocks.Select(block => block.address).OfType<Uri>().Distinct().Take(MostPictures))
            fetcher.GetPicture(address, found =>
            {
                if (found != null && _pictures.Values.Append(found).Sum(picture => picture.width * picture.height) <= MostPixels)
                    (_pictures[address], _isStale) = (found, true);
            });
    }

    /// <summary>Follows the link under the point of the last touch.</summary>
    public void OpenTouched()
    {
        foreach (var label in _labels)
            if (label.GetUrlAtPosition(TouchDispatcher.lastHit) is { } address)
                _view?.Load(address);
    }

    protected override void LateFrame()
    {
        if (FollowWidget() || !_isStale || _size == default)
            return;
        _isStale = false;
        Arrange();
    }

    /// <summary>True in the frame of a new size: what scrolls follows in its layout, and only then knows where it begins.</summary>
    bool FollowWidget()
    {
        if (_view?.sceneObject.Get<Widget>() is not { } widget)
            return false;
        // What scrolls lies right above the panel on which the page is shown, popups too.
        if (RenderPanel.Above(sceneObject) is { } below && scroll.sceneObject.Get<RenderPanel>() is { } moving)
            moving.depth = below.depth + 1;

        var corners = widget.localCorners;
        transform.localPosition = (corners[0] + corners[2]) / 2;
        var size = new Vector2(widget.width, widget.height);
        if (size == _size)
            return false;
        (_size, _isStale) = (size, true);
        var own = sceneObject.Get<Widget>()!;
        (own.width, own.height) = (widget.width, widget.height);
        return true;
    }

    void Arrange()
    {
        foreach (var old in content)
            if (old != ground.transform)
                old.sceneObject.Destroy();
        _labels.Clear();

        var (width, top) = (_size.X - 2 * Margin, 0f);
        content.localPosition = new(-width / 2, 0, 0);
        foreach (var block in _blocks)
        {
            top -= block.kind is PageBlockKind.Heading or PageBlockKind.SmallHeading ? Gap : 0;
            top -= block.kind switch
            {
                PageBlockKind.Heading => AddText(heading, block.text, 0, top, width),
                PageBlockKind.SmallHeading => AddText(smallHeading, block.text, 0, top, width),
                PageBlockKind.Item => AddText(text, block.text, block.number * Indent, top, width - block.number * Indent),
                PageBlockKind.Row => AddRow(block.cells!, top, width),
                PageBlockKind.Picture => AddPicture(_pictures.GetValueOrDefault(block.address!), top, width),
                PageBlockKind.Line => AddLine(top, width),
                _ => AddText(text, block.text, 0, top, width),
            };
            top -= Gap;
        }

        (ground.width, ground.height) = ((int)width, (int)Math.Max(-top, _size.Y - 2 * Margin));
        scroll.ResetPosition();
    }

    float AddText(UILabel sample, string words, float left, float top, float width)
    {
        var label = Add(sample, left, top);
        (label.width, label.text) = ((int)width, words.Replace("[url=", $"[c][{linkColor}][url=").Replace("[/url]", "[/url][-][/c]"));
        _labels.Add(label);
        return label.printedSize.Y;
    }

    float AddRow(IReadOnlyList<string> cells, float top, float width)
    {
        var height = 0f;
        for (var i = 0; i < cells.Count; i++)
            height = Math.Max(height, AddText(text, cells[i], i * width / cells.Count, top, width / cells.Count - Gap));
        return height;
    }

    /// <summary>In its own size, unless that is too wide.</summary>
    float AddPicture(Texture? texture, float top, float width)
    {
        if (texture == null)
            return 0;
        var shown = Add(picture, 0, top);
        var share = Math.Min(1, width / texture.width);
        (shown.mainTexture, shown.width, shown.height) = (texture, (int)(texture.width * share), (int)(texture.height * share));
        return shown.height;
    }

    float AddLine(float top, float width)
    {
        var drawn = Add(line, 0, top);
        drawn.width = (int)width;
        return drawn.height;
    }

    T Add<T>(T sample, float left, float top) where T : Widget
    {
        var made = sample.sceneObject.Copy(content);
        made.transform.localPosition = new(left, top, 0);
        made.active = true;
        return made.Get<T>()!;
    }
}

/// <summary>Lies behind the text of a page and takes its touches.</summary>
sealed class PageTouch : SceneComponent
{
    void OnClick() => sceneObject.GetAbove<PageSheet>()?.OpenTouched();
}
