using System.Numerics;

namespace Engine;

/// <summary>A box along the axes that holds something: its middle and its full size.</summary>
public record struct Bounds(Vector3 center, Vector3 size)
{
    public readonly Vector3 min => center - size / 2;
    public readonly Vector3 max => center + size / 2;

    /// <summary>The smallest box around the points; an empty one at the origin without any.</summary>
    public static Bounds Around(IEnumerable<Vector3> points)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var point in points)
            (low, high) = (Vector3.Min(low, point), Vector3.Max(high, point));
        return low.X <= high.X ? Between(low, high) : default;
    }

    public static Bounds Between(Vector3 min, Vector3 max) => new((min + max) / 2, max - min);

    /// <summary>The smallest box around both.</summary>
    public readonly Bounds With(Bounds other) => Between(Vector3.Min(min, other.min), Vector3.Max(max, other.max));

    public readonly bool Contains(Vector3 point) => Vector3.Clamp(point, min, max) == point;

    /// <summary>The box along the axes around this one after it was moved.</summary>
    public readonly Bounds Moved(in Matrix4x4 way)
    {
        var half = size / 2;
        var reach = Vector3.Abs(new Vector3(way.M11, way.M12, way.M13)) * half.X
            + Vector3.Abs(new Vector3(way.M21, way.M22, way.M23)) * half.Y
            + Vector3.Abs(new Vector3(way.M31, way.M32, way.M33)) * half.Z;
        return new(Vector3.Transform(center, way), reach * 2);
    }
}
