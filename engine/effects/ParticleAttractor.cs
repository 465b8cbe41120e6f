using System.Numerics;

namespace Engine;

/// <summary>Draws the particles of its object to another one, where they arrive at the end of their lives.</summary>
public sealed class ParticleAttractor : SceneComponent
{
    public Transform? target;

    /// <summary>The share of its life that a particle flies freely first.</summary>
    public float freeShare = 0.3f;

    internal Vector3 Pull(Vector3 place, Vector3 goal, float age, float life, float seconds)
    {
        var start = life * freeShare;
        if (age < start)
            return place;
        // It gains speed on its way, and has no way left when its time is over.
        var left = Math.Max(life - age, 1e-4f);
        var share = 2 * seconds / left * (age - start) / Math.Max(life - start, 1e-4f);
        return Vector3.Lerp(place, goal, Math.Min(1, share));
    }
}
