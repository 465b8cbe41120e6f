namespace Engine;

/// <summary>Keys of nodes that touch others: <c>body: true</c>, <c>shape: { box: [4, 4, 1] }</c>.</summary>
static class BodyKeys
{
    /// <summary>A body may be given its first velocity.</summary>
    [Named("body")]
    static void Body(TemplateNode node, DataValue value)
    {
        var body = node.Need<SolidBody>();
        if (value.isList)
            node.Set(body, "velocity", value);
    }

    /// <summary>The first key names the kind and gives its size: a box its three sides, a capsule its radius and height, a sphere its radius.</summary>
    [Named("shape")]
    static void Shape(TemplateNode node, DataValue value)
    {
        if (value.map.Count == 0)
            throw value.Fault("a shape is written like { box: [4, 4, 1] }, { capsule: [2, 17] } or { sphere: 1 }");

        var (kind, size) = value.map[0];
        SolidShape shape;
        switch (kind)
        {
            case "box":
                shape = (SolidShape)node.Add(typeof(BoxShape));
                node.Set(shape, "size", size);
                break;
            case "sphere":
                shape = (SolidShape)node.Add(typeof(SphereShape));
                node.Set(shape, "radius", size);
                break;
            case "capsule" when size.list.Count == 2:
                shape = (SolidShape)node.Add(typeof(CapsuleShape));
                node.Set(shape, "radius", size.list[0]);
                node.Set(shape, "height", size.list[1]);
                break;
            default:
                throw size.Fault($"there is no shape {kind} of this size; there are box: [x, y, z], capsule: [radius, height] and sphere: radius");
        }
        foreach (var (field, setting) in value.map.Skip(1))
            node.Set(shape, field, setting);
    }
}
