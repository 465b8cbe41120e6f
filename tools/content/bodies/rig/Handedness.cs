using System.Numerics;

namespace ContentBuilder.Bodies.Rig;

/// <summary>
/// The way from the right-handed space in which bodies are modelled into the engine's left-handed one: everything is mirrored
/// in x. Triangles keep the order of their corners.
/// </summary>
public static class Handedness
{
    public static Vector3 ToEngine(Vector3 point) => new(-point.X, point.Y, point.Z);

    public static Quaternion ToEngine(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);
}
