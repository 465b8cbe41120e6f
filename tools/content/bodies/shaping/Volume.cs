using System.Numerics;

namespace ContentBuilder.Bodies.Shaping;

public enum VolumeKind
{
    /// <summary>An ellipsoid.</summary>
    Ball,

    /// <summary>What two balls of different size span.</summary>
    Cone,

    /// <summary>A box with round edges.</summary>
    Box,

    /// <summary>All that lies behind a plane.</summary>
    Plane,

    /// <summary>A ball with a wedge cut out, which leaves an almond: eyelids.</summary>
    Lid,
}

/// <summary>What a volume does to those before it.</summary>
public enum VolumeUse { Add, Remove, Cut }

/// <summary>One simple volume on a bone, in the places of the T-pose. A cone's two ends can hang on two bones.</summary>
/// <param name="A">Centre, or the first end.</param>
/// <param name="B">Radii, the second end, the normal of a plane, or the upper and lower angle of a lid.</param>
/// <param name="Blend">Radius within which it melts into the others.</param>
public sealed record Volume(VolumeKind Kind, VolumeUse Use, string Bone, string EndBone, Vector3 A, Vector3 B, float RadiusA, float RadiusB, float Blend, Quaternion Turn)
{
    public Volume Mirrored() => this with
    {
        Bone = OtherSide(Bone),
        EndBone = OtherSide(EndBone),
        A = A with { X = -A.X },
        B = Kind is VolumeKind.Cone or VolumeKind.Plane ? B with { X = -B.X } : B,
        Turn = new(Turn.X, -Turn.Y, -Turn.Z, Turn.W),
    };

    static string OtherSide(string bone) =>
        bone.EndsWith("_L", StringComparison.Ordinal) ? bone[..^2] + "_R" : bone.EndsWith("_R", StringComparison.Ordinal) ? bone[..^2] + "_L" : bone;
}
