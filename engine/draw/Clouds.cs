namespace Engine;

/// <summary>
/// A picture of soft chance that repeats without a seam, for wear, grain and folds. Shaders read it as _NoiseMap; its four channels
/// have nothing to do with each other.
/// </summary>
static class Clouds
{
    const int Size = 256, Hills = 32;

    public static Texture texture { get; } = Make();

    static Texture Make()
    {
        var chance = new RandomSource(7);
        var pixels = new byte[Size * Size * 4];
        for (var channel = 0; channel < 4; channel++)
        {
            var heights = new float[Hills * Hills];
            for (var i = 0; i < heights.Length; i++)
                heights[i] = chance.Range(0f, 1f);
            for (var y = 0; y < Size; y++)
                for (var x = 0; x < Size; x++)
                    pixels[(y * Size + x) * 4 + channel] = (byte)(255 * Height(heights, (x + 0.5f) * Hills / Size, (y + 0.5f) * Hills / Size));
        }
        return new(Size, Size, pixels, "clouds") { wrap = TextureWrap.Repeat };
    }

    static float Height(float[] heights, float x, float y)
    {
        static float Soft(float t) => t * t * (3 - 2 * t);
        var (column, row) = ((int)x, (int)y);
        float At(int i, int j) => heights[(row + j) % Hills * Hills + (column + i) % Hills];
        var (u, v) = (Soft(x - column), Soft(y - row));
        return (At(0, 0) * (1 - u) + At(1, 0) * u) * (1 - v) + (At(0, 1) * (1 - u) + At(1, 1) * u) * v;
    }
}
