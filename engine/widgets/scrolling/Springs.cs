using System.Numerics;

namespace Engine;

/// <summary>Springs and friction that count milliseconds, so that they feel the same at every frame rate.</summary>
public static class Springs
{
    /// <summary>A value on its way to a target: each millisecond takes a thousandth of the strength off what is left.</summary>
    public static float Step(float from, float to, float strength, float seconds) => from + (to - from) * Share(strength, seconds);

    public static Vector3 Step(Vector3 from, Vector3 to, float strength, float seconds) => from + (to - from) * Share(strength, seconds);

    /// <summary>Lets a velocity die away and answers the way that it went meanwhile.</summary>
    public static Vector3 Dampen(ref Vector3 velocity, float strength, float seconds)
    {
        var keep = 1 - strength * 0.001f;
        var kept = MathF.Pow(keep, Milliseconds(seconds));
        var way = velocity * ((kept - 1) / MathF.Log(keep) * 0.06f);
        velocity *= kept;
        return way;
    }

    static float Share(float strength, float seconds) => 1 - MathF.Pow(1 - Math.Min(1, strength * 0.001f), Milliseconds(seconds));

    static int Milliseconds(float seconds) => (int)MathF.Round(Math.Min(seconds, 1) * 1000);
}
