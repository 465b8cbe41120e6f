using System.Numerics;

namespace ContentBuilder.Bodies.Shaping;

/// <summary>Where a corner takes its colour from. Between <see cref="Skin"/> and <see cref="Trim"/> any share is possible: a hairline.</summary>
public enum Tint { Own, Main, Skin, Trim }

/// <summary>A closed or cut surface of one field, on the way to a mesh.</summary>
public sealed class Surface(Vector3[] points, int[] triangles)
{
    public Vector3[] Points { get; } = points;
    public int[] Triangles { get; } = triangles;
    public Vector3[] Normals { get; set; } = new Vector3[points.Length];

    /// <summary>How much of the sky a corner sees, from 0 to 1. Much of what reads as muscle comes from it.</summary>
    public float[] Open { get; set; } = [.. points.Select(_ => 1f)];

    /// <summary>For each corner one weight for each bone.</summary>
    public float[] Weights { get; set; } = [];

    public Vector3[] Colors { get; } = [.. points.Select(_ => Vector3.One)];
    public float[] Gloss { get; } = new float[points.Length];

    /// <summary>A <see cref="Tint"/>, or a share between two.</summary>
    public float[] Tints { get; } = new float[points.Length];

    public Surface Paint(Vector3 color, float gloss, Tint tint)
    {
        Array.Fill(Colors, color);
        Array.Fill(Gloss, gloss);
        Array.Fill(Tints, (float)tint);
        return this;
    }
}
