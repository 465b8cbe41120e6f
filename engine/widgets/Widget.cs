using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Which point of a widget lies on its node.</summary>
public enum Pivot { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

/// <summary>Which side of a widget leads while its shape is kept; the other one is computed.</summary>
public enum AspectSource { Free, BasedOnWidth, BasedOnHeight }

/// <summary>Something flat on the screen. This class alone is an invisible box, which others can be tied to or touch.</summary>
[Named("box")]
public class Widget : LayoutRect
{
    static Shader? _usualShader;
    static int _ages;

    readonly List<Vector3> _vertices = [];
    readonly List<Vector2> _texturePoints = [];
    readonly List<Color> _colors = [];

    int _width = 100, _height = 100, _depth;
    Color _color = Color.white;
    Pivot _pivot = Pivot.Center;
    AspectSource _keepAspectRatio;
    float _aspectRatio = 1;
    Vector4 _drawRegion = new(0, 0, 1, 1);
    Vector2 _contentShift;
    Material? _material;
    Texture? _mainTexture;
    Shader? _shader;

    public int width
    {
        get => _width;
        set => Resize(value, _keepAspectRatio == AspectSource.BasedOnWidth ? OtherSide(value / _aspectRatio) : _height);
    }

    public int height
    {
        get => _height;
        set => Resize(_keepAspectRatio == AspectSource.BasedOnHeight ? OtherSide(value * _aspectRatio) : _width, value);
    }

    /// <summary>Higher ones of a panel lie on top.</summary>
    public int depth
    {
        get => _depth;
        set
        {
            if (_depth == value)
                return;
            _depth = value;
            panel?.batches.NoteOrder();
        }
    }

    public Color color
    {
        get => _color;
        set
        {
            if (_color == value)
                return;
            var dims = _color.a != value.a;
            _color = value;
            MarkAsChanged();
            if (dims && transform.childCount > 0)
                panel?.batches.NoteAlpha();
        }
    }

    [Runtime]
    public override float alpha
    {
        get => _color.a;
        set => color = _color with { a = value };
    }

    public Pivot pivot
    {
        get => _pivot;
        set
        {
            if (_pivot == value)
                return;
            _pivot = value;
            NoteShape();
            MarkAsChanged();
        }
    }

    public AspectSource keepAspectRatio
    {
        get => _keepAspectRatio;
        set
        {
            if (_keepAspectRatio == value)
                return;
            _keepAspectRatio = value;
            _aspectRatio = (float)_width / Math.Max(1, _height);
        }
    }

    /// <summary>Width over height. While one side leads, setting it changes the other.</summary>
    public float aspectRatio
    {
        get => _keepAspectRatio == AspectSource.Free ? (float)_width / Math.Max(1, _height) : _aspectRatio;
        set
        {
            if (!(value > 0))
                return;
            _aspectRatio = value;
            if (_keepAspectRatio == AspectSource.BasedOnWidth)
                Resize(_width, OtherSide(_width / value));
            else if (_keepAspectRatio == AspectSource.BasedOnHeight)
                Resize(OtherSide(_height * value), _height);
        }
    }

    /// <summary>The part of the rectangle that is drawn: left, bottom, right and top from 0 to 1.</summary>
    public Vector4 drawRegion
    {
        get => _drawRegion;
        set
        {
            if (_drawRegion == value)
                return;
            _drawRegion = value;
            MarkAsChanged();
        }
    }

    /// <summary>The same in the own space: left, bottom, right, top.</summary>
    public virtual Vector4 drawingDimensions => DrawnPart(Vector4.Zero);

    /// <summary>When it came, or came to show another text or picture, by <see cref="Clock.realTime"/>.</summary>
    public double shownSince { get; private set; }

    /// <summary>
    /// Draws everything below it beside its place: for the caption of a button that gives way under the finger. Layout and
    /// touches don't see it.
    /// </summary>
    [Runtime]
    public Vector2 contentShift
    {
        get => _contentShift;
        set
        {
            if (_contentShift == value)
                return;
            _contentShift = value;
            panel?.batches.NoteShift();
        }
    }

    /// <summary>The panel that draws it; null while it is hidden.</summary>
    public RenderPanel? panel { get; private set; }

