using System.Numerics;

namespace Engine;

/// <summary>Makes the quads of a picture. Rectangles are left, bottom, right and top.</summary>
readonly struct PictureShape(List<Vector3> vertices, List<Vector2> texture, List<Color> colors, Color color)
{
    /// <summary>So many tiles at most: more are a mistake, not a pattern.</summary>
    const int MaxTiles = 10000;

    public void Add(Vector4 place, Vector4 part) =>
        Quad(new(place.X, place.Y), new(place.X, place.W), new(place.Z, place.W), new(place.Z, place.Y), place, part);

    /// <summary>The corners keep their size, the edges their thickness.</summary>
    public void Slice(Vector4 place, Vector4 border, Vector4 outer, Vector4 inner)
    {
        // On a widget that is smaller than its border, the edges share what there is.
        var across = Math.Min(1, (place.Z - place.X) / Math.Max(1e-6f, border.X + border.Z));
        var upward = Math.Min(1, (place.W - place.Y) / Math.Max(1e-6f, border.Y + border.W));

        ReadOnlySpan<float> x = [place.X, place.X + border.X * across, place.Z - border.Z * across, place.Z];
        ReadOnlySpan<float> y = [place.Y, place.Y + border.Y * upward, place.W - border.W * upward, place.W];
        ReadOnlySpan<float> u = [outer.X, inner.X, inner.Z, outer.Z];
        ReadOnlySpan<float> v = [outer.Y, inner.Y, inner.W, outer.W];
        for (var column = 0; column < 3; column++)
            for (var row = 0; row < 3; row++)
                if (x[column + 1] > x[column] && y[row + 1] > y[row])
                    Add(new(x[column], y[row], x[column + 1], y[row + 1]), new(u[column], v[row], u[column + 1], v[row + 1]));
    }

    /// <summary>Repeats a part of the texture from the lower left corner on.</summary>
    public void Tile(Vector4 place, Vector2 size, Vector4 part)
    {
        if (size.X < 1 || size.Y < 1 || (place.Z - place.X) / size.X * ((place.W - place.Y) / size.Y) > MaxTiles)
            return;
        for (var y = place.Y; y < place.W; y += size.Y)
        {
            for (var x = place.X; x < place.Z; x += size.X)
            {
                var share = Vector2.Min(Vector2.One, new Vector2(place.Z - x, place.W - y) / size);
                Add(new(x, y, x + size.X * share.X, y + size.Y * share.Y),
                    new(part.X, part.Y, part.X + (part.Z - part.X) * share.X, part.Y + (part.W - part.Y) * share.Y));
            }
        }
    }

    /// <summary>Corners 0 and 1 stand at the fixed end, 2 and 3 move.</summary>
    public void Fill(Vector4 place, Vector4 part, float amount, bool upright, bool fromFarEnd)
    {
        if (amount <= 0)
            return;
        var (left, bottom, right, top) = (place.X, place.Y, place.Z, place.W);
        var way = (upright ? top - bottom : right - left) * amount;
        switch (upright, fromFarEnd)
        {
            case (false, false):
                right = left + way;
                Quad(new(left, bottom), new(left, top), new(right, top), new(right, bottom), place, part);
                break;
            case (false, true):
                left = right - way;
                Quad(new(right, top), new(right, bottom), new(left, bottom), new(left, top), place, part);
                break;
            case (true, false):
                top = bottom + way;
                Quad(new(right, bottom), new(left, bottom), new(left, top), new(right, top), place, part);
                break;
            default:
                bottom = top - way;
                Quad(new(left, top), new(right, top), new(right, bottom), new(left, bottom), place, part);
                break;
        }
    }

    /// <summary>
    /// Opens like a fan, clockwise unless it is inverted: a quarter from the lower left corner, a half from the middle of the
    /// lower edge, or a whole turn from the middle, which begins at the top.
    /// </summary>
    public void Turn(Vector4 place, Vector4 part, float amount, FillDirection direction, bool inverted)
    {
        var (turn, start, pivot) = direction switch
        {
            FillDirection.Radial90 => (90f, inverted ? 0f : 90f, new Vector2(0, 0)),
            FillDirection.Radial180 => (180f, inverted ? 0f : 180f, new Vector2(0.5f, 0)),
            _ => (360f, 90f, new Vector2(0.5f, 0.5f)),
        };

        // One quad for each eighth of a turn: from the pivot to the edge, along it past a corner, and back.
        var (end, sense) = (turn * amount, inverted ? 1 : -1);
        for (var from = 0f; from < end - 1e-3f;)
        {
            var to = Math.Min(end, from + 45);
            var (a, b) = (OnEdge(pivot, start + from * sense), OnEdge(pivot, start + to * sense));
            var corner = Corner(a, b);
            Quad(At(pivot), At(a), At(corner), At(b), place, part);
            from = to;
        }

        Vector2 At(Vector2 share) => new(place.X + (place.Z - place.X) * share.X, place.Y + (place.W - place.Y) * share.Y);
    }

    /// <summary>Where a ray from the pivot leaves the unit square.</summary>
    static Vector2 OnEdge(Vector2 pivot, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        var across = cos > 1e-5f ? (1 - pivot.X) / cos : cos < -1e-5f ? -pivot.X / cos : float.MaxValue;
        var up = sin > 1e-5f ? (1 - pivot.Y) / sin : sin < -1e-5f ? -pivot.Y / sin : float.MaxValue;
        return Vector2.Clamp(pivot + new Vector2(cos, sin) * Math.Min(across, up), Vector2.Zero, Vector2.One);
    }

    /// <summary>The corner of the square between two points on its edge; half the way where they share one.</summary>
    static Vector2 Corner(Vector2 a, Vector2 b)
    {
        const float Near = 1e-4f;
        if (MathF.Abs(a.X - b.X) < Near || MathF.Abs(a.Y - b.Y) < Near)
            return (a + b) / 2;
        var isUpright = MathF.Abs(a.X) < Near || MathF.Abs(a.X - 1) < Near;
        return isUpright ? new(a.X, b.Y) : new(b.X, a.Y);
    }

    /// <summary>Corners inside a rectangle; the texture is spread over the whole of it.</summary>
    void Quad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector4 place, Vector4 part)
    {
        ReadOnlySpan<Vector2> corners = [a, b, c, d];
        var size = Vector2.Max(new(place.Z - place.X, place.W - place.Y), new(1e-6f));
        foreach (var corner in corners)
        {
            var share = (corner - new Vector2(place.X, place.Y)) / size;
            vertices.Add(new(corner, 0));
            texture.Add(new(part.X + (part.Z - part.X) * share.X, part.Y + (part.W - part.Y) * share.Y));
            colors.Add(color);
        }
    }
}
