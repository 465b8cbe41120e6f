/*
 * Carries out the keys of a template node that are methods and not fields of a component.
 * TemplateKey finds a method by its Named attribute and makes a delegate of it, so the parameters
 * must stay a TemplateNode and a DataValue. TemplateBuilder calls them in the order of the node's
 * keys, once the nodes of the template exist, and with parents before children. What depends on
 * other keys of the same node therefore goes into Afterwards or asks the node for the key. A fault
 * thrown here is collected by the builder, which goes on with the next key.
 */
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Keys that every node of a template knows: place, size, edges, handlers. Widgets and others bring their own.</summary>
static class NodeKeys
{
    /// <summary>
    /// Anchor reads this position back after all keys are set, so the two may stand in either
    /// order.
    /// </summary>
    [Named("at")]
    static void At(TemplateNode node, DataValue value) => node.sceneObject.transform.localPosition = value.To<Vector3>();

    /// <summary>One number scales all sides alike.</summary>
    [Named("scale")]
    static void Scale(TemplateNode node, DataValue value) =>
        node.sceneObject.transform.localScale = value.isList ? value.To<Vector3>() : new(value.To<float>());

    /// <summary>One number turns on the screen.</summary>
    [Named("turn")]
    static void Turn(TemplateNode node, DataValue value) =>
        node.sceneObject.transform.localAngles = value.isList ? value.To<Vector3>() : new(0, 0, value.To<float>());

    [Named("active")]
    static void Active(TemplateNode node, DataValue value) => node.sceneObject.active = value.To<bool>();

    [Named("tag")]
    static void Tag(TemplateNode node, DataValue value) => node.sceneObject.tag = value.text;

    /// <summary>The nodes below have the same layer, unless they name another.</summary>
    [Named("layer")]
    static void Layer(TemplateNode node, DataValue value)
    {
        var layer = int.TryParse(value.text, out var number) ? number : Layers.Number(value.text);
        // Holds for numbers and names alike; the hint picks from the names of all 32 layers.
        if (layer is < 0 or > 31)
            throw value.Fault($"there is no layer {value.text}{Nearest.Hint(value.text, Enumerable.Range(0, 32).Select(Layers.Name))}");
        // Overwrites the whole branch. A node below keeps its own layer only because its keys are
        // set after those of its parents.
        SetBelow(node.sceneObject);

        void SetBelow(SceneObject o)
        {
            o.layer = layer;
            foreach (var child in o.transform)
                SetBelow(child.sceneObject);
        }
    }

    [Named("size")]
    static void Size(TemplateNode node, DataValue value)
    {
        var size = value.To<Vector2>();
        // With "scroll" the panel is made here if need be, since "size" may stand before it;
        // Scroll then finds the same one. Without it, a missing panel is no fault yet, as the node
        // may be a widget.
        var panel = node["scroll"] == null ? node.Get<RenderPanel>() : node.Need<RenderPanel>();
        if (panel != null)
            panel.baseClipRegion = panel.baseClipRegion with { Z = size.X, W = size.Y };
        // A node with both a widget and a panel gets the size on both. Widgets take whole units,
        // the fraction is cut: 100.9 becomes 100.
        if (node.Get<Widget>() is { } widget)
            (widget.width, widget.height) = ((int)size.X, (int)size.Y);
        else if (panel == null)
            throw value.Fault("only widgets and panels have a size");
    }

    [Named("alpha")]
    static void Alpha(TemplateNode node, DataValue value)
    {
        var rect = node.Get<LayoutRect>() ?? throw value.Fault("only widgets and panels have an alpha");
        var alpha = value.To<float>();
        node.Afterwards(() => rect.alpha = alpha);      // a colour would overwrite it
    }

    [Named("align")]
    static void Align(TemplateNode node, DataValue value) =>
        node.Set(node.Get<TextWidget>() ?? throw value.Fault("only texts are aligned"), nameof(TextWidget.alignment), value);

    /// <summary>A text as it stands, in no string table.</summary>
    [Named("literal")]
    static void Literal(TemplateNode node, DataValue value) =>
        node.Set(node.Get<TextWidget>() ?? throw value.Fault("only labels have a text"), nameof(TextWidget.text), value);

    /// <summary>Cuts its content at its size and moves it: vertical, horizontal or unrestricted.</summary>
    [Named("scroll")]
    static void Scroll(TemplateNode node, DataValue value)
    {
        var panel = node.Need<RenderPanel>();
        panel.clipping = ClipMode.SoftClip;
        // One above the nearest panel further up, whose depth is final by now: with no panel above
        // it is 1, and a scroll inside that one gets 2. A "depth" or "panel" key on the node takes
        // precedence.
        if (node["depth"] == null && node["panel"] == null)
            panel.depth = PanelAbove(node) + 1;
        node.Set(node.Need<ScrollView>(), nameof(ScrollView.movement), value);
    }

    static int PanelAbove(TemplateNode node)
    {
        for (var at = node.parent; at != null; at = at.parent)
            if (at.Get<RenderPanel>() is { } panel)
                return panel.depth;
        return 0;
    }

    /// <summary>Covers the rectangle above.</summary>
    [Named("fill")]
    static void Fill(TemplateNode node, DataValue value)
    {
        // "fill: false" and the root of a template change nothing, and need no rectangle either.
        if (!value.To<bool>() || node.parent is not { } parent)
            return;
        var (rect, target) = (RectOf(node, value), parent.sceneObject.transform);
        rect.left.Set(target, 0);
        rect.right.Set(target, 1);
        rect.bottom.Set(target, 0);
        rect.top.Set(target, 1);
    }

