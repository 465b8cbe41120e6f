using System.Numerics;

namespace Engine;

/// <summary>
/// The widgets of one panel in the order of their drawing, and the draw calls made of them. What did not change since the
/// last frame is only looked at, never computed again.
/// </summary>
sealed class WidgetBatches(RenderPanel panel)
{
    readonly List<Widget> _widgets = [];
    Vector4 _region;
    bool _orderChanged, _alphaChanged;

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

    /// <summary>Puts everything in order for the next drawing. False if nothing had changed.</summary>
    public bool Update()
    {
        var (changed, newCalls) = (false, false);
        if (_orderChanged)
        {
            _orderChanged = false;
            Sort();
            newCalls = true;
        }

        var region = panel.clips ? panel.finalClipRegion : default;
        var (alphaChanged, regionChanged) = (_alphaChanged, region != _region);
        (_alphaChanged, _region) = (false, region);
        for (var i = 0; i < _widgets.Count; i++)
        {
            var widget = _widgets[i];
            var stale = widget.needsFill;
            if (stale)
            {
                widget.Fill();
                newCalls |= !DrawCall.Suits(widget);
            }

            var moved = HasMoved(widget);
            if (panel.clips && (stale || moved || regionChanged))
                moved |= widget.isInRegion != (widget.isInRegion = IsInRegion(widget, region, stale || moved));
            else if (regionChanged)
                moved |= widget.isInRegion != (widget.isInRegion = true);

            if (alphaChanged)
                moved |= widget.alphaAbove != (widget.alphaAbove = AlphaAbove(widget));

            if (!stale && !moved)
                continue;
            changed = true;
            if (widget.drawCall != null)
                widget.drawCall.isStale = true;
        }

        if (newCalls)
            Divide();
        foreach (var call in calls)
            if (call.isStale)
                call.Fill();
        return changed || newCalls;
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

    /// <summary>Neighbours with the same picture and material share a call.</summary>
    void Divide()
    {
        var count = 0;
        DrawCall? call = null;
        foreach (var widget in _widgets)
        {
            if (!DrawCall.IsDrawable(widget))
            {
                widget.drawCall = null;
                continue;
            }
            if (call?.Takes(widget) != true)
            {
                call?.End();
                if (count == calls.Count)
                    calls.Add(new(panel));
                call = calls[count++];
                call.Begin(widget);
            }
            call.Add(widget);
        }
        call?.End();
        calls.RemoveRange(count, calls.Count - count);
    }

    bool HasMoved(Widget widget)
    {
        if (panel.widgetsAreStatic && widget.seenVersion >= 0)
            return false;
        var version = widget.transform.worldVersion;
        if (version == widget.seenVersion)
            return false;

        widget.seenVersion = version;
        var way = Ways.Between(widget.transform, panel.transform);
        for (var rect = widget.rectAbove; rect is Widget { } above; rect = rect.rectAbove)
            way.Translation += new Vector3(above.contentShift, 0);
        if (way == widget.toPanel)
            return false;
        widget.toPanel = way;
        return true;
    }

    static bool IsInRegion(Widget widget, Vector4 region, bool measure)
    {
        if (measure || widget.inPanel == default)
        {
            var corners = widget.localCorners;
            widget.inPanel = Bounds.Between(corners[0], corners[2]).Moved(widget.toPanel);
        }
        var box = widget.inPanel;
        return MathF.Abs(box.center.X - region.X) * 2 < box.size.X + region.Z && MathF.Abs(box.center.Y - region.Y) * 2 < box.size.Y + region.W;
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
