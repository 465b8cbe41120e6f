using System.Numerics;
using static System.MathF;

namespace ContentBuilder.Bodies.Places;

/// <summary>What players win for whole pages of achievements. Each stands on a plinth of its own, about 6 high, and is seen from all sides.</summary>
static class Trophies
{
    const float Plinth = 1.1f;

    static readonly Color _gold = Color.Hex("E8AC24"), _silver = Color.Hex("C9D2D0");

    public static IEnumerable<(string name, Surface surface)> All() =>
    [
        ("Bell", Bell(Stand()).ToSurface()), ("Cup", Cup(Stand()).ToSurface()), ("Anvil", Anvil(Stand()).ToSurface()), ("Rope", Rope(Stand()).ToSurface()), ("Case", Case(Stand()).ToSurface()),
        ("Belt", Belt(Stand()).ToSurface()), ("Cabinet", Cabinet(new Solid()).ToSurface()),
    ];

    static Solid Stand() => new Solid().Paint(Color.Hex("2A2019"), 0.7f).Box(new(0, 0.4f, 0), new(4.6f, 0.8f, 3.8f)).Box(new(0, 0.9f, 0), new(3.9f, 0.4f, 3.1f))
        .Paint(_gold, 0.8f).Box(new(0, 0.42f, 1.92f), new(2.2f, 0.42f, 0.06f)).Box(new(0, 0.42f, -1.92f), new(2.2f, 0.42f, 0.06f));

    /// <summary>Where they stand at home: two boards in dark wood, three places on each.</summary>
    static Solid Cabinet(Solid solid)
    {
        solid.Paint(Color.Hex("A87B4E"), 0.4f, 2).Box(new(0, 9.2f, 2.6f), new(18.4f, 18.4f, 0.3f));
        foreach (var side in new[] { -1, 1 })
            solid.Paint(Color.Hex("6A4A2E"), 0.5f, 2).Box(new(9.2f * side, 9.2f, 0), new(0.5f, 18.4f, 5.4f));
        foreach (var high in new[] { 1.2f, 9.6f, 18.2f })
            solid.Paint(Color.Hex("6A4A2E"), 0.5f, 2).Box(new(0, high, 0), new(18.4f, 0.5f, 5.4f)).Paint(_gold, 0.8f).Box(new(0, high, -2.76f), new(18.9f, 0.34f, 0.12f));
        return solid;
    }

    /// <summary>The bell of the ring, under its bow.</summary>
    static Solid Bell(Solid solid)
    {
        solid.Paint(_silver, 0.8f);
        const int Steps = 12;
        for (var i = 0; i < Steps; i++)
        {
            Vector3 P(int step) => new(2.7f * Cos(PI * step / Steps), Plinth + 0.9f + 4.3f * Sin(PI * step / Steps), 0);
            solid.Tube(P(i), P(i + 1), 0.19f, 0.19f, 8);
        }
        foreach (var side in new[] { -1, 1 })
            solid.Tube(new(2.7f * side, Plinth, 0), new(2.7f * side, Plinth + 1, 0), 0.19f, 0.19f, 8);

        solid.Paint(_gold, 0.95f);
        var profile = new (float Wide, float High)[] { (2.15f, 0.75f), (2.05f, 0.95f), (1.6f, 1.5f), (1.38f, 2.3f), (1.2f, 3), (0.85f, 3.5f), (0.3f, 3.75f), (0.22f, 4.3f) };
        foreach (var (low, high) in profile.Zip(profile.Skip(1)))
            solid.Tube(new(0, Plinth + low.High, 0), new(0, Plinth + high.High, 0), low.Wide, high.Wide, 28);
        return solid.Ball(new(0, Plinth + 0.75f, 0), new(0.45f, 0.45f, 0.45f), 12, 8);
    }

