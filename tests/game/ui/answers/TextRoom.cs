using System.Text.RegularExpressions;
using Engine;

namespace Game.Tests.UI.Answers;

/// <summary>Whether each text has its room, whatever values stand in it.</summary>
sealed class TextRoom
{
    /// <summary>What opens above others and may lie on them, and where the coach points.</summary>
    const string Opened = "DropDown|[tT]ool[tT]ip|/leftSheet/|/talk/|/menu/|/choice/|/commonMenu/|/finger/|/bubbleText/";

    /// <summary>Something that only numbers and marks may lie on.</summary>
    const int LargestIcon = 70;

    /// <summary>Less is a line.</summary>
    const int ThinnestGround = 8;

    /// <summary>Shorter ones are numbers and marks.</summary>
    const int ShortestWord = 3;

    /// <summary>From here on nothing can be seen through it.</summary>
    const float Opaque = 0.85f;

    readonly Transform _screen;
    readonly Dictionary<RenderPanel, Vector4> _regions = [];
    readonly List<Seen> _lines = [], _grounds = [], _icons = [];
    readonly List<string> _faults = [];

    /// <param name="Box">Left, bottom, right and top, in units of the screen.</param>
    /// <param name="Order">Higher ones lie on top.</param>
    readonly record struct Seen(Widget Widget, Vector4 Box, int Order)
    {
        public string Name => Widget is TextWidget text ? $"{Widget.sceneObject.path} '{text.text!.ReplaceLineEndings(" ")}'" : Widget.sceneObject.path;

        public bool Holds(Vector4 other) => Box.X <= other.X + 1 && Box.Y <= other.Y + 1 && Box.Z >= other.Z - 1 && Box.W >= other.W - 1;
    }

    TextRoom(SceneObject tree)
    {
        _screen = tree.GetAbove<ScreenRoot>()?.transform ?? tree.transform;
        Collect(tree);
        foreach (var (place, line) in _lines.Index())
        {
            LookForNeighbours(line, _lines.Skip(place + 1));
            LookForIcons(line);
            LookForGround(line);
        }
    }

    /// <summary>Texts that are cut or too small to be read, and those that lie on others or leave their ground.</summary>
    public static IEnumerable<string> Faults(SceneObject tree) => new TextRoom(tree)._faults.Distinct();

    void Collect(SceneObject tree)
    {
        foreach (var (order, widget) in tree.AllBelow<Widget>().Index())
        {
            if (widget.panel is not { } panel || !widget.sceneObject.isShown || IsClear(widget))
                continue;

            var region = RegionOf(panel);
            if (widget is UISprite { entry: not null, spriteName: not ("shadow" or "glow") } picture)
            {
                var box = Cut(BoxOf(widget, widget.localCorners[0], widget.localCorners[2]), region);
                if (Math.Min(box.Z - box.X, box.W - box.Y) < ThinnestGround)
                    continue;
                if (picture.type == PictureType.Sliced || picture.spriteName == "square")
                    _grounds.Add(new(widget, box, order));
                else if (Math.Max(box.Z - box.X, box.W - box.Y) < LargestIcon)
                    _icons.Add(new(widget, box, order));
            }
            else if (widget is TextWidget text && !string.IsNullOrWhiteSpace(text.text))
            {
                if (!text.isWhole || text.finalFontSize < text.fontSize * 3 / 4 - 1)
                    _faults.Add($"{new Seen(widget, default, order).Name} has no room in {text.width} x {text.height}, its letters shrink from {text.fontSize} to {text.finalFontSize}");
                _lines.AddRange(LinesOf(text).Select(line => new Seen(text, Cut(line, region), order)).Where(line => Shared(line.Box, line.Box) is { X: > 0, Y: > 0 }));
            }
        }
        _lines.RemoveAll(line => _grounds.Exists(cover => cover.Order > line.Order && cover.Widget.alpha > Opaque && cover.Holds(line.Box)));
    }

