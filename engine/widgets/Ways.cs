using System.Numerics;

namespace Engine;

/// <summary>
/// Matrices between nodes of one tree, multiplied from their local places. So they stay exactly the same while both move
/// together, and the small scale of the screen's root brings no error in.
/// </summary>
static class Ways
{
    public static Matrix4x4 Local(Transform node)
    {
        var (place, turn, scale) = (node.localPosition, node.localRotation, node.localScale);
        if (turn.IsIdentity && scale == Vector3.One)
            return Matrix4x4.CreateTranslation(place);

        var way = Matrix4x4.CreateScale(scale);
        if (!turn.IsIdentity)
            way *= Matrix4x4.CreateFromQuaternion(turn);
        way.Translation = place;
        return way;
    }

    public static Matrix4x4 Between(Transform from, Transform to)
    {
        if (ReferenceEquals(from, to))
            return Matrix4x4.Identity;
        if (Up(from, to) is { } up)
            return up;
        if (Up(to, from) is { } down)
            return Inverse(down);
        return from.worldMatrix * Inverse(to.worldMatrix);
    }

    /// <summary>Which of two nodes comes later in the tree: above 0 the first one, 0 the same.</summary>
    public static int Compare(Transform x, Transform y)
    {
        var (depth, other) = (Depth(x), Depth(y));
        var (a, b) = (x, y);
        for (var i = depth; i > other; i--)
            a = a.parent!;
        for (var i = other; i > depth; i--)
            b = b.parent!;
        if (ReferenceEquals(a, b))
            return depth.CompareTo(other);

        while (!ReferenceEquals(a.parent, b.parent))
            (a, b) = (a.parent!, b.parent!);
        return a.index.CompareTo(b.index);
    }

    static int Depth(Transform node)
    {
        var depth = 0;
        for (var above = node.parent; above is not null; above = above.parent)
            depth++;
        return depth;
    }

    static Matrix4x4? Up(Transform from, Transform to)
    {
        var way = Local(from);
        for (var node = from.parent; node is not null; node = node.parent)
        {
            if (ReferenceEquals(node, to))
                return way;
            way *= Local(node);
        }
        return null;
    }

    /// <summary>All zeros for a way that flattens everything: what was lost does not come back.</summary>
    public static Matrix4x4 Inverse(in Matrix4x4 way) => Matrix4x4.Invert(way, out var back) ? back : default;
}
