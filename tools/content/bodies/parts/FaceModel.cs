using System.Numerics;
using static System.MathF;

namespace ContentBuilder.Bodies.Parts;

/// <summary>A head with everything that moves in it: lids, brows, lashes, eyes and mouth. Scalp and brows take the colour of trims.</summary>
sealed class FaceModel
{
    const float Cell = 0.055f;

    readonly FaceLook _face;
    readonly BodyModel _model;

    public FaceModel(FaceLook face)
    {
        _face = face;
        _model = new(face.Type, face);
    }

    /// <summary>Skin, brows, lashes and mouth, which an expression moves, and what stays.</summary>
    public (Surface[] moving, Surface[] still) Surfaces()
    {
        Surface[] moving =
        [
            Skin(),
            Part(Head.Brows(_face), 0.04f).Paint(new(0.8f), 0.1f, Tint.Trim),
            Part(Head.Lashes(_face), 0.028f).Paint(new(0.06f, 0.04f, 0.035f), 0.1f, Tint.Own),
            Part(Head.Mouth(), 0.05f).Paint(new(0.16f, 0.035f, 0.035f), 0.1f, Tint.Own),
        ];
        return (moving, [Part(Head.Teeth(), 0.04f).Paint(new(0.86f, 0.84f, 0.78f), 0.5f, Tint.Own), Eye(1), Eye(-1)]);
    }

    public Mesh Build(string name, (Surface[] moving, Surface[] still) face) =>
        MeshMaker.Skinned(name, _model.Body, [.. face.moving, .. face.still], [.. Expression.All.Select(e => Move(e, face.moving, face.still))]);

    public Vector3 InHead(Vector3 point) => _model.InHead(point);

    public Surface BeardSurface(BeardStyle style) =>
        _model.Wrap(_model.FitHead(Head.Beard(_face, style)), 0.065f, "Head").Paint(Vector3.One, 0.25f, Tint.Main);

    public Mesh Beard(string name, Surface surface)
    {
        Surface[] beard = [surface];
        return MeshMaker.Skinned(name, _model.Body, beard, [.. Expression.All.Select(e => Move(e, beard, []))]);
    }

    Surface Part(Shape shape, float cell) => _model.Wrap(_model.FitHead(shape), cell, "Head");

    MovedSurfaces Move(Expression expression, Surface[] moving, Surface[] still)
    {
        var (points, normals) = (new List<Vector3>(), new List<Vector3>());
        foreach (var surface in moving)
        {
            var moved = surface.Points.Select(p => _model.FromHead(expression.Move(_model.InHead(p), _face))).ToArray();
            points.AddRange(moved);
            var (before, after) = (Facing(surface.Points, surface.Triangles), Facing(moved, surface.Triangles));
            normals.AddRange(surface.Normals.Select((n, i) => Vector3.Normalize(n + after[i] - before[i])));
        }
        return new(expression.Name, [.. points, .. still.SelectMany(s => s.Points)], [.. normals, .. still.SelectMany(s => s.Normals)]);
    }

    /// <summary>Normals of the triangles around each corner.</summary>
    static Vector3[] Facing(Vector3[] points, int[] triangles)
    {
        var sums = new Vector3[points.Length];
        for (var i = 0; i < triangles.Length; i += 3)
        {
            var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            var normal = Vector3.Cross(points[b] - points[a], points[c] - points[a]);
            sums[a] += normal;
            sums[b] += normal;
            sums[c] += normal;
        }
        return [.. sums.Select(n => n == Vector3.Zero ? n : Vector3.Normalize(n))];
    }

    Surface Skin()
    {
        var field = new Field(_model.Body, _model.FitHead(Head.Skin(_face)));
        var (low, high) = (field.Bounds.min - new Vector3(0.2f), field.Bounds.max + new Vector3(0.2f));
        low.Y = _model.Body.Places[_model.Body.Skeleton["Neck"]].Y;

        // The line of the mouth is one row of quads left out, so the mouth can open; a line of the grid must lie there.
        var mouth = _model.FromHead(new(0, Head.MouthLine, 0)).Y;
        low.Y = mouth - Ceiling((mouth - low.Y) / Cell) * Cell;
        bool IsMouth(Vector3 p) => p.Z > 0.7f && Abs(p.X) < Head.MouthWidth && Abs(p.Y - Head.MouthLine) < 0.5f * Cell / _model.Type.Head;

        var skin = _model.Wrap(_model.Skin, Bounds.Between(low, high), Cell, 0.2f, 10, keep: p => _model.AboveSeam(p) > -0.12f && !IsMouth(_model.InHead(p)));
        _model.MatchSeam(skin);
        CloseMouth(skin);
        skin.Paint(Vector3.One, 0.38f, Tint.Skin);
        for (var i = 0; i < skin.Points.Length; i++)
            Paint(skin, i, _model.InHead(skin.Points[i]));
        return skin;
    }

    /// <summary>Brings the two edges of the gap together.</summary>
    void CloseMouth(Surface skin)
    {
        for (var i = 0; i < skin.Points.Length; i++)
        {
            var p = _model.InHead(skin.Points[i]);
            if (p.Z > 0.7f && Abs(p.X) < Head.MouthWidth + 0.01f && Abs(p.Y - Head.MouthLine) < Cell * 0.95f / _model.Type.Head)
                skin.Points[i] = _model.FromHead(p with { Y = Head.MouthLine + (p.Y > Head.MouthLine ? 0.001f : -0.001f) });
        }
    }