    void LookForNeighbours(Seen line, IEnumerable<Seen> others)
    {
        foreach (var other in others)
            if (other.Widget != line.Widget && Shared(line.Box, other.Box) is { X: > 1, Y: > 1 } && !Regex.IsMatch(other.Widget.sceneObject.path, Opened))
                _faults.Add($"{line.Name} lies on {other.Name}");
    }

    void LookForIcons(Seen line)
    {
        if (((TextWidget)line.Widget).text!.Count(char.IsLetter) < ShortestWord)
            return;
        foreach (var icon in _icons.Where(icon => LieOnEachOther(line, icon)))
        {
            var (lower, upper) = (Math.Min(icon.Order, line.Order), Math.Max(icon.Order, line.Order));
            if (!_grounds.Exists(ground => ground.Order > lower && ground.Order < upper && LieOnEachOther(ground, icon)))
                _faults.Add($"{line.Name} lies on the picture {icon.Name}");
        }
    }

    void LookForGround(Seen line)
    {
        var (x, y) = ((line.Box.X + line.Box.Z) / 2, (line.Box.Y + line.Box.W) / 2);
        var ground = _grounds.FindLast(one => one.Order < line.Order && one.Holds(new(x, y, x, y)));
        if (ground.Widget != null && (line.Box.X < ground.Box.X - 1 || line.Box.Z > ground.Box.Z + 1)
            && !_icons.Exists(seal => seal.Order > ground.Order && seal.Order < line.Order && seal.Holds(line.Box)))
            _faults.Add($"{line.Name} leaves {ground.Name}");
        foreach (var cover in _grounds.Where(one => one.Order > line.Order && one.Widget.alpha > Opaque && LieOnEachOther(line, one)))
            if (!Regex.IsMatch(cover.Widget.sceneObject.path, Opened))
                _faults.Add($"{line.Name} goes on below {cover.Name}");
    }

    /// <summary>More than their edges.</summary>
    static bool LieOnEachOther(Seen one, Seen other) => Shared(one.Box, other.Box) is { X: > 2, Y: > 3 };

    /// <summary>How wide and high they lie on each other.</summary>
    static Vector2 Shared(Vector4 a, Vector4 b) => new(Math.Min(a.Z, b.Z) - Math.Max(a.X, b.X), Math.Min(a.W, b.W) - Math.Max(a.Y, b.Y));

    static Vector4 Cut(Vector4 box, Vector4 region) => new(Math.Max(box.X, region.X), Math.Max(box.Y, region.Y), Math.Min(box.Z, region.Z), Math.Min(box.W, region.W));

    static bool IsClear(Widget widget)
    {
        for (var place = widget.transform; place != null; place = place.parent)
            if (place.sceneObject.Get<LayoutRect>() is { alpha: < 0.05f })
                return true;
        return false;
    }

    /// <summary>Lists end there.</summary>
    Vector4 RegionOf(RenderPanel panel)
    {
        if (_regions.TryGetValue(panel, out var known))
            return known;

        var region = panel.transform.parent is { } above && RenderPanel.Above(above.sceneObject) is { } outer ? RegionOf(outer) : new(-1e6f, -1e6f, 1e6f, 1e6f);
        if (panel.clipping is ClipMode.SoftClip or ClipMode.TextureMask)
            region = Cut(BoxOf(panel, panel.localCorners[0], panel.localCorners[2]), region);
        return _regions[panel] = region;
    }

    /// <summary>Around the letters, without the room between lines.</summary>
    IEnumerable<Vector4> LinesOf(TextWidget text)
    {
        var free = (text.spacingY + text.finalFontSize * 0.27f) / 2;
        return text.PrintedBoxes().GroupBy(letter => letter.topLeft.Y).Select(line => BoxOf(text,
            new(line.Min(letter => letter.topLeft.X), line.First().bottomRight.Y + free, 0), new(line.Max(letter => letter.bottomRight.X), line.Key - free, 0)));
    }

    Vector4 BoxOf(LayoutRect rect, Vector3 low, Vector3 high)
    {
        var (a, b) = (_screen.ToLocal(rect.transform.ToWorld(low)), _screen.ToLocal(rect.transform.ToWorld(high)));
        return new(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Max(a.X, b.X), Math.Max(a.Y, b.Y));
    }
}