    static Solid Cup(Solid solid)
    {
        solid.Paint(_gold, 0.95f);
        var profile = new (float Wide, float High)[] { (1.3f, 0), (1.2f, 0.3f), (0.4f, 0.7f), (0.3f, 1.4f), (0.5f, 1.7f), (1.5f, 2.5f), (1.85f, 3.6f), (1.95f, 4.8f), (2.1f, 5) };
        foreach (var (low, high) in profile.Zip(profile.Skip(1)))
            solid.Tube(new(0, Plinth + low.High, 0), new(0, Plinth + high.High, 0), low.Wide, high.Wide, 28);
        solid.Paint(Color.Hex("8A5A10"), 0.6f).Tube(new(0, Plinth + 4.7f, 0), new(0, Plinth + 4.72f, 0), 1.95f, 1.95f, 28, closed: true).Paint(_gold, 0.95f);
        foreach (var side in new[] { -1, 1 })
        {
            var way = new Vector3[] { new(1.7f, 4.3f, 0), new(2.7f, 4.5f, 0), new(3, 3.7f, 0), new(2.5f, 2.8f, 0), new(1.5f, 2.5f, 0) };
            foreach (var (a, b) in way.Zip(way.Skip(1)))
                solid.Tube(new Vector3(a.X * side, a.Y + Plinth, 0), new(b.X * side, b.Y + Plinth, 0), 0.17f, 0.17f, 8);
        }
        return solid;
    }

    static Solid Anvil(Solid solid) => solid.Paint(_silver, 0.95f).Box(new(0, Plinth + 0.4f, 0), new(3.4f, 0.8f, 2.3f))
        .Box(new(0, Plinth + 1, 0), new(2.6f, 0.5f, 1.8f)).Box(new(0, Plinth + 1.8f, 0), new(1.7f, 1.4f, 1.3f))
        .Box(new(0.2f, Plinth + 3.1f, 0), new(3.9f, 1.3f, 1.9f)).Tube(new(-1.7f, Plinth + 3.25f, 0), new(-4, Plinth + 3.6f, 0), 0.72f, 0.08f, 16)
        .Paint(Color.Hex("A32E22"), 0.5f).Tube(new(0.2f, Plinth + 3.75f, -0.2f), new(0.2f, Plinth + 4.6f, -0.2f), 0.55f, 0.62f, 12, closed: true)
        .Paint(_gold, 0.9f).Ball(new(0.2f, Plinth + 5, 0), new(1, 0.85f, 0.9f), 16, 10).Ball(new(-0.5f, Plinth + 4.8f, 0.6f), new(0.4f, 0.55f, 0.36f), 10, 6);

    /// <summary>A champion's belt, hung over a stand: a great plate in its middle, a small one on each side.</summary>
    static Solid Belt(Solid solid)
    {
        const float Middle = Plinth + 3.1f, Long = 3.3f, Half = 0.75f;
        const int Steps = 10;
        solid.Paint(_silver, 0.8f).Tube(new(0, Plinth, 0), new(0, Middle, 0), 0.3f, 0.24f, 12).Tube(new(0, Plinth, 0), new(0, Plinth + 0.3f, 0), 1.2f, 1, 24, closed: true)
            .Paint(Color.Hex("8E2430"), 0.3f, 4);
        for (var step = 0; step < Steps; step++)
        {
            var (left, right) = (Long * (2f * step / Steps - 1), Long * (2f * (step + 1) / Steps - 1));
            solid.Extruded(0.3f, new(left, Hang(left) - Half), new(right, Hang(right) - Half), new(right, Hang(right) + Half), new(left, Hang(left) + Half));
        }
        foreach (var (x, size) in new[] { (0f, 1.65f), (-2.3f, 0.7f), (2.3f, 0.7f) })
        {
            Vector3 At(float z) => new(x, Hang(x), z);
            solid.Paint(_gold, 0.95f).Tube(At(-0.4f), At(0.4f), size, size, 28, closed: true).Paint(_silver, 0.9f).Tube(At(-0.48f), At(0.48f), size * 0.68f, size * 0.68f, 28, closed: true);
            foreach (var z in new[] { -0.45f, 0.45f })
                solid.Paint(Color.Hex(x == 0 ? "C2382B" : "2E6FB0"), 0.95f).Ball(At(z), new(size * 0.34f, size * 0.34f, 0.3f), 16, 8);
        }
        // The great one wears a crown of beads.
        solid.Paint(_gold, 0.95f);
        for (var bead = 0; bead < 16; bead++)
            solid.Ball(new(1.65f * Cos(PI * bead / 8), Middle + 1.65f * Sin(PI * bead / 8), 0), new(0.24f, 0.24f, 0.36f), 8, 6);
        return solid;

        static float Hang(float x) => Middle - 0.09f * x * x;
    }

