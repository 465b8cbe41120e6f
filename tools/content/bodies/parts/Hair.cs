using System.Numerics;
using static System.MathF;

namespace ContentBuilder.Bodies.Parts;

enum HairStyle { Slick, Flat, Comb, Curls, Rows, Tail, Bun }

/// <summary>Hair that stands off the head. The cropped scalp itself is painted on the skin.</summary>
static class Hair
{
    static readonly (Vector3 Centre, Vector3 Radii)[] Skull = [(new(0, 1.66f, -0.28f), new(0.88f, 0.9f, 1.04f)), (new(0, 1.78f, 0.1f), new(0.76f, 0.7f, 0.8f))];

    static readonly Vector3 Middle = new(0, 1.68f, -0.1f);

    public static Shape Of(HairStyle style)
    {
        var shape = new Shape().On("Head").From(Head.Chin);
        switch (style)
        {
            case HairStyle.Flat: Flat(shape); break;
            case HairStyle.Comb: Comb(shape); break;
            case HairStyle.Slick: Slick(shape); break;
            case HairStyle.Curls: Curls(shape); break;
            case HairStyle.Rows: Rows(shape); break;
            case HairStyle.Tail: Gathered(shape).Tail(); break;
            case HairStyle.Bun: Gathered(shape).Ball(0, 2.3f, -1.02f, 0.46f, 0.42f, 0.42f, 0.05f); break;
        }
        return shape;
    }

    static void Flat(Shape shape) => shape
        .Box(0, 2.28f, -0.16f, 0.7f, 0.36f, 0.88f, 0.18f, 0.12f, -4)
        .Pair(s => s.Ball(0.6f, 1.95f, -0.2f, 0.27f, 0.36f, 0.72f, 0.2f, 0, 0, 12))
        .Ball(0, 1.95f, -0.95f, 0.5f, 0.4f, 0.34f, 0.2f);

    /// <summary>Spikes along the middle.</summary>
    static void Comb(Shape shape)
    {
        for (var i = 0; i <= 10; i++)
        {
            var up = 0.52f * (1 - 0.45f * Abs(i - 4) / 6);
            shape.Cone(OnSkull(0, -50 + i * 16, -0.02f), 0.17f, OnSkull(0, -50 + i * 16, up) + new Vector3(0, 0.02f, -0.16f), 0.08f, 0.12f);
        }
    }

    /// <summary>Locks from the hairline up and back.</summary>
    static void Slick(Shape shape)
    {
        for (var lane = -4; lane <= 4; lane++)
        {
            var height = 1 - lane * lane * 0.028f;
            (Vector3 place, float radius) At(int i)
            {
                var up = i == 0 ? 0 : 0.16f * height - 0.035f * Math.Max(0, i - 3);
                return (OnSkull(lane * 0.205f * (1 - 0.06f * i), -58 + i * 19, up, height), i == 0 ? 0.1f : 0.19f - 0.012f * i);
            }
            for (var i = 0; i < 7; i++)
                shape.Cone(At(i).place, At(i).radius, At(i + 1).place, At(i + 1).radius, 0.05f);
        }
    }

    /// <summary>Long hair, combed from the whole hairline to one knot at the back.</summary>
    static Shape Gathered(Shape shape)
    {
        var knot = new Vector3(0, 2.05f, -1.16f);
        for (var lane = -15; lane <= 15; lane++)
        {
            // All around the hairline, and from each place the straight way over the skull.
            var (sin, cos) = SinCos(lane * 9.5f * PI / 180);
            var from = new Vector3(sin * 0.95f, 0.04f + 0.4f * cos, 0.05f + 0.85f * cos);
            Vector3 At(int i) => OnSkull(Vector3.Lerp(from, Vector3.Normalize(knot - Middle), i / 6f), i == 0 ? -0.05f : 0.01f);
            for (var i = 0; i < 6; i++)
                shape.Cone(At(i), i == 0 ? 0.05f : 0.11f, At(i + 1), 0.11f, 0.04f);
        }
        return shape;
    }

    static void Tail(this Shape shape)
    {
        (float y, float z, float radius)[] way = [(2.05f, -1.2f, 0.17f), (2.02f, -1.5f, 0.24f), (1.6f, -1.74f, 0.28f), (0.95f, -1.76f, 0.25f), (0.35f, -1.62f, 0.17f), (0, -1.5f, 0.06f)];
        for (var i = 1; i < way.Length; i++)
            shape.Cone(0, way[i - 1].y, way[i - 1].z, way[i - 1].radius, 0, way[i].y, way[i].z, way[i].radius, 0.06f);
    }

    static void Curls(Shape shape)
    {
        const int Count = 190;
        for (var i = 0; i < Count; i++)
        {
            // An even spread over the upper part of a ball: each turns on by the golden angle.
            var up = 1 - 1.3f * (i + 0.5f) / Count;
            var wide = Sqrt(Max(0, 1 - up * up));
            var place = OnSkull(new Vector3(wide * Cos(i * 2.39996f), up, wide * Sin(i * 2.39996f)), 0.05f);
            if (Head.Scalp(place, 1) >= 0.9f)
                shape.Ball(place.X, place.Y, place.Z, 0.16f, 0.16f, 0.16f, 0.04f);
        }
    }

    /// <summary>Plaits that lie on the scalp and hang over the nape.</summary>
    static void Rows(Shape shape)
    {
        for (var lane = -4; lane <= 4; lane++)
        {
            Vector3? last = null;
            for (var i = 0; i <= 16; i++)
            {
                var place = OnSkull(lane * 0.21f, -66 + i * 11, 0.015f);
                var grows = Head.Scalp(place, 1) > 0.6f;
                if (last is { } from && grows)
                    shape.Cone(from, 0.078f, place, 0.078f, 0.02f);
                if (last is { } end && !grows)
                    shape.Cone(end, 0.078f, end + new Vector3(0, -0.35f, -0.05f), 0.05f, 0.02f);
                last = grows ? place : null;
            }
        }
    }

    /// <summary>A point above the skull, <paramref name="angle"/> degrees back from the crown.</summary>
    static Vector3 OnSkull(float x, float angle, float above, float height = 1)
    {
        var (sin, cos) = SinCos(angle * PI / 180);
        return OnSkull(new Vector3(x, cos * height, -sin), above);
    }

    static Vector3 OnSkull(Vector3 direction, float above)
    {
        direction = Vector3.Normalize(direction);
        var far = 0f;
        foreach (var (centre, radii) in Skull)
        {
            var (from, way) = ((Middle - centre) / radii, direction / radii);
            var (a, b, c) = (way.LengthSquared(), Vector3.Dot(from, way), from.LengthSquared() - 1);
            far = Max(far, (-b + Sqrt(Max(0, b * b - a * c))) / a);
        }
        return Middle + direction * (far + above);
    }
}
