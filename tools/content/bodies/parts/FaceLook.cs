using System.Numerics;

namespace ContentBuilder.Bodies.Parts;

/// <summary>What makes one face differ from another, in shares of a plain one.</summary>
public sealed record FaceLook
{
    public BodyType Type { get; init; } = BodyType.Middle;
    public float Width { get; init; } = 1;
    public float Jaw { get; init; } = 1;
    public float Brow { get; init; } = 1;
    public float Nose { get; init; } = 1;
    public float Cheek { get; init; } = 1;
    public float Lips { get; init; } = 1;
    public float Eye { get; init; } = 1;

    /// <summary>Distance of the eyes, and height of the bridge between them.</summary>
    public float Apart { get; init; } = 1;
    public float Bridge { get; init; } = 1;

    /// <summary>How much shaved beard shows, from 0 to 1.</summary>
    public float Stubble { get; init; } = 0.5f;

    /// <summary>How much higher than a man's the brows begin, beside the nose.</summary>
    public float Arch { get; init; }

    /// <summary>How red the lips are, from 0 to 1.</summary>
    public float Rouge { get; init; }

    /// <summary>Nothing grows on the scalp.</summary>
    public bool Bald { get; init; }
    public Vector3 Iris { get; init; } = new(0.24f, 0.13f, 0.06f);
}