    /// <summary>What it is drawn with; null while there is nothing to draw.</summary>
    public DrawCall? drawCall { get; internal set; }

    /// <summary>Draws it in a way of its own; null: as the <see cref="shader"/> says.</summary>
    [Runtime]
    public virtual Material? material
    {
        get => _material;
        set
        {
            if (ReferenceEquals(_material, value))
                return;
            _material = value;
            MarkAsChanged();
        }
    }

    /// <summary>What it shows. Without one and without a material it draws nothing.</summary>
    [Runtime]
    public virtual Texture? mainTexture
    {
        get => _mainTexture ?? material?.mainTexture;
        set
        {
            if (ReferenceEquals(_mainTexture, value))
                return;
            _mainTexture = value;
            MarkAsChanged();
        }
    }

    [Runtime]
    public virtual Shader? shader
    {
        get => _shader ?? material?.shader ?? (_usualShader ??= Shader.Find("Unlit/Transparent Colored"));
        set
        {
            if (ReferenceEquals(_shader, value))
                return;
            _shader = value;
            MarkAsChanged();
        }
    }

    /// <summary>The corners that were made last, in the own space.</summary>
    public IReadOnlyList<Vector3> vertices => _vertices;

    [Runtime] public Action? onSizeChange;

    /// <summary>Runs after each filling and may change what is drawn: corners, texture points, colours.</summary>
    [Runtime] public Action<Widget, List<Vector3>, List<Vector2>, List<Color>>? onPostFill;

    internal override Vector4 area
    {
        get
        {
            var share = Share(_pivot);
            return new(-share.X * _width, -share.Y * _height, (1 - share.X) * _width, (1 - share.Y) * _height);
        }
    }

    /// <summary>Has it filled anew before the next drawing.</summary>
    public virtual void MarkAsChanged() => needsFill = true;

    /// <summary>It says something else now. Another colour or size says the same.</summary>
    protected void NoteContent() => shownSince = Clock.realTime;

    /// <summary>Takes the size of its picture or text.</summary>
    public virtual void MakePixelPerfect() { }

    /// <summary>Moves it to a point, or as near to it as it can lie wholly on the screen, and so far from its edges.</summary>
    public void KeepOnScreen(Vector3 worldPosition, float margin = 0)
    {
        transform.position = worldPosition;
        if (sceneObject.GetAbove<ScreenRoot>() is not { } screen)
            return;

        var own = area;
        var box = Bounds.Between(new(own.X, own.Y, 0), new(own.Z, own.W, 0)).Moved(Ways.Between(transform, screen.transform));
        var half = new Vector2(screen.width, screen.height) / 2 - new Vector2(margin);
        var way = RenderPanel.ConstrainRect(new(box.min.X, box.min.Y), new(box.max.X, box.max.Y), -half, half);
        transform.position += screen.transform.ToWorldVector(new(way, 0));
    }

    /// <summary>
    /// Puts quads into the three lists, one entry for each corner, in the own space: bottom left, top left, top right, bottom
    /// right. What stands above it dims the colours later.
    /// </summary>
    protected virtual void OnFill(List<Vector3> vertices, List<Vector2> texture, List<Color> colors) { }

    /// <summary>The pivot as shares of the size, from the lower left corner.</summary>
    public static Vector2 Share(Pivot pivot) => new((int)pivot % 3 * 0.5f, 1 - (int)pivot / 3 * 0.5f);

    protected override void Enabled()
    {
        base.Enabled();
        Join();
        NoteContent();
    }

    protected override void Disabled()
    {
        base.Disabled();
        WidgetLayout.Now.homeless.Remove(this);
        Leave();
    }

    protected override void ParentHasChanged()
    {
        base.ParentHasChanged();
        if (panel != null)
            Join();
    }

    /// <summary>The part of the rectangle that is drawn when a border always keeps its size.</summary>
    protected Vector4 DrawnPart(Vector4 border)
    {
        var (a, part) = (area, Vector4.Clamp(_drawRegion, Vector4.Zero, Vector4.One));
        if (part == new Vector4(0, 0, 1, 1))
            return a;
        var kept = new Vector2(Math.Min(border.X + border.Z, _width), Math.Min(border.Y + border.W, _height));
        return new(
            a.X + (_width - kept.X) * part.X,
            a.Y + (_height - kept.Y) * part.Y,
            a.X + kept.X + (_width - kept.X) * part.Z,
            a.Y + kept.Y + (_height - kept.Y) * part.W);
    }

