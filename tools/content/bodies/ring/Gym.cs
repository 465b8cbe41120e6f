using System.Numerics;
using static System.MathF;

namespace ContentBuilder.Bodies.Ring;

/// <summary>
/// The gym behind lobby, gear and training. Who looks in from −z sees the long wall; x runs to his left here, since everything is
/// mirrored on its way into the engine.
/// </summary>
static class Gym
{
    const float Wall = 24, Side = 62, Height = 46, Tiles = 13;

    static readonly Color Wood = Color.Hex("7A6044"), DarkWood = Color.Hex("5A4632"), Steel = Color.Hex("4B5753"), Leather = Color.Hex("6E2A20");

    public static Surface Room()
    {
        var solid = new Solid().Paint(Color.Hex("6E573D"), 0.35f, 2).Sheet(new(-Side, 0, Wall), new(2 * Side, 0, 0), new(0, 0, -60 - Wall), 8, 6);
        WallFrom(solid, new(-Side, 0, Wall), new(Side, 0, Wall));
        WallFrom(solid, new(Side, 0, Wall), new(Side, 0, -60));
        WallFrom(solid, new(-Side, 0, -60), new(-Side, 0, Wall));
        return solid.ToSurface();
    }

    /// <summary>Tiles, a line, plaster; darker where it meets the floor.</summary>
    static void WallFrom(Solid solid, Vector3 from, Vector3 to)
    {
        var along = to - from;
        void Stripe(float low, float high, int columns) => solid.Sheet(from + new Vector3(0, low, 0) + along, -along, new(0, high - low, 0), columns, 1);

        solid.Paint(Color.Hex("2C5B4E"), 0.55f, 1, 0.75f);
        Stripe(0, 3, 10);
        solid.Paint(Color.Hex("2C5B4E"), 0.55f, 1);
        Stripe(3, Tiles, 10);
        solid.Paint(Color.Hex("D9A028"), 0.4f);
        Stripe(Tiles, Tiles + 0.7f, 1);
        solid.Paint(Color.Hex("77806E"), 0.05f, 3);
        Stripe(Tiles + 0.7f, Height, 10);
    }

    public static Surface Things()
    {
        var solid = new Solid();
        var bills = new[] { ("D9A028", 22f, 0f), ("B9352A", 13.5f, 0.9f), ("2A5FB8", -10f, 0.3f), ("D9A028", -18.5f, 1.1f), ("B9352A", -28f, 0.4f) };
        foreach (var (color, x, up) in bills)
            Bill(solid, new(x, 15.2f + up, Wall - 0.12f), Color.Hex(color));
        Bench(solid, new(27, 0, Wall - 8));
        Pegs(solid, new(30, 12f, Wall - 0.3f));
        Bag(solid, new(-24, 0, Wall - 10));
        Locker(solid, new(-50, 0, Wall - 4));
        return solid.ToSurface();
    }

    /// <summary>A fight bill: head line, two boxers, foot.</summary>
    static void Bill(Solid solid, Vector3 place, Color color)
    {
        solid.At(place, 180);
        void Flat(float y, float width, float height, Color c, float front) =>
            solid.Paint(c, 0.02f).Quad(new(-width / 2, y, front), new(width / 2, y, front), new(width / 2, y + height, front), new(-width / 2, y + height, front));

        Flat(0, 6.3f, 9.1f, Color.Hex("D8D5C4"), 0);
        Flat(6.5f, 6.3f, 2.6f, color, 0.03f);
        Flat(7.1f, 4.8f, 1.2f, Color.Hex("EFEBDC"), 0.06f);
        Flat(0, 6.3f, 1.2f, Color.Hex("1B211E"), 0.03f);
        foreach (var (x, shade) in new[] { (-1.35f, "23457F"), (1.35f, "8E2219") })
        {
            solid.Paint(Color.Hex(shade), 0.02f);
            Round(solid, new(x, 2.8f), new(1.1f, 1.05f));
            Round(solid, new(x, 4.65f), new(0.52f, 0.6f));
        }
    }

    static void Round(Solid solid, Vector2 middle, Vector2 radii)
    {
        Span<Vector2> outline = stackalloc Vector2[16];
        for (var i = 0; i < outline.Length; i++)
            outline[i] = middle + radii * new Vector2(Cos(i * Tau / 16), Sin(i * Tau / 16));
        solid.Raise(0.06f).Card(outline).Raise(0);
    }

    static void Bench(Solid solid, Vector3 place)
    {
        solid.At(place).Paint(Wood, 0.35f, 2).Box(new(0, 5, 0), new(24, 0.7f, 5));
        solid.Paint(Steel, 0.5f, open: 0.8f);
        foreach (var x in new[] { -10f, 10f })
            solid.Box(new(x, 2.3f, 0), new(0.8f, 4.6f, 4)).Box(new(x, 0.3f, 0), new(1.2f, 0.6f, 5));

        // A towel and a bottle, left behind.
        solid.Paint(Color.Hex("E7ECE4"), 0.02f, 3).Box(new(-5, 5.6f, 0.2f), new(4.6f, 0.5f, 3.4f)).Box(new(-5, 4.2f, -2.4f), new(4.4f, 3, 0.3f));
        solid.Paint(Color.Hex("2E9E63"), 0.6f).Tube(new(4, 5.3f, 0), new(4, 7.6f, 0), 0.6f, 0.6f, 10, closed: true).Tube(new(4, 7.6f, 0), new(4, 8.3f, 0), 0.3f, 0.3f, 8, closed: true);
    }

