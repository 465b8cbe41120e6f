using System.Numerics;

namespace ContentBuilder.Bodies.Shaping;

/// <summary>Draws a wrapped surface tight and gives it normals, occlusion and weights.</summary>
public static class Finish
{
    /// <summary>Corners are worked on in groups of this size, so that each group needs only few volumes.</summary>
    const float Group = 0.6f;

    /// <param name="softness">How far the bones' volumes reach into each other.</param>
    /// <param name="smoothing">How often weights are averaged with those of the neighbours.</param>
    /// <param name="rigid">The one bone that carries it all.</param>
    public static Surface Tighten(this Surface surface, Field field, Occlusion occlusion, PosedSkeleton body, float cell, float softness = 0.3f, int smoothing = 6, string? rigid = null)
    {
        var (points, bones) = (surface.Points, body.Skeleton.Bones.Count);
        var weights = new float[points.Length * bones];
        var groups = Enumerable.Range(0, points.Length)
            .GroupBy(i => (MathF.Floor(points[i].X / Group), MathF.Floor(points[i].Y / Group), MathF.Floor(points[i].Z / Group)))
            .Select(g => g.ToArray()).ToArray();
        Parallel.ForEach(groups, group =>
        {
            var box = Bounds.Around(group.Select(i => points[i]));
            var near = field.Near(box.center, box.size.Length() / 2 + 0.4f);
            foreach (var i in group)
            {
                var point = points[i] = Pull(near, points[i], cell);
                var slope = near.Slope(point, MathF.Min(cell * 0.5f, 0.035f));
                var normal = surface.Normals[i] = slope.LengthSquared() > 1e-8f ? Vector3.Normalize(slope) : Vector3.UnitY;
                surface.Open[i] = occlusion.At(near, point, normal);

                var own = weights.AsSpan(i * bones, bones);
                if (rigid != null)
                    own[body.Skeleton[rigid]] = 1;
                else
                    near.Weigh(point, softness, own);
                var sum = 0f;
                foreach (var weight in own)
                    sum += weight;
                foreach (ref var weight in own)
                    weight /= sum;
            }
        });
        surface.Weights = rigid == null ? Smooth(surface.Triangles, weights, bones, smoothing) : weights;
        return surface;
    }

    /// <summary>Two steps down the slope of the field, none longer than half a cell.</summary>
    static Vector3 Pull(Field field, Vector3 point, float cell)
    {
        for (var i = 0; i < 2; i++)
        {
            var distance = field.At(point);
            var slope = field.Slope(point, cell * 0.35f);
            var steepness = slope.LengthSquared();
            if (steepness < 1e-4f)
                break;
            var step = slope * (distance / steepness);
            var length = step.Length();
            point -= length > cell * 0.5f ? step * (cell * 0.5f / length) : step;
        }
        return point;
    }

    static float[] Smooth(int[] triangles, float[] weights, int bones, int times)
    {
        // The neighbours of all corners in one list; corner i has those from starts[i] to starts[i + 1].
        var count = weights.Length / bones;
        var starts = new int[count + 1];
        foreach (var corner in triangles)
            starts[corner + 1] += 2;
        for (var i = 0; i < count; i++)
            starts[i + 1] += starts[i];
        var ends = (int[])starts.Clone();
        var neighbours = new int[starts[count]];
        for (var i = 0; i < triangles.Length; i += 3)
            for (var k = 0; k < 3; k++)
            {
                var corner = triangles[i + k];
                neighbours[ends[corner]++] = triangles[i + (k + 1) % 3];
                neighbours[ends[corner]++] = triangles[i + (k + 2) % 3];
            }

        var next = new float[weights.Length];
        const int Run = 512;
        for (var time = 0; time < times; time++)
        {
            Parallel.For(0, (count + Run - 1) / Run, run =>
            {
                for (var i = run * Run; i < Math.Min(count, (run + 1) * Run); i++)
                {
                    var (from, to) = (starts[i], starts[i + 1]);
                    var share = to > from ? 0.5f / (to - from) : 0;
                    for (var bone = 0; bone < bones; bone++)
                    {
                        var sum = 0f;
                        for (var k = from; k < to; k++)
                            sum += weights[neighbours[k] * bones + bone];
                        next[i * bones + bone] = 0.5f * weights[i * bones + bone] + share * sum;
                    }
                }
            });
            (weights, next) = (next, weights);
        }
        return weights;
    }
}
