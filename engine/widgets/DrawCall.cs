using System.Numerics;

namespace Engine;

/// <summary>Widgets of a panel that share picture and material, drawn at once.</summary>
public sealed class DrawCall
{
    // Filling copies the widgets' corners through these; one set serves all.
    static Vector3[] _points = [];
    static Vector2[] _texturePoints = [];
    static Color[] _colors = [];

    readonly List<Widget> _widgets = [];
    readonly BoxPile _boxes = new();
    readonly Geometry _geometry = new();
    Material? _drawn;
    int _count;

    internal DrawCall(RenderPanel panel) => this.panel = panel;

    public RenderPanel panel { get; }

    /// <summary>3000 for the lowest of all panels, one more for each next call.</summary>
    public int finalRenderQueue { get; internal set; }
    public Material? material { get; private set; }
    public Shader? shader { get; set; }
    public Texture? mainTexture { get; set; }

    /// <summary>All of this frame, in the order of their queues.</summary>
    public static IReadOnlyList<DrawCall> all => WidgetLayout.Now.drawCalls;

    /// <summary>Its corners must be collected again.</summary>
    internal bool isStale;

    internal static bool IsDrawable(Widget widget) => widget.filledShader != null && (widget.filledTexture != null || widget.filledMaterial != null);

    /// <summary>The widget still belongs to the call that draws it.</summary>
    internal static bool Suits(Widget widget) => IsDrawable(widget) ? widget.drawCall?.Takes(widget) == true : widget.drawCall == null;

    internal bool Takes(Widget widget) =>
        ReferenceEquals(material, widget.filledMaterial) && ReferenceEquals(mainTexture, widget.filledTexture) && ReferenceEquals(shader, widget.filledShader);

    // Between Begin and End it gets its widgets anew. Where they are the same ones as before, it keeps its corners.

    internal void Begin(Widget first)
    {
        (material, mainTexture, shader) = (first.filledMaterial, first.filledTexture, first.filledShader);
        _count = 0;
        _boxes.Clear();
    }

    /// <summary>A widget must be drawn after this call: it covers a part of it, or something that reaches further than one knows.</summary>
    internal bool IsBelow(Widget widget) => material != null || widget.filledMaterial != null || _boxes.Overlaps(widget.box);

    internal void Add(Widget widget)
    {
        _boxes.Add(widget.box);
        if (_count == _widgets.Count)
            _widgets.Add(widget);
        else if (ReferenceEquals(_widgets[_count], widget) && ReferenceEquals(widget.drawCall, this))
        {
            _count++;
            return;
        }
        _widgets[_count++] = widget;
        widget.drawCall = this;
        isStale = true;
    }

    internal void End()
    {
        isStale |= _count < _widgets.Count;
        _widgets.RemoveRange(_count, _widgets.Count - _count);
    }

    void Fill()
    {
        isStale = false;
        var count = 0;
        foreach (var widget in _widgets)
            count += widget.points.Length;
        if (_points.Length < count)
            (_points, _texturePoints, _colors) = (new Vector3[count * 2], new Vector2[count * 2], new Color[count * 2]);

        var at = 0;
        foreach (var widget in _widgets)
        {
            if (!widget.isInRegion || widget.alphaAbove <= 0)
                continue;
            ref readonly var way = ref widget.toPanel;
            foreach (var point in widget.points)
                _points[at++] = Vector3.Transform(point, way);

            var start = at - widget.points.Length;
            widget.texturePoints.CopyTo(_texturePoints.AsSpan(start));
            widget.colors.CopyTo(_colors.AsSpan(start));
            if (widget.alphaAbove < 1)
                widget.Fade(_colors.AsSpan(start..at), widget.alphaAbove);
        }
        _geometry.SetQuads(_points.AsSpan(0, at), _texturePoints.AsSpan(0, at), _colors.AsSpan(0, at));
    }

    /// <summary>Its corners are collected only now: without a window nobody needs them.</summary>
    internal void AddTo(DrawList list, int layer, float alpha, Vector4 clip, Vector2 softness)
    {
        if (isStale)
            Fill();
        if (_geometry.vertexCount == 0 || shader == null || !list.Sees(layer))
            return;

        _drawn ??= new(shader, "widgets");
        material?.values.CopyTo(_drawn.values);
        _drawn.shader = shader;
        _drawn.renderQueue = finalRenderQueue;
        var values = _drawn.values;
        values.Set("_MainTex", mainTexture);
        values.Set("_Alpha", alpha);
        values.Set("_ClipRect", clip);
        values.Set("_ClipSoftness", new Vector4(softness, 0, 0));
        list.Add(_geometry, _drawn, panel.transform.worldMatrix);
    }
}
