using System.Numerics;
using static System.MathF;

namespace ContentBuilder.Bodies.Ring;

/// <summary>The hall around the ring, one quarter at a time: its people look to the middle along z.</summary>
static class Hall
{
    const int Rows = 12;
    const float FirstRow = 62, RowDepth = 12.5f, RowRise = 4.2f, Seat = 6.2f;

    static readonly string[] Clothes = ["2A3430", "332E2C", "28303A", "3A3A38", "232B2E", "40382E", "2E2A33"];
    static readonly string[] Skins = ["C98A63", "8A5A3C", "E0A884", "5C3A28"];

    /// <summary>Steps that rise with the rows, and the hall's floor in front of them.</summary>
    public static Surface Steps()
    {
        var solid = new Solid();
        for (var row = 0; row < Rows; row++)
        {
            var (z, y) = (-FirstRow - row * RowDepth + 5, Ring.HallFloor + row * RowRise);
            var wide = -z + RowDepth;
            var shade = Color.Hex("1E2A26") * Pow(0.9f, row);
            solid.Paint(shade, open: 0.8f).Quad(new(-wide, y, z), new(wide, y, z), new(wide, y, z - RowDepth), new(-wide, y, z - RowDepth));
            solid.Paint(shade * 0.7f).Quad(new(-wide, y - RowRise, z), new(wide, y - RowRise, z), new(wide, y, z), new(-wide, y, z));
        }
        return solid.Paint(Color.Hex("17211D"), 0.3f).Quad(new(-57, Ring.HallFloor, -30), new(57, Ring.HallFloor, -30), new(57, Ring.HallFloor, -57), new(-57, Ring.HallFloor, -57)).ToSurface();
    }

    public static Surface Crowd(int seed)
    {
        var chance = new RandomSource(seed);
        var solid = new Solid();
        for (var row = 0; row < Rows; row++)
        {
            var far = FirstRow + row * RowDepth;
            var dark = Pow(0.82f, row);
            for (var x = -far + Seat / 2; x < far; x += Seat)
            {
                if (chance.Range(0, 14) == 0)
                    continue;
                var place = new Vector3(x + chance.Range(-0.9f, 0.9f), Ring.HallFloor + row * RowRise + chance.Range(-0.4f, 0.7f), -far);
                // Those at the ends turn to the ring.
                solid.At(place, -Atan2(place.X, far) * 180 / PI);
                Person(solid, chance, dark);
            }
        }
        return solid.ToSurface();
    }

    static void Person(Solid solid, RandomSource chance, float dark)
    {
        var own = chance.Range(0f, 1f);
        var cloth = chance.Range(0, 8) == 0 ? Color.Hex(chance.Range(0, 2) == 0 ? "7E2A22" : "25467E") : Color.Hex(chance.Pick(Clothes));
        var (wide, neck) = (chance.Range(2.1f, 2.7f), chance.Range(6.9f, 7.6f));
        solid.Paint(cloth * (1.5f * dark), own)
            .Card(new(0, 0), new(wide, 0), new(wide, neck - 2.2f), new(wide * 0.82f, neck - 1.1f), new(0.8f, neck - 0.4f), new(-0.8f, neck - 0.4f), new(-wide * 0.82f, neck - 1.1f), new(-wide, neck - 2.2f), new(-wide, 0));

        // Head and hair: an egg whose upper part is darker.
        var skin = Color.Hex(chance.Pick(Skins)) * dark;
        Span<Vector2> egg = stackalloc Vector2[10];
        for (var i = 0; i < egg.Length; i++)
            egg[i] = new(1.12f * Sin(-i * Tau / 10), neck + 1.15f + 1.5f * Cos(i * Tau / 10));
        solid.Paint(skin, own).Card(egg);
        if (chance.Range(0, 7) > 0)
            solid.Paint(Color.Hex("201A16") * dark * 1.3f, own).Card(new(0, neck + 2.75f), new(-0.85f, neck + 2.4f), new(-1.2f, neck + 1.5f), new(0, neck + 1.75f), new(1.2f, neck + 1.5f), new(0.85f, neck + 2.4f));
        if (chance.Range(0, 100) == 0)
            solid.Paint(Color.white, own, 1).Card(new(0, neck - 0.2f), new(0.9f, neck + 0.6f), new(0, neck + 1.4f), new(-0.9f, neck + 0.6f));
    }

    public static Surface Trusses()
    {
        var solid = new Solid().Paint(Color.Hex("26302D"), 0.3f);
        foreach (var (height, far) in Lamps.Trusses)
            foreach (var (y, z) in new[] { (0f, 0f), (2.4f, 0f), (1.2f, 2f) })
                solid.Tube(new(-far - 4, height + y, -far + z), new(far + 4, height + y, -far + z), 0.35f, 0.35f, 5);
        return solid.ToSurface();
    }
}

/// <summary>Lamps on the two trusses of a quarter, with their beams. The gloss of a corner is its share of the light.</summary>
static class Lamps
{
    const float Step = 11.5f;

    public static readonly (float Height, float Far)[] Trusses = [(61, 44), (76, 88)];

    public static Surface Build()
    {
        var solid = new Solid();
        foreach (var (height, far) in Trusses)
            for (var x = -far + Step / 2; x < far; x += Step)
            {
                var lamp = new Vector3(x, height - 1.4f, -far);
                solid.Paint(Color.Hex("FFE3AE"), 1, 0, 0.95f).Ball(lamp, new(1.5f, 1, 1.5f), 10, 6);
            }

        // A beam is a cone in rings, each fainter than the one above.
        const int Rings = 6;
        foreach (var x in new[] { -30f, -10f, 10f, 30f })
        {
            var (from, to) = (new Vector3(x, Trusses[0].Height - 1, -Trusses[0].Far), new Vector3(x * 0.5f, 0, -6));
            for (var i = 0; i < Rings; i++)
            {
                var (a, b) = ((float)i / Rings, (i + 1f) / Rings);
                var share = (1 - (a + b) / 2) * (1 - (a + b) / 2);
                solid.Paint(Color.Hex("FFE9C4"), share, 0, 0.10f).Tube(Vector3.Lerp(from, to, a), Vector3.Lerp(from, to, b), 1.2f + 9 * a, 1.2f + 9 * b, 18);
            }
        }
        return solid.ToSurface();
    }
}
