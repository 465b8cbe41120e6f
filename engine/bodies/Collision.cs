using System.Numerics;

namespace Engine;

/// <summary>What an object learns about another one that it touches.</summary>
/// <param name="transform">The other object. Its forward axis tells its side.</param>
/// <param name="point">Where they touch.</param>
/// <param name="normal">Away from the other, with length 1.</param>
public sealed record Collision(Transform transform, Vector3 point, Vector3 normal);
