using System.Numerics;

namespace Engine;

/// <summary>
/// The widgets of one panel in the order of their drawing, and the draw calls made of them. What did not change since the
/// last frame is only looked at, never computed again.
/// </summary>
sealed class WidgetBatches(RenderPanel panel)
{
    readonly List<Widget> _widgets = [];
    Box? _region;
    bool _orderChanged, _alphaChanged, _callsChanged;

    public readonly List<DrawCall> calls = [];

    public IReadOnlyList<Widget> widgets => _widgets;

    public void Add(Widget widget)
    {
        widget.order = _widgets.Count;
        _widgets.Add(widget);
        (_orderChanged, _alphaChanged) = (true, true);
    }

    public void Remove(Widget widget)
    {
        // The last one takes its place; the order is restored before anybody draws.
        var last = _widgets[^1];
        _widgets[widget.order] = last;
        last.order = widget.order;
        _widgets.RemoveAt(_widgets.Count - 1);
        _orderChanged = true;
    }

    public void NoteOrder() => _orderChanged = true;

    /// <summary>Somebody above a widget became more or less visible.</summary>
    public void NoteAlpha() => _alphaChanged = true;

    /// <summary>A widget draws what is below it beside its place.</summary>
    public void NoteShift()
    {
        foreach (var widget in _widgets)
            widget.seenVersion = -1;
    }

    /// <summary>Puts everything in order for the next drawing. False if nothing had changed but the view over it.</summary>
    public bool Update()
    {
        var changed = _orderChanged;
        if (_orderChanged)
        {
            _orderChanged = false;
            Sort();
            _callsChanged = true;
        }

        var region = Region();
        var (alphaChanged, regionChanged) = (_alphaChanged, region != _region);
        (_alphaChanged, _region) = (false, region);
        for (var i = 0; i < _widgets.Count; i++)
        {
            var widget = _widgets[i];
            var isNew = widget.needsFill;
            if (isNew)
            {
                widget.Fill();
                _callsChanged |= !DrawCall.Suits(widget);
            }
            if (HasMoved(widget) || isNew)
            {
                changed = isNew = true;
                Measure(widget);
            }

            if (isNew || regionChanged)
                Set(ref widget.isInRegion, region?.Overlaps(widget.box) != false, widget);
            if (alphaChanged)
                Set(ref widget.alphaAbove, AlphaAbove(widget), widget);
        }

        if (_callsChanged)
            Divide();
        return changed;
    }

    Box? Region()
    {
        if (!panel.clips)
            return null;
        var area = panel.area;
        return new(new(area.X, area.Y), new(area.Z, area.W));
    }

    /// <summary>By depth, then as they stand in the tree.</summary>
    void Sort()
    {
        var count = 0;
        NumberTree(panel.transform, ref count);
        _widgets.Sort(static (x, y) =>
            x.depth != y.depth ? x.depth.CompareTo(y.depth)
            : x.transform.treeOrder != y.transform.treeOrder ? x.transform.treeOrder.CompareTo(y.transform.treeOrder)
            : x.age.CompareTo(y.age));
        for (var i = 0; i < _widgets.Count; i++)
            _widgets[i].order = i;
    }

    static void NumberTree(Transform node, ref int count)
    {
        node.treeOrder = count++;
        for (var i = 0; i < node.childCount; i++)
            NumberTree(node[i], ref count);
    }

    /// <summary>
    /// Widgets with the same picture and material share a call. One may go into an earlier call if it overlaps nothing that is
    /// drawn in between: so the rows of a list take a few calls, not a few each.
    /// </summary>
    void Divide()
    {
        _callsChanged = false;
        var count = 0;
        foreach (var widget in _widgets)
        {
            if (!DrawCall.IsDrawable(widget))
            {
                widget.drawCall = null;
                continue;
            }

            var at = count - 1;
            while (at >= 0 && !calls[at].Takes(widget))
                at = calls[at].IsBelow(widget) ? -1 : at - 1;
            if (at < 0)
            {
                at = count++;
                if (at == calls.Count)
                    calls.Add(new(panel));
                calls[at].Begin(widget);
            }
            calls[at].Add(widget);
            widget.reserved = widget.box;
        }

        for (var i = 0; i < count; i++)
            calls[i].End();
        calls.RemoveRange(count, calls.Count - count);
    }

    bool HasMoved(Widget widget)
    {
        if (panel.widgetsAreStatic && widget.seenVersion >= 0)
            return false;
        var version = widget.transform.worldVersion;
        if (version == widget.seenVersion)
        {
            if (widget.isMoving)
                widget.CameToRest();
            widget.isMoving = false;
            return false;
        }

        widget.isMoving = widget.seenVersion >= 0;
        widget.seenVersion = version;
        var way = Ways.Between(widget.transform, panel.transform);
        for (var rect = widget.rectAbove; rect is Widget above; rect = rect.rectAbove)
            way.Translation += new Vector3(above.contentShift, 0);
        if (way == widget.toPanel)
            return false;
        widget.toPanel = way;
        return true;
    }

    void Measure(Widget widget)
    {
        widget.box = Box.Around(widget.points, widget.toPanel);
        _callsChanged |= !widget.reserved.Holds(widget.box);
        if (widget.drawCall != null)
            widget.drawCall.isStale = true;
    }

    static void Set<T>(ref T field, T value, Widget widget) where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        if (widget.drawCall != null)
            widget.drawCall.isStale = true;
    }

    float AlphaAbove(Widget widget)
    {
        var alpha = 1f;
        for (var rect = widget.rectAbove; rect is not null && !ReferenceEquals(rect, panel); rect = rect.rectAbove)
            alpha *= rect.alpha;
        return alpha;
    }
}

public sealed partial class Transform
{
    /// <summary>Number in its panel's tree, counted anew whenever widgets are sorted.</summary>
    internal int treeOrder;
}
