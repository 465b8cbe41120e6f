using System.Numerics;

namespace Engine;

/// <summary>A line with a thickness: a sphere if both ends are one point.</summary>
readonly record struct Rod(Vector3 from, Vector3 to, float radius);

/// <summary>A box in the world, by its half sizes.</summary>
readonly record struct SolidBox(Vector3 center, Quaternion rotation, Vector3 half);

/// <summary>The room between two shapes.</summary>
/// <param name="distance">Below 0 they overlap by that much.</param>
/// <param name="point">On the surface of the second.</param>
/// <param name="normal">The shortest way from the second to the first.</param>
readonly record struct Gap(float distance, Vector3 point, Vector3 normal)
{
    /// <summary>From here on a gap may tell less than the true distance, and neither point nor normal.</summary>
    const float Far = 2;

    public static Gap Between(SolidShape a, SolidShape b) => (a, b) switch
    {
        (RoundShape x, RoundShape y) => Between(x.rod, y.rod),
        (RoundShape x, BoxShape y) => Between(x.rod, y.box),
        (BoxShape x, RoundShape y) => Between(y.rod, x.box).Turned(),
        _ => Between(((BoxShape)a).box, ((BoxShape)b).box),
    };

    Gap Turned() => new(distance, point + normal * distance, -normal);

    static Gap Between(in Rod a, in Rod b)
    {
        // The closest points of two lines: each in turn comes as near as it can to the other.
        var (onA, onB) = ((a.from + a.to) / 2, (b.from + b.to) / 2);
        for (var i = 0; i < 8; i++)
            (onA, onB) = (Nearest(a, onB), Nearest(b, onA));
        var way = onA - onB;
        var length = way.Length();
        var normal = length > 1e-6f ? way / length : Vector3.UnitX;
        return new(length - a.radius - b.radius, onB + normal * b.radius, normal);
    }

    static Vector3 Nearest(in Rod rod, Vector3 point)
    {
        var line = rod.to - rod.from;
        var length = line.LengthSquared();
        return length < 1e-12f ? rod.from : rod.from + line * Math.Clamp(Vector3.Dot(point - rod.from, line) / length, 0, 1);
    }

    static Gap Between(in Rod rod, in SolidBox box)
    {
        var toBox = Quaternion.Conjugate(box.rotation);
        var (from, to) = (Vector3.Transform(rod.from - box.center, toBox), Vector3.Transform(rod.to - box.center, toBox));

        // Most pairs are far apart, and nobody asks by how much.
        var apart = Vector3.Max(Vector3.Max(Vector3.Min(from, to) - box.half, -box.half - Vector3.Max(from, to)), Vector3.Zero).Length() - rod.radius;
        if (apart > Far)
            return new(apart, default, default);

        // The distance from a box has a single low place along a line, so halving the line finds it.
        var (low, high) = (0f, 1f);
        if (from != to)
        {
            for (var i = 0; i < 24; i++)
            {
                var (left, right) = (low + (high - low) * 0.4f, low + (high - low) * 0.6f);
                if (Outside(Vector3.Lerp(from, to, left), box.half, out _) < Outside(Vector3.Lerp(from, to, right), box.half, out _))
                    high = right;
                else
                    low = left;
            }
        }

        var point = Vector3.Lerp(from, to, (low + high) / 2);
        var distance = Outside(point, box.half, out var normal);
        return new(distance - rod.radius, box.center + Vector3.Transform(point - normal * distance, box.rotation), Vector3.Transform(normal, box.rotation));
    }

    /// <summary>How far a point lies outside a box around the origin, below 0 inside, and the way out.</summary>
    static float Outside(Vector3 point, Vector3 half, out Vector3 normal)
    {
        var beyond = Vector3.Abs(point) - half;
        var outside = Vector3.Max(beyond, Vector3.Zero);
        var sign = new Vector3(MathF.CopySign(1, point.X), MathF.CopySign(1, point.Y), MathF.CopySign(1, point.Z));
        var distance = outside.Length();
        if (distance > 1e-6f)
        {
            normal = outside / distance * sign;
            return distance;
        }

        // Inside, the nearest face is the way out.
        var deepest = Math.Max(beyond.X, Math.Max(beyond.Y, beyond.Z));
        normal = sign * (deepest == beyond.X ? Vector3.UnitX : deepest == beyond.Y ? Vector3.UnitY : Vector3.UnitZ);
        return deepest;
    }

    /// <summary>Two boxes are apart if they are so along one of their axes or across two of them.</summary>
    static Gap Between(in SolidBox a, in SolidBox b)
    {
        Span<Vector3> axes = stackalloc Vector3[15];
        for (var i = 0; i < 3; i++)
        {
            axes[i] = Axis(a, i);
            axes[3 + i] = Axis(b, i);
        }
        for (var i = 0; i < 9; i++)
            axes[6 + i] = Vector3.Cross(axes[i / 3], axes[3 + i % 3]);

        var best = new Gap(float.MinValue, default, default);
        var way = a.center - b.center;
        foreach (var axis in axes)
        {
            if (axis.LengthSquared() < 1e-6f)
                continue;
            var normal = Vector3.Normalize(axis);
            if (Vector3.Dot(way, normal) < 0)
                normal = -normal;
            var distance = Vector3.Dot(way, normal) - Reach(a, normal) - Reach(b, normal);
            if (distance > best.distance + 1e-5f)
                best = new(distance, b.center + normal * Reach(b, normal), normal);
        }
        return best;
    }

    static Vector3 Axis(in SolidBox box, int i) => Vector3.Transform(i == 0 ? Vector3.UnitX : i == 1 ? Vector3.UnitY : Vector3.UnitZ, box.rotation);

    static float Reach(in SolidBox box, Vector3 way) => Vector3.Dot(Vector3.Abs(Vector3.Transform(way, Quaternion.Conjugate(box.rotation))), box.half);
}
