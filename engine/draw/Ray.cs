using System.Numerics;

namespace Engine;

/// <summary>A line that begins at a point and never ends.</summary>
public readonly record struct Ray
{
    public Ray(Vector3 origin, Vector3 direction) => (this.origin, this.direction) = (origin, Vector3.Normalize(direction));

    public Vector3 origin { get; }

    /// <summary>Has length 1.</summary>
    public Vector3 direction { get; }

    public Vector3 GetPoint(float distance) => origin + direction * distance;

    /// <summary>Where the ray meets the plane; false when it runs along it or away from it.</summary>
    public bool Hits(Plane plane, out float distance)
    {
        var approach = Plane.DotNormal(plane, direction);
        distance = MathF.Abs(approach) < 1e-6f ? 0 : -Plane.DotCoordinate(plane, origin) / approach;
        return distance > 0;
    }
}
