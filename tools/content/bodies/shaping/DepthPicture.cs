using System.Numerics;

namespace ContentBuilder.Bodies.Shaping;

/// <summary>Draws coloured triangles, the nearest in front. Depth grows towards the eye.</summary>
sealed class DepthPicture
{
    readonly float[] _depth;
    readonly int _width, _height;

    public DepthPicture(int width, int height)
    {
        (_width, _height) = (width, height);
        (_depth, Pixels) = (new float[width * height], new Vector4[width * height]);
        Array.Fill(_depth, float.MinValue);
    }

    /// <summary>Row by row from the top; alpha 0 where nothing is.</summary>
    public Vector4[] Pixels { get; }

    /// <param name="look">Has the last word on a pixel, which it gets with its place.</param>
    public void Fill((Vector3 place, Vector3 color) a, (Vector3 place, Vector3 color) b, (Vector3 place, Vector3 color) c, Func<int, int, Vector3, Vector3>? look = null)
    {
        var area = Cross(a.place, b.place, c.place.X, c.place.Y);
        if (area == 0)
            return;

        var (left, right) = (Math.Min(a.place.X, Math.Min(b.place.X, c.place.X)), Math.Max(a.place.X, Math.Max(b.place.X, c.place.X)));
        var (top, bottom) = (Math.Min(a.place.Y, Math.Min(b.place.Y, c.place.Y)), Math.Max(a.place.Y, Math.Max(b.place.Y, c.place.Y)));
        for (var y = Math.Max(0, (int)top); y <= Math.Min(_height - 1, (int)bottom); y++)
        {
            for (var x = Math.Max(0, (int)left); x <= Math.Min(_width - 1, (int)right); x++)
            {
                var (u, v) = (Cross(b.place, c.place, x + 0.5f, y + 0.5f) / area, Cross(c.place, a.place, x + 0.5f, y + 0.5f) / area);
                var w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0)
                    continue;
                var depth = u * a.place.Z + v * b.place.Z + w * c.place.Z;
                if (depth <= _depth[y * _width + x])
                    continue;
                _depth[y * _width + x] = depth;
                var color = u * a.color + v * b.color + w * c.color;
                Pixels[y * _width + x] = new(look?.Invoke(x, y, color) ?? color, 1);
            }
        }
    }

    static float Cross(Vector3 from, Vector3 to, float x, float y) => (to.X - from.X) * (y - from.Y) - (to.Y - from.Y) * (x - from.X);
}