    static void Pegs(Solid solid, Vector3 place)
    {
        solid.At(place).Paint(DarkWood, 0.3f, 2).Box(Vector3.Zero, new(26, 1.6f, 0.5f));
        var colors = new[] { "D9A028", "2A5FB8", "B9352A", "2E9E63" };
        for (var i = 0; i < colors.Length; i++)
        {
            var x = -9 + i * 6;
            solid.Paint(Steel, 0.6f).Tube(new(x, 0, -0.2f), new(x, 0.2f, -1.4f), 0.18f, 0.18f, 6, closed: true);
            solid.Paint(Color.Hex("E7ECE4"), 0.2f).Tube(new(x, 0, -1.2f), new(x - 0.9f, -1.6f, -1), 0.08f, 0.08f, 5).Tube(new(x, 0, -1.2f), new(x + 0.9f, -1.6f, -1), 0.08f, 0.08f, 5);
            foreach (var side in new[] { -1, 1 })
            {
                solid.Paint(Color.Hex("E7ECE4"), 0.3f).Tube(new(x + side, -1.4f, -1), new(x + side, -2.6f, -1), 0.72f, 0.78f, 12);
                solid.Paint(Color.Hex(colors[i]), 0.75f).Ball(new(x + side, -3.6f, -1.05f), new(1, 1.3f, 0.95f), 14, 10).Ball(new(x + side * 0.35f, -3.2f, -1.7f), new(0.35f, 0.75f, 0.35f), 8, 6);
            }
        }
    }

    static void Bag(Solid solid, Vector3 place)
    {
        solid.At(place).Paint(Leather, 0.5f, 4).Tube(new(0, 5, 0), new(0, 19, 0), 2.7f, 2.7f, 20, 4, closed: true)
            .Ball(new(0, 5, 0), new(2.7f, 0.6f, 2.7f), 20, 6).Ball(new(0, 19, 0), new(2.7f, 0.5f, 2.7f), 20, 6);
        solid.Paint(Color.Hex("D9A028"), 0.4f).Tube(new(0, 15, 0), new(0, 16.2f, 0), 2.76f, 2.76f, 20).Tube(new(0, 8, 0), new(0, 8.5f, 0), 2.76f, 2.76f, 20);
        solid.Paint(Steel, 0.7f).Tube(new(0, 22.5f, 0), new(0, 46, 0), 0.16f, 0.16f, 6);
        for (var i = 0; i < 4; i++)
            solid.Tube(new(2.2f * Cos(i * PI / 2 + 0.8f), 19.2f, 2.2f * Sin(i * PI / 2 + 0.8f)), new(0, 22.6f, 0), 0.1f, 0.1f, 5);
    }

    static void Locker(Solid solid, Vector3 place)
    {
        for (var i = 0; i < 3; i++)
        {
            solid.At(place + new Vector3(i * 6.4f, 0, 0)).Paint(Color.Hex(i == 1 ? "36695B" : "2F5A4E"), 0.45f).Box(new(0, 10, 0), new(6.2f, 20, 6));
            solid.Paint(Color.Hex("1C2B26"), 0.2f);
            for (var slot = 0; slot < 4; slot++)
                solid.Box(new(0, 16 + slot * 0.7f, -3), new(3, 0.25f, 0.1f));
            solid.Paint(Color.Hex("D9A028"), 0.7f).Box(new(-2.2f, 10, -3.1f), new(0.4f, 1.6f, 0.3f));
        }
    }
}

/// <summary>Where a clan shows its four best: a podium under one cone of light, between banners in the clan's colours.</summary>
static class Podium
{
    public static Surface Steps()
    {
        var solid = new Solid().Paint(Color.Hex("E0A21C"), 0.5f).Tube(new(0, -2.4f, 0), new(0, -0.25f, 0), 9.9f, 9.9f, 48);
        solid.Paint(Color.Hex("C9D2C8"), 0.3f, 3).Tube(new(0, -0.3f, 0), new(0, 0, 0), 9.5f, 9.5f, 48, closed: true);
        solid.Paint(Color.Hex("1C2B26"), 0.3f, 2).Sheet(new(-70, -2.4f, 50), new(140, 0, 0), new(0, 0, -110), 6, 6);
        return solid.ToSurface();
    }

    /// <summary>The material gives the colour.</summary>
    public static Surface Banner()
    {
        var solid = new Solid().Paint(Color.white, 0.1f, 4);
        const int Folds = 8;
        for (var i = 0; i < Folds; i++)
        {
            Vector3 P(int fold, float y) => new(-4 + fold * 8f / Folds, y, 0.35f * Sin(fold * 2.2f));
            var (left, right) = (-4 * Abs(1 - i * 2f / Folds), -4 * Abs(1 - (i + 1) * 2f / Folds));
            solid.Quad(P(i, -left - 4), P(i + 1, -right - 4), P(i + 1, 26), P(i, 26));
        }
        return solid.Paint(Color.Hex("4B5753"), 0.6f).Tube(new(-5, 26.2f, 0), new(5, 26.2f, 0), 0.3f, 0.3f, 8, closed: true).ToSurface();
    }

    public static Surface Light()
    {
        var solid = new Solid();
        const int Rings = 8;
        for (var i = 0; i < Rings; i++)
        {
            var (a, b) = ((float)i / Rings, (i + 1f) / Rings);
            solid.Paint(Color.Hex("FFE9C4"), (1 - a) * (1 - a), 0, 0.22f).Tube(new(0, 46 - 46 * a, 0), new(0, 46 - 46 * b, 0), 1.5f + 9 * a, 1.5f + 9 * b, 32);
        }
        return solid.ToSurface();
    }
}