    /// <summary>
    /// "top right" puts the node into that corner of the rectangle above, or its own place ("at") that far from the corner. A
    /// map ties single edges:
    /// <c>{ left: Back 0 +20 }</c>, twenty units right of the left edge of "Back".
    /// </summary>
    [Named("anchor")]
    static void Anchor(TemplateNode node, DataValue value)
    {
        var rect = RectOf(node, value);
        if (value.isMap)
        {
            // Edges that the map leaves out stay as they are.
            foreach (var (edge, place) in value.map)
                AnchorEdge(node, Edge(rect, edge, place), place);
            return;
        }

        // A template that is shown alone has nothing above.
        if (node.parent is not { } parent)
            return;
        // Starts in the middle, and each word moves one axis: "top" gives (0.5, 1), "top right"
        // gives (1, 1). Of two words for the same axis the later one wins.
        var (x, y) = (0.5f, 0.5f);
        foreach (var side in value.text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            (x, y) = side switch
            {
                "left" => (0, y),
                "right" => (1, y),
                "top" => (x, 1),
                "bottom" => (x, 0),
                "center" => (x, y),
                _ => throw value.Fault($"'{side}' is no side{Nearest.Hint(side, ["left", "right", "top", "bottom", "center"])}"),
            };
        // Waits for all keys, because "size" and "at" may follow and both go into the sums.
        node.Afterwards(() =>
        {
            var (target, corners, at) = (parent.sceneObject.transform, rect.localCorners, node.sceneObject.transform.localPosition);
            // Without "at" the node lies flush inside the corner. With corners from -50 to 50 and
            // x = 1, at.X is 50 - 100 = -50, so the left edge lands at -100 and the right one at
            // 0.
            if (node["at"] == null)
                at = new(-corners[0].X + (corners[0].X - corners[2].X) * x, -corners[0].Y + (corners[0].Y - corners[2].Y) * y, 0);
            // Opposite edges hang on the same share of the target, so the node keeps its size when
            // the target grows.
            rect.left.Set(target, x, at.X + corners[0].X);
            rect.right.Set(target, x, at.X + corners[2].X);
            rect.bottom.Set(target, y, at.Y + corners[0].Y);
            rect.top.Set(target, y, at.Y + corners[2].Y);
        });
    }

    /// <summary>
    /// The widget goes first, whatever the order of components, where a node has a panel too.
    /// </summary>
    static LayoutRect RectOf(TemplateNode node, DataValue value) =>
        (LayoutRect?)node.Get<Widget>() ?? node.Get<LayoutRect>() ?? throw value.Fault("only widgets and panels have edges");

    static EdgeAnchor Edge(LayoutRect rect, string edge, DataValue value) => edge switch
    {
        "left" => rect.left,
        "right" => rect.right,
        "bottom" => rect.bottom,
        "top" => rect.top,
        _ => throw value.Fault($"'{edge}' is no edge{Nearest.Hint(edge, ["left", "right", "top", "bottom"])}"),
    };

    /// <summary>"Back 0 +20": node, share of its width or height, units further. Without a node it is the one above.</summary>
    static void AnchorEdge(TemplateNode node, EdgeAnchor edge, DataValue value)
    {
        // Each part keeps file and line, so that a fault in one of them still names its place.
        var parts = value.text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(p => new DataValue(p, value.file, value.line)).ToList();
        var target = node.parent?.sceneObject.transform;
        // Only a first part that is no number names a node: "0 +20" is measured from the node
        // above. The invariant culture reads "0.5" alike on every machine.
        if (parts.Count > 0 && !float.TryParse(parts[0].text, CultureInfo.InvariantCulture, out _))
        {
            target = node.Read<Transform>(parts[0]);
            parts.RemoveAt(0);
        }
        // Counted without the node: "Back 0.5" leaves one part and means no further units, "Back"
        // alone leaves none and is a fault.
        if (parts.Count is < 1 or > 2)
            throw value.Fault($"'{value}' ties no edge; it has the form 'Node 0.5 +20': node, share, units");
        edge.Set(target, parts[0].To<float>(), parts.Count > 1 ? parts[1].To<float>() : 0);
    }

    [Named("click")]
    static void Click(TemplateNode node, DataValue value) => Handle(node, "onClick", value);

    [Named("press")]
    static void Press(TemplateNode node, DataValue value) => Handle(node, "onPress", value);

    [Named("release")]
    static void Release(TemplateNode node, DataValue value) => Handle(node, "onRelease", value);

    [Named("change")]
    static void Change(TemplateNode node, DataValue value) => Handle(node, "onChange", value);

    [Named("submit")]
    static void Submit(TemplateNode node, DataValue value) => Handle(node, "onSubmit", value);

    [Named("finished")]
    static void Finished(TemplateNode node, DataValue value) => Handle(node, "onFinished", value);

    /// <summary>The widget's own event of that name, else what touches any node.</summary>
    static void Handle(TemplateNode node, string events, DataValue value)
    {
        // The type is compared too, so a field that merely shares the name is passed over.
        var owner = node.components.FirstOrDefault(c => FieldSet.Of(c.GetType()).Find(events)?.type == typeof(EventList));
        if (owner == null && FieldSet.Of(typeof(TouchEvents)).Find(events) == null)
            throw value.Fault($"nothing on this node has the event {events}");
        node.Set(owner ?? node.Need<TouchEvents>(), events, value);
        // A second touch key on the node finds the TouchEvents of the first as its owner, hence
        // both cases. Need adds the area only once; a widget with its own event gets none here.
        if (owner is null or TouchEvents)
            node.Need<TouchArea>();
    }
}
