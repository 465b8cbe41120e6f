using System.Numerics;

namespace ContentBuilder.Bodies.Shaping;

/// <summary>A coarse grid of the skin's distances, enough for the wide part of the occlusion.</summary>
public sealed class Occlusion
{
    const float Cell = 0.35f, Margin = 1.5f;

    readonly float[] _grid;
    readonly Vector3 _low;
    readonly int _nx, _ny, _nz;

    public Occlusion(Field skin)
    {
        var box = skin.Bounds;
        _low = box.min - new Vector3(Margin);
        var size = (box.size + new Vector3(2 * Margin)) / Cell;
        (_nx, _ny, _nz) = ((int)size.X + 2, (int)size.Y + 2, (int)size.Z + 2);
        _grid = new float[_nx * _ny * _nz];
        Parallel.For(0, _nz, z =>
        {
            for (var y = 0; y < _ny; y++)
                for (var x = 0; x < _nx; x++)
                    _grid[x + _nx * (y + _ny * z)] = skin.At(_low + new Vector3(x, y, z) * Cell);
        });
    }

    /// <summary>How open the surface is at a point: near things by the given field, wider ones by the grid.</summary>
    public float At(Field near, Vector3 point, Vector3 normal)
    {
        var (sum, weights) = (0f, 0f);
        for (var i = 1; i <= 5; i++)
        {
            var way = 0.05f + 0.07f * i * i;
            var place = point + normal * way;
            var weight = 1f / i;
            sum += weight * Math.Clamp((i < 3 ? near.At(place) : Distance(place)) / way, 0, 1);
            weights += weight;
        }
        return sum / weights;
    }

    float Distance(Vector3 point)
    {
        point = (point - _low) / Cell;
        var (x, y, z) = ((int)point.X, (int)point.Y, (int)point.Z);
        if (point.X < 0 || point.Y < 0 || point.Z < 0 || x >= _nx - 1 || y >= _ny - 1 || z >= _nz - 1)
            return 9;

        var (u, v, w) = (point.X - x, point.Y - y, point.Z - z);
        var i = x + _nx * (y + _ny * z);
        float Row(int at) => _grid[at] + (_grid[at + 1] - _grid[at]) * u;
        float Plane(int at) => Row(at) + (Row(at + _nx) - Row(at)) * v;
        return Plane(i) + (Plane(i + _nx * _ny) - Plane(i)) * w;
    }
}
