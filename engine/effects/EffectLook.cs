/*
 * Builds a material for each pair of texture and shader on first request and keeps it in a
 * dictionary, so effects that ask for the same pair share one object.
 */
namespace Engine;

/// <summary>The materials of effects that bring none of their own.</summary>
static class EffectLook
{
    const int DotSize = 64;

    static readonly Dictionary<(Texture texture, bool additive), Material> _known = [];
    static readonly Texture _dot = MakeDot();

    public static Material Of(Texture? texture, bool additive)
    {
        var key = (texture ?? _dot, additive);
        if (!_known.TryGetValue(key, out var material))
            _known[key] = material = new(Shader.Find(additive ? "Unlit/Additive" : "Unlit/Transparent Colored")!, "effect") { mainTexture = key.Item1 };
        return material;
    }

    /// <summary>White and round, softer towards the edge.</summary>
    static Texture MakeDot()
    {
        var pixels = new byte[DotSize * DotSize * 4];
        for (var i = 0; i < DotSize * DotSize; i++)
        {
            var (x, y) = ((i % DotSize + 0.5f) / DotSize * 2 - 1, (i / DotSize + 0.5f) / DotSize * 2 - 1);
            var near = Math.Clamp(1 - MathF.Sqrt(x * x + y * y), 0, 1);
            // Colour and alpha get the same value, falling in a smooth curve: halfway out near is
            // about 0.5, which gives 255 * 0.25 * 2, so 127. Corners beyond the circle were
            // clamped to 0.
            pixels.AsSpan(i * 4, 4).Fill((byte)(255 * near * near * (3 - 2 * near)));
        }
        return new(DotSize, DotSize, pixels, "dot");
    }
}