    void Paint(Surface skin, int i, Vector3 p)
    {
        float Spot(float x, float y, float z, float rx, float ry, float rz) =>
            Math.Clamp(1.3f - 1.3f * new Vector3((Abs(p.X) - x) / rx, (p.Y - y) / ry, (p.Z - z) / rz).Length(), 0, 1);
        static Vector3 Dye(Vector3 color, Vector3 by, float share) => Vector3.Lerp(color, color * by, Math.Clamp(share, 0, 1));

        // Cheeks, nose and ears are redder than the rest.
        var color = Dye(Vector3.One, new(1.05f, 0.72f, 0.68f), 0.38f * Spot(0.45f, 1, 0.75f, 0.35f, 0.3f, 0.5f)
            + 0.6f * Spot(0, 0.95f, 1.15f, 0.25f, 0.25f, 0.35f) + 0.5f * Spot(0.98f, 1.3f, -0.2f, 0.2f, 0.4f, 0.35f));

        var lip = Max(Spot(0.1f, 0.6f, 0.93f, 0.24f, 0.085f, 0.3f), Spot(0, 0.475f, 0.93f, 0.24f, 0.1f, 0.3f));
        color = Dye(color, Vector3.Lerp(new(0.86f, 0.62f, 0.6f), new(0.78f, 0.32f, 0.36f), _face.Rouge), lip * 2);

        var shaved = Math.Clamp((1.02f - p.Y + 0.25f * Abs(p.X)) * 5, 0, 1) * Math.Clamp((p.Z + 0.25f) * 5, 0, 1)
            * Math.Clamp((p.Y + 0.12f) * 6, 0, 1) * (1 - Math.Clamp(lip * 3, 0, 1)) * (1 - Spot(0, 0.95f, 1.05f, 0.3f, 0.22f, 0.4f));
        color = Dye(color, new(0.66f), 0.5f * _face.Stubble * shaved);

        // Nostrils, and the line between the lips.
        color = Dye(color, new(0.3f), 1.6f * Spot(0.075f, 0.845f, 1.06f, 0.055f, 0.045f, 0.12f));
        if (p.Z > 0.6f && Abs(p.X) < 0.3f)
            color *= 1 - 0.45f * Math.Clamp(1.4f - Abs(p.Y - Head.MouthLine) / 0.035f, 0, 1);

        var scalp = _face.Bald ? 0 : Head.Scalp(p, _face.Width);
        skin.Colors[i] = Vector3.Lerp(color, new(0.88f), scalp);
        skin.Gloss[i] = 0.38f - 0.3f * scalp;
        skin.Tints[i] = (float)Tint.Skin + scalp;
    }

    /// <summary>A ball, coloured by the angle from the line of sight.</summary>
    Surface Eye(int side)
    {
        const int Around = 24, Rings = 22;
        var radius = Head.EyeRadius * _model.Type.Head;
        var middle = _model.FromHead(Head.Eye(_face, side));
        var ahead = Vector3.Normalize(new Vector3(0.04f * side, -0.02f, 1));
        var across = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, ahead));
        var up = Vector3.Cross(ahead, across);
        var shine = Vector3.Normalize(ahead - across * 0.2f + up * 0.22f);

        // Narrow rings over pupil and iris, wide ones behind.
        static float Angle(int ring) => ring <= 14 ? ring * 3 : 42 + (ring - 14) * 9;
        var directions = Enumerable.Range(0, (Rings + 1) * (Around + 1)).Select(i =>
        {
            var (sin, cos) = SinCos(Angle(i / (Around + 1)) * PI / 180);
            var (y, x) = SinCos(i % (Around + 1) * Tau / Around);
            return across * (sin * x) + up * (sin * y) + ahead * cos;
        }).ToArray();

        var triangles = new List<int>();
        for (var ring = 0; ring < Rings; ring++)
            for (var i = 0; i < Around; i++)
            {
                var (a, b) = (ring * (Around + 1) + i, (ring + 1) * (Around + 1) + i);
                triangles.AddRange([a, b, b + 1, a, b + 1, a + 1]);
            }

        var eye = new Surface([.. directions.Select(d => middle + d * radius)], [.. triangles]) { Normals = directions }.Paint(Vector3.One, 0.95f, Tint.Own);
        var bones = _model.Body.Skeleton.Bones.Count;
        eye.Weights = new float[directions.Length * bones];
        for (var i = 0; i < directions.Length; i++)
        {
            var angle = Angle(i / (Around + 1));
            eye.Colors[i] = (directions[i] - shine).Length() < 0.13f ? Vector3.One
                : angle < 15 ? new(0.02f)
                : angle < 34 ? _face.Iris * (0.6f + 0.9f * (angle - 15) / 19)
                : new(0.8f, 0.78f, 0.76f);
            eye.Open[i] = 0.9f - 0.35f * Max(0, directions[i].Y);     // the lid throws a shadow
            eye.Weights[i * bones + _model.Body.Skeleton["Head"]] = 1;
        }
        return eye;
    }
}
