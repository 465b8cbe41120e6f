using System.Numerics;

namespace ContentBuilder.Bodies.Places;

/// <summary>The machines of the health club, each as it stands around the boxer who trains on it: he is in the middle and looks to the right.</summary>
static class Machines
{
    const float Overhead = 27;

    static readonly Color _leather = Color.Hex("A2351F"), _black = Color.Hex("24302C");

    public static IEnumerable<(string name, Surface surface)> All()
    {
        yield return ("HeavyBag", Lit(HeavyBag()));
        yield return ("SpeedBall", Lit(SpeedBall()));
        yield return ("DoubleBag", Lit(DoubleBag()));
        yield return ("Medicine", Lit(Medicine()));
        yield return ("Treadmill", Lit(Treadmill()));
        yield return ("Ladder", Lit(Ladder()));
        yield return ("Ropes", Lit(Ropes()));
        yield return ("Barbell", Lit(Barbell()));
    }

    static Surface Lit(Solid solid)
    {
        var surface = solid.ToSurface();
        return new LightBake([new(new(6, 24, -14), Color.Hex("FFFFFF") * 1.7f, 44), new(new(-14, 22, 6), Color.Hex("FFFFFF") * 1.2f, 40)], Color.Hex("6E7A76"), surface).Paint(surface);
    }

    static Solid Spot() => new Solid().At(Vector3.Zero, 180);

    static Solid HeavyBag()
    {
        var solid = Spot().Paint(_leather, 0.6f).Tube(new(7.6f, 5, 0), new(7.6f, 15.5f, 0), 2, 2, 18, closed: true);
        solid.Paint(_black, 0.4f).Tube(new(7.6f, 12.6f, 0), new(7.6f, 13.4f, 0), 2.06f, 2.06f, 18).Tube(new(7.6f, 6.6f, 0), new(7.6f, 7.4f, 0), 2.06f, 2.06f, 18);
        foreach (var (x, z) in new[] { (1.4f, 0f), (-1.4f, 0f), (0f, 1.4f), (0f, -1.4f) })
            solid.Paint(Props.Chrome, 0.8f).Tube(new(7.6f + x, 15.4f, z), new(7.6f, 18.6f, 0), 0.1f, 0.1f, 5);
        return solid.Tube(new(7.6f, 18.6f, 0), new(7.6f, Overhead, 0), 0.16f, 0.16f, 6);
    }

    static Solid SpeedBall() => Post(Spot(), 11).Paint(Props.Wood, 0.4f, 2).Box(new(7.4f, 18.6f, 0), new(8, 0.7f, 6.4f))
        .Paint(Props.Chrome, 0.8f).Tube(new(6.2f, 18.3f, 0), new(6.2f, 17, 0), 0.2f, 0.2f, 6).Paint(_leather, 0.8f).Ball(new(6.2f, 15.6f, 0), new(1.1f, 1.6f, 1.1f), 14, 10);

    static Solid DoubleBag() => Spot().Paint(_black, 0.2f).Tube(new(7, 0, 0), new(7, 12, 0), 0.1f, 0.1f, 5).Tube(new(7, 15, 0), new(7, Overhead, 0), 0.1f, 0.1f, 5)
        .Paint(_leather, 0.8f).Ball(new(7, 13.6f, 0), new(1.5f, 1.6f, 1.5f), 14, 10).Paint(Props.Steel, 0.5f).Tube(new(7, 0, 0), new(7, 0.5f, 0), 1.6f, 1.4f, 12, closed: true);

    static Solid Medicine()
    {
        var solid = Post(Spot(), 8.4f);
        foreach (var (y, color, size) in new[] { (3f, "1F6E44", 1.9f), (8f, "D9A028", 1.7f), (12.8f, "A2351F", 1.6f) })
            solid.Paint(Props.Steel, 0.5f).Box(new(7.2f, y - size - 0.2f, 0), new(3.4f, 0.4f, 3.4f)).Paint(Color.Hex(color), 0.4f).Ball(new(7, y, 0), new(size, size, size), 16, 10);
        return solid;
    }

    static Solid Treadmill()
    {
        var solid = Spot().Paint(_black, 0.3f).Box(new(0, 0.25f, 0), new(15, 0.5f, 6)).Paint(Props.Steel, 0.5f);
        foreach (var z in new[] { -3.4f, 3.4f })
            solid.Box(new(0, 0.4f, z), new(16, 0.8f, 0.8f)).Tube(new(7.2f, 0.6f, z), new(8.6f, 11, z), 0.3f, 0.3f, 8).Tube(new(8.6f, 10.6f, z), new(4.6f, 9.8f, z), 0.28f, 0.28f, 8, closed: true);
        return solid.Paint(_black, 0.5f).Box(new(8.7f, 11.2f, 0), new(0.9f, 2, 7.4f)).Paint(Color.Hex("7FE0B0"), 1).Box(new(8.2f, 11.4f, 0), new(0.2f, 1.1f, 3.4f));
    }

    static Solid Ladder()
    {
        var solid = Spot().Paint(Props.Brass, 0.4f);
        foreach (var z in new[] { -3f, 3 })
            solid.Box(new(0, 0.12f, z), new(22, 0.2f, 0.35f));
        for (var x = -11f; x <= 11; x += 4.4f)
            solid.Box(new(x, 0.12f, 0), new(0.45f, 0.22f, 6));
        return solid;
    }

    static Solid Ropes()
    {
        var solid = Spot().Paint(Props.Steel, 0.5f).Box(new(12.4f, 1.6f, 0), new(1.4f, 3.2f, 2.6f)).Box(new(12.4f, 0.2f, 0), new(4, 0.4f, 4.6f)).Paint(_black, 0.2f, 4);
        foreach (var z in new[] { -1.6f, 1.6f })
            solid.Tube(new(12, 2, z / 3), new(3.4f, 10.4f, z), 0.34f, 0.34f, 8, parts: 10, sag: 3.4f, closed: true);
        return solid;
    }

    /// <summary>He lifts it over his head.</summary>
    static Solid Barbell()
    {
        var solid = Spot().Paint(Props.Chrome, 0.8f).Tube(new(-11, 20.4f, 0), new(11, 20.4f, 0), 0.22f, 0.22f, 8, closed: true);
        foreach (var side in new[] { -1, 1 })
            foreach (var (at, wide, radius, color) in new[] { (8f, 0.8f, 2.5f, "1F6E44"), (8.9f, 0.7f, 2.1f, "24302C") })
                solid.Paint(Color.Hex(color), 0.55f).Tube(new(side * at, 20.4f, 0), new(side * (at + wide), 20.4f, 0), radius, radius, 16, closed: true);
        return solid;
    }

    static Solid Post(Solid solid, float x) => solid.Paint(Props.Steel, 0.5f).Box(new(x, 9.6f, 0), new(0.9f, 19.2f, 0.9f)).Box(new(x, 0.25f, 0), new(5, 0.5f, 6));
}
