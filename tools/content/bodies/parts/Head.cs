using System.Numerics;
using static System.MathF;

namespace ContentBuilder.Bodies.Parts;

/// <summary>
/// The head and what grows on it. Places here count from the chin, up to 2.56 at the crown, with the face towards +z.
/// </summary>
static class Head
{
    /// <summary>The chin in the T-pose of the athlete.</summary>
    public static readonly Vector3 Chin = new(0, 15.28f, 0.12f);

    public const float EyeRadius = 0.25f, LidRadius = 0.285f, MouthLine = 0.545f, MouthWidth = 0.265f;

    static readonly Quaternion LidTurn = Shape.Angles(2, 12, 5);

    static Shape New() => new Shape().On("Head").From(Chin);

    /// <summary>Centre of an eye; <paramref name="side"/> is 1 for the left one and −1 for the right one.</summary>
    public static Vector3 Eye(FaceLook face, int side) => new(0.34f * face.Width * face.Apart * side, 1.335f, 0.655f);

    public static Shape Skin(FaceLook face)
    {
        var shape = Bones(face);
        shape.Pair(s => s.Ball(0.33f * face.Width * face.Apart, 1.33f, 1.02f, 0.24f, 0.15f, 0.3f, 0.2f, 0, 12, use: VolumeUse.Remove));
        Features(shape, face);
        shape.Pair(s =>
        {
            var eye = Eye(face, 1);
            s.Lid(eye.X, eye.Y, eye.Z, LidRadius, 18 * face.Eye, -12 * face.Eye, 0.05f, LidTurn);
        });
        Lips(shape, face);
        shape.Ball(0, 0.35f, 0.96f, 0.2f, 0.05f, 0.08f, 0.1f, use: VolumeUse.Remove);
        return shape.Pair(s =>
        {
            var w = face.Width;
            s.Ball(0.9f * w, 1.28f, -0.2f, 0.075f, 0.3f, 0.2f, 0.06f, -12, -24, 6)
                .Ball(0.985f * w, 1.31f, -0.13f, 0.05f, 0.17f, 0.1f, 0.05f, -12, -24, 6, VolumeUse.Remove)
                .Ball(0.95f * w, 1.24f, -0.06f, 0.04f, 0.07f, 0.05f, 0.04f);
        });
    }

    /// <summary>The head without hollows and eyelids: what lies on the face, such as a beard, follows this.</summary>
    static Shape Bare(FaceLook face)
    {
        var shape = Bones(face);
        Features(shape, face);
        Lips(shape, face);
        return shape.Pair(s => s.Ball(0.9f * face.Width, 1.28f, -0.2f, 0.075f, 0.3f, 0.2f, 0.06f, -12, -24, 6));
    }

    static Shape Bones(FaceLook face)
    {
        var (w, j) = (face.Width, face.Jaw);
        var shape = New()
            .Ball(0, 1.66f, -0.28f, 0.88f * w, 0.9f, 1.04f, 0.1f).Ball(0, 1.78f, 0.1f, 0.76f * w, 0.7f, 0.8f, 0.3f)
            .Ball(0, 0.95f, 0.24f, 0.66f * w, 0.8f, 0.66f, 0.3f);
        shape.Pair(s =>
        {
            s.Cone(0.63f * w * j, 0.62f, -0.08f, 0.19f, 0.22f * j, 0.15f, 0.76f, 0.17f, 0.25f)
                .Cone(0.64f * w * j, 0.64f, -0.08f, 0.19f, 0.74f * w, 1.25f, -0.15f, 0.18f, 0.25f)
                .Ball(0.52f * w, 1.08f, 0.56f, 0.24f * face.Cheek, 0.13f, 0.2f, 0.3f, 0, 35, -14);

            // Cheeks and temples, filled.
            s.Ball(0.4f * w, 0.8f, 0.42f, 0.3f, 0.36f, 0.32f, 0.3f).Ball(0.66f * w, 1.52f, 0.26f, 0.17f, 0.3f, 0.36f, 0.3f);
        });
        return shape.Ball(0, 0.17f, 0.8f, 0.31f * j, 0.18f, 0.17f, 0.16f).Ball(0, 0.56f, 0.74f, 0.38f, 0.28f, 0.21f, 0.22f);
    }

    static void Features(Shape shape, FaceLook face)
    {
        var (w, b, n) = (face.Width, face.Brow, face.Nose);
        shape.Pair(s => s.Cone(0.13f, 1.53f, 0.9f, 0.1f * b, 0.58f * w, 1.58f, 0.64f, 0.09f * b, 0.12f));
        shape.Cone(0, 1.5f, 0.84f + 0.1f * (face.Bridge - 1), 0.09f, 0, 1.02f, 1.06f * (0.6f + 0.4f * n), 0.12f * n, 0.1f)
            .Ball(0, 0.955f, 1.1f * (0.6f + 0.4f * n), 0.15f * n, 0.125f, 0.14f, 0.08f);
        shape.Pair(s => s.Ball(0.145f * n, 0.915f, 0.99f, 0.095f * n, 0.085f, 0.12f, 0.06f));
    }

