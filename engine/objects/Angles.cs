using System.Numerics;

namespace Engine;

/// <summary>Rotations as people write them: degrees about y, then about the own x, then about the own z.</summary>
public static class Angles
{
    public static Quaternion ToRotation(Vector3 angles) => Quaternion.CreateFromYawPitchRoll(
        float.DegreesToRadians(angles.Y), float.DegreesToRadians(angles.X), float.DegreesToRadians(angles.Z));

    /// <summary>Each from 0 up to 360.</summary>
    public static Vector3 From(Quaternion q)
    {
        var sine = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sine) > 0.99999f)
        {
            // Looking straight up or down, y and z turn about one axis: y takes it all.
            var turn = MathF.Atan2(-2 * (q.X * q.Z - q.W * q.Y), 1 - 2 * (q.Y * q.Y + q.Z * q.Z));
            return new(sine > 0 ? 90 : 270, Degrees(turn), 0);
        }
        return new(
            Degrees(MathF.Asin(sine)),
            Degrees(MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y))),
            Degrees(MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z))));
    }

    /// <summary>The rotation whose forward axis goes that way, with its head up.</summary>
    public static Quaternion Towards(Vector3 way)
    {
        var forward = Vector3.Normalize(way);
        var right = Vector3.Cross(Vector3.UnitY, forward);
        if (right.LengthSquared() < 1e-10f)
            return ToRotation(new(forward.Y > 0 ? -90 : 90, 0, 0));
        right = Vector3.Normalize(right);
        var up = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new(
            right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>The short way from one angle to another, from −180 to 180.</summary>
    public static float Between(float from, float to)
    {
        var way = (to - from) % 360;
        return way > 180 ? way - 360 : way < -180 ? way + 360 : way;
    }

    static float Degrees(float radians)
    {
        var degrees = float.RadiansToDegrees(radians);
        // The tiny errors of a rotation must not turn 0 into 359.99999.
        return MathF.Abs(degrees) < 1e-4f ? 0 : degrees < 0 ? degrees + 360 : degrees;
    }
}