    internal override void Place(EdgeSpan x, EdgeSpan y)
    {
        var (a, place) = (area, transform.localPosition);
        var (fromX, toX) = x.On(place.X + a.X, place.X + a.Z);
        var (fromY, toY) = y.On(place.Y + a.Y, place.Y + a.W);

        // Between two anchors it covers the last part of a unit too, so that no gap shows.
        var (wide, high) = (x is { low: not null, high: not null }, y is { low: not null, high: not null });
        if (wide)
            width = RoundUp(toX - fromX);
        if (high)
            height = RoundUp(toY - fromY);

        var share = Share(_pivot);
        var next = new Vector3(fromX + (toX - fromX) * share.X, fromY + (toY - fromY) * share.Y, place.Z);
        if (Vector3.DistanceSquared(next, place) > 1e-6f)
            transform.localPosition = next;
    }

    // What the panel keeps of each widget while it is drawn.

    internal bool needsFill { get; private set; } = true;

    /// <summary>Tells two on one node apart.</summary>
    internal readonly int age = ++_ages;

    /// <summary>Place in the panel's order, from the lowest up.</summary>
    internal int order;

    /// <summary>How much those between it and its panel leave of it.</summary>
    internal float alphaAbove = 1;

    /// <summary>False while it lies outside the panel's clip region.</summary>
    internal bool isInRegion = true;
    internal Matrix4x4 toPanel;

    /// <summary>What it covers, and the part of the panel that its draw call keeps free for it.</summary>
    internal Box box = Box.none, reserved = Box.none;
    internal int seenVersion = -1;
    internal bool isMoving;

    /// <summary>It stands still again, after it moved on the screen.</summary>
    internal virtual void CameToRest() { }

    // With what it was filled last: a label may have moved to another page of letters since.
    internal Material? filledMaterial;
    internal Texture? filledTexture;
    internal Shader? filledShader;

    internal ReadOnlySpan<Vector3> points => CollectionsMarshal.AsSpan(_vertices);
    internal ReadOnlySpan<Vector2> texturePoints => CollectionsMarshal.AsSpan(_texturePoints);
    internal ReadOnlySpan<Color> colors => CollectionsMarshal.AsSpan(_colors);

    /// <summary>What it was filled with is seen through something above it that fades.</summary>
    internal virtual void Fade(Span<Color> colors, float alpha)
    {
        foreach (ref var color in colors)
            color.a *= alpha;
    }

    internal void Fill()
    {
        needsFill = false;
        _vertices.Clear();
        _texturePoints.Clear();
        _colors.Clear();
        OnFill(_vertices, _texturePoints, _colors);
        onPostFill?.Invoke(this, _vertices, _texturePoints, _colors);
        (filledMaterial, filledTexture, filledShader) = (material, mainTexture, shader);
        if (_texturePoints.Count != _vertices.Count || _colors.Count != _vertices.Count || _vertices.Count % 4 != 0)
        {
            Log.Error($"{this} filled {_vertices.Count} corners, {_texturePoints.Count} texture points and {_colors.Count} colours; quads need four of each");
            _vertices.Clear();
        }
    }

    /// <summary>Goes to the panel in which it lies now.</summary>
    internal void Join()
    {
        var home = RenderPanel.Above(sceneObject);
        if (!ReferenceEquals(home, panel))
        {
            Leave();
            panel = home;
            home?.batches.Add(this);
        }
        else
            home?.batches.NoteOrder();
        seenVersion = -1;
    }

    void Leave()
    {
        panel?.batches.Remove(this);
        (panel, drawCall) = (null, null);
    }

    void Resize(int width, int height)
    {
        (width, height) = (Math.Max(0, width), Math.Max(0, height));
        if (width == _width && height == _height)
            return;
        (_width, _height) = (width, height);
        NoteShape();
        MarkAsChanged();
        onSizeChange?.Invoke();
    }

    static int OtherSide(float length) => (int)MathF.Round(length);
    static int RoundUp(float length) => (int)MathF.Ceiling(length - 0.01f);
}