    /// <summary>A worn rope, coiled, with a red tape at its end.</summary>
    static Solid Rope(Solid solid)
    {
        const int Around = 30;
        const float Beyond = 0.3f;          // so that no gap shows at the outside
        for (var turn = 0; turn < 5; turn++)
        {
            var wide = 1.75f - 0.05f * (turn % 2);
            solid.Paint(Color.Hex(turn % 2 == 0 ? "D8C9A0" : "C7B586"), 0.2f, 4);
            for (var i = 0; i < Around; i++)
            {
                Vector3 P(float step) => new(wide * Cos(2 * PI * step / Around), Plinth + 0.45f + (turn + step / Around) * 0.8f, wide * Sin(2 * PI * step / Around));
                solid.Tube(P(i - Beyond), P(i + 1 + Beyond), 0.42f, 0.42f, 10);
            }
        }
        solid.Tube(new(1.75f, Plinth + 4.4f, 0), new(0.4f, Plinth + 5.5f, 0.6f), 0.42f, 0.4f, 8).Tube(new(0.4f, Plinth + 5.5f, 0.6f), new(-1.4f, Plinth + 4.6f, 1.6f), 0.4f, 0.4f, 8);
        return solid.Paint(Color.Hex("B9352A"), 0.5f).Tube(new(-1.4f, Plinth + 4.6f, 1.6f), new(-2, Plinth + 3.6f, 2), 0.45f, 0.45f, 8, closed: true);
    }

    /// <summary>A small house of gold between brass edges. Glass is what one does not see.</summary>
    static Solid Case(Solid solid)
    {
        const float Wide = 1.75f, Deep = 1.4f, High = 4.9f;
        solid.Paint(_silver, 0.9f);
        foreach (var x in new[] { -Wide, Wide })
            foreach (var z in new[] { -Deep, Deep })
                solid.Box(new(x, Plinth + High / 2, z), new(0.14f, High, 0.14f));
        foreach (var y in new[] { 0.07f, High })
        {
            foreach (var z in new[] { -Deep, Deep })
                solid.Box(new(0, Plinth + y, z), new(2 * Wide, 0.14f, 0.14f));
            foreach (var x in new[] { -Wide, Wide })
                solid.Box(new(x, Plinth + y, 0), new(0.14f, 0.14f, 2 * Deep));
        }
        solid.Paint(_gold, 0.95f).Box(new(0, Plinth + 1.2f, 0), new(2.1f, 2, 1.6f)).Box(new(0.75f, Plinth + 3.5f, 0), new(0.4f, 1, 0.4f));
        solid.Extruded(1.9f, new(-1.35f, Plinth + 2.2f), new(1.35f, Plinth + 2.2f), new(0.2f, Plinth + 3.5f), new(-0.2f, Plinth + 3.5f));
        return solid.Paint(Color.Hex("5A3A10"), 0.4f).Box(new(0, Plinth + 0.8f, 0.8f), new(0.5f, 1.2f, 0.06f))
            .Box(new(0.65f, Plinth + 1.4f, 0.8f), new(0.4f, 0.4f, 0.06f)).Box(new(-0.65f, Plinth + 1.4f, 0.8f), new(0.4f, 0.4f, 0.06f));
    }
}