    static void Lips(Shape shape, FaceLook face)
    {
        var l = face.Lips;
        shape.Cone(-0.22f, 0.595f, 0.875f, 0.045f * l, 0, 0.625f, 0.945f, 0.055f * l, 0.06f)
            .Cone(0.22f, 0.595f, 0.875f, 0.045f * l, 0, 0.625f, 0.945f, 0.055f * l, 0.06f)
            .Cone(-0.15f, 0.475f, 0.9f, 0.062f * l, 0.15f, 0.475f, 0.9f, 0.062f * l, 0.08f);
    }

    public static Shape Brows(FaceLook face)
    {
        var (w, b) = (face.Width, face.Brow);
        return New().Pair(s => s
            .Cone(0.12f + 0.4f * face.Arch, 1.535f + face.Arch, 0.985f, 0.062f * b, 0.36f * w, 1.64f + 0.5f * face.Arch, 0.895f, 0.06f * b, 0.04f)
            .Cone(0.36f * w, 1.64f + 0.5f * face.Arch, 0.895f, 0.06f * b, 0.62f * w, 1.6f, 0.69f, 0.03f, 0.04f));
    }

    /// <summary>A thin tube along the edge of the upper lid.</summary>
    public static Shape Lashes(FaceLook face) => New().Pair(s =>
    {
        var up = (18 * face.Eye + 1) * PI / 180;
        Vector3 At(int i)
        {
            var (sin, cos) = SinCos((-62 + i * 16) * PI / 180);
            return Eye(face, 1) + Vector3.Transform(new Vector3(sin, cos * Sin(up), cos * Cos(up)) * 0.284f, LidTurn);
        }
        for (var i = 0; i < 8; i++)
            s.Cone(At(i), 0.027f, At(i + 1), 0.027f, 0.01f);
    });

    public static Shape Mouth() => New().Ball(0, 0.53f, 0.72f, 0.36f, 0.17f, 0.165f, 0.02f);
    public static Shape Teeth() => New().Ball(0, 0.6f, 0.74f, 0.23f, 0.055f, 0.16f, 0.02f);

    public static Shape Beard(FaceLook face, BeardStyle style)
    {
        var w = face.Width;
        var shape = New().Take(Bare(face).Volumes).Ball(0, 0.53f, 1, 0.29f, 0.105f, 0.4f, 0.04f, use: VolumeUse.Remove);
        shape.Grown = 0.05f;
        if (style == BeardStyle.Full)
            return shape
                .Pair(s => s.Ball(0.42f * w, 1.1f, 0.85f, 0.5f, 0.42f, 0.75f, 0.05f, 0, 20, -14, VolumeUse.Remove)
                    .Ball(0.95f * w, 1.2f, -0.22f, 0.4f, 0.45f, 0.29f, 0.04f, use: VolumeUse.Remove))
                .Ball(0, 1.25f, 1, 0.55f, 0.52f, 0.6f, 0.04f, use: VolumeUse.Remove)
                .End(0, 1.45f, 0, 0, 1, 0, 0.05f).End(0, 0.4f, -0.18f, 0, 0, -1, 0.05f);

        shape.End(0, 0.74f, 0, 0, 1, 0, 0.05f).End(0, 0, 0.62f, 0, 0, -1, 0.05f).Pair(s => s.End(0.35f * w, 0.5f, 0, 1, 0.12f, 0, 0.05f));
        return style == BeardStyle.Moustache ? shape.End(0, 0.52f, 0, 0, -1, 0, 0.05f) : shape;
    }

    /// <summary>The padded helmet of sparring.</summary>
    public static Shape Guard()
    {
        var shape = New().Take(Bare(new()).Volumes, 0.12f);
        shape.Grown = 0.15f;
        return shape.Box(0, 0.98f, 1.2f, 0.6f, 0.7f, 0.9f, 0.3f, 0.08f, use: VolumeUse.Remove)
            .End(0, 0.42f, -0.2f, 0, -1, 0.25f, 0.1f)
            .Pair(s => s.Ball(1.15f, 1.28f, -0.2f, 0.3f, 0.24f, 0.18f, 0.08f, use: VolumeUse.Remove))
            .Ball(0, 2.75f, -0.25f, 0.55f, 0.5f, 0.62f, 0.1f, use: VolumeUse.Remove);
    }

    /// <summary>How thick hair grows at a point of the head: 1 on the scalp, 0 elsewhere, soft at the hairline.</summary>
    public static float Scalp(Vector3 point, float width)
    {
        float Outside(Vector3 centre, Vector3 radii) =>
            ((new Vector3(Abs(point.X), point.Y, point.Z) - centre) / radii).Length() * Smallest(radii) - Smallest(radii);
        static float Smallest(Vector3 v) => Min(v.X, Min(v.Y, v.Z));

        var nape = (point.Y - 0.8f) * 0.92f - (point.Z + 0.9f) * 0.39f;
        var distance = Min(nape, Min(Outside(new(0, 0.98f, 1), new(1.6f, 1.06f, 0.86f)), Outside(new(0.95f * width, 1.2f, -0.17f), new(0.34f, 0.36f, 0.25f))));
        return Math.Clamp(distance / 0.1f + 0.35f, 0, 1);
    }
}

enum BeardStyle { Full, Goatee, Moustache }
