using System.Numerics;
using static System.MathF;

namespace ContentBuilder.Bodies.Places;

/// <summary>
/// The boxes that players open, by the names of their pictures: each a body and a lid, which turns around its hinge. They are about 6 wide and
/// look along z. Whatever holds things of one kind shows its sign; clothes come in bags.
/// </summary>
static class Boxes
{
    const float Wide = 6, High = 3.3f, Deep = 4.2f;

    static readonly Color _white = Color.Hex("F4F6EE");

    // Each is a few outlines, around a corner that sees all the others.
    static readonly Vector2[][] _jab = [[new(1.6f, 0), new(0.2f, 0.95f), new(0.2f, 0.35f), new(-1.6f, 0.35f), new(-1.6f, -0.35f), new(0.2f, -0.35f), new(0.2f, -0.95f)]];
    static readonly Vector2[][] _hook =
    [
        [new(1.6f, 0.4f), new(0.3f, 1.25f), new(0.3f, 0.75f), new(-1.3f, 0.75f), new(-1.3f, 0.05f), new(0.3f, 0.05f), new(0.3f, -0.45f)],
        Bar(-1.3f, -1.2f, -0.6f, 0.05f),
    ];
    static readonly Vector2[][] _upper = [[new(0, 1.1f), new(-1.15f, 0.05f), new(-0.45f, 0.05f), new(-0.45f, -1), new(0.45f, -1), new(0.45f, 0.05f), new(1.15f, 0.05f)]];
    static readonly Vector2[][] _shield = [[new(0, -1.15f), new(1.1f, -0.1f), new(1.1f, 1), new(-1.1f, 1), new(-1.1f, -0.1f)]];
    static readonly Vector2[][] _chip = [Bar(-1.1f, 0.7f, 1.1f, 1.1f), Bar(-1.1f, -1.1f, 1.1f, -0.7f), Bar(-1.1f, -0.7f, -0.7f, 0.7f), Bar(0.7f, -0.7f, 1.1f, 0.7f), Bar(-0.35f, -0.35f, 0.35f, 0.35f)];
    static readonly Vector2[][] _trunks = [[new(0, 0.1f), new(0.35f, -1), new(1.6f, -1), new(1.3f, 1), new(-1.3f, 1), new(-1.6f, -1), new(-0.35f, -1)]];
    static readonly Vector2[][] _boot = [[new(-0.8f, -1), new(1.2f, -1), new(1.2f, -0.4f), new(0.2f, 0), new(0.2f, 1.1f), new(-0.8f, 1.1f)]];
    static readonly Vector2[][] _ticket = [[new(-1.25f, 0), new(-1.6f, -0.85f), new(1.6f, -0.85f), new(1.25f, 0), new(1.6f, 0.85f), new(-1.6f, 0.85f)]];

    public static IEnumerable<(string name, Surface surface)> All() =>
    [
        .. Chest("box_wood", "A9794B", "8A5E36", "4A3018", 0.12f), .. Chest("box_iron", "8E9C95", "76847D", "3C4843", 0.55f), .. Chest("box_steel", "3A86E4", "2A6FC8", "C9D6E4", 0.6f),
        .. Chest("box_gold", "F2A71B", "E0920C", "8A1F2B", 0.9f), .. Chest("box_winner", "9262DE", "7A48CC", "F2C24A", 0.6f),
        .. Chest("box_jab", "D93A2B", "B92C1F", "5A120B", 0.3f, _jab), .. Chest("box_hook", "2A6FDB", "1F5BBA", "102F63", 0.3f, _hook),
        .. Chest("box_upper", "2E9E63", "22824F", "0F3F27", 0.3f, _upper),
        .. Chest("box_guard", "7E8E86", "6A7A72", "2C3732", 0.3f, _shield), .. Chest("box_chip", "9262DE", "7A48CC", "35205F", 0.3f, _chip),
        .. Chest("box_champion", "F2A71B", "E0920C", "35205F", 0.9f, _chip),
        .. Bag("box_shorts", "E8652B", "9E3D12", _trunks), .. Bag("box_boots", "39A7E8", "1468B0", _boot), .. Bag("box_ticket", "F2A71B", "A5650A", _ticket),
        ("Light", Light()),
    ];

    /// <summary>What shines out of an open one.</summary>
    static Surface Light()
    {
        const int Rings = 8;
        const float Long = 9;
        var solid = new Solid();
        for (var i = 0; i < Rings; i++)
        {
            var (a, b) = ((float)i / Rings, (i + 1f) / Rings);
            solid.Paint(Color.Hex("FFE3A0"), 0.8f * (1 - a) * (1 - a)).Tube(new(0, Long * a, 0), new(0, Long * b, 0), 2 + 2.6f * a, 2 + 2.6f * b, 24);
        }
        return solid.ToSurface();
    }

    static IEnumerable<(string, Surface)> Chest(string name, string color, string cover, string iron, float gloss, Vector2[][]? sign = null)
    {
        var (wood, band) = (Color.Hex(color), Color.Hex(iron));
        var body = new Solid().Paint(wood, gloss).Box(new(0, High / 2, 0), new(Wide, High, Deep)).Paint(Color.Hex("1A1510"), 0, 0, 0.3f).Box(new(0, High, 0), new(Wide - 0.5f, 0.04f, Deep - 0.5f));
        for (var board = 1; board < 4; board++)
            body.Paint(band, gloss).Box(new(0, High * board / 4, 0), new(Wide + 0.02f, 0.05f, Deep + 0.02f));
        var top = new Solid().Paint(Color.Hex(cover), gloss).Box(new(0, 0.5f, Deep / 2), new(Wide + 0.3f, 1, Deep + 0.3f)).Box(new(0, 1.15f, Deep / 2), new(Wide - 0.3f, 0.35f, Deep - 0.6f));
        foreach (var side in new[] { -1, 1 })
        {
            var x = side * (sign == null ? 1.85f : 2.55f);
            body.Paint(band, gloss + 0.1f).Box(new(x, High / 2, 0), new(0.6f, High + 0.05f, Deep + 0.24f));
            top.Paint(band, gloss + 0.1f).Box(new(x, 0.5f, Deep / 2), new(0.6f, 1.06f, Deep + 0.5f)).Box(new(x, 1.2f, Deep / 2), new(0.6f, 0.4f, Deep - 0.45f));
        }
        if (sign == null)
            top.Paint(Color.Hex("F0D9A0"), 0.9f).Box(new(0, 0.1f, Deep + 0.25f), new(0.95f, 1.5f, 0.35f)).Paint(Color.Hex("20180C"), 0).Box(new(0, -0.1f, Deep + 0.44f), new(0.2f, 0.5f, 0.04f));
        else
            Print(body.At(new(0, High / 2, 0)).Raise(Deep / 2 + 0.06f), sign);
        return [($"Body/{name}", body.ToSurface()), ($"Lid/{name}", top.ToSurface())];
    }

    /// <summary>Its lid is the edge with the handles.</summary>
    static IEnumerable<(string, Surface)> Bag(string name, string color, string dark, Vector2[][] sign)
    {
        var body = new Solid().Paint(Color.Hex(color), 0.2f, 4).Box(new(0, High / 2 + 0.3f, 0), new(Wide - 0.6f, High + 0.6f, 3))
            .Paint(Color.Hex("1A1510"), 0, 0, 0.3f).Box(new(0, High + 0.6f, 0), new(Wide - 1, 0.04f, 2.6f));
        Print(body.At(new(0, High / 2 + 0.2f, 0)).Raise(1.56f), sign);
        var top = new Solid().Paint(Color.Hex(dark), 0.25f).Box(new(0, 0.75f, Deep / 2), new(Wide - 0.4f, 0.35f, 3.2f));
        const int Steps = 8;
        foreach (var z in new[] { -1.1f, 1.1f })
            for (var i = 0; i < Steps; i++)
            {
                Vector3 P(int step) => new(1.5f * Cos(PI * step / Steps), 0.8f + 1.7f * Sin(PI * step / Steps), Deep / 2 + z);
                top.Tube(P(i), P(i + 1), 0.16f, 0.16f, 8);
            }
        return [($"Body/{name}", body.ToSurface()), ($"Lid/{name}", top.ToSurface())];
    }

    static void Print(Solid body, Vector2[][] sign)
    {
        body.Paint(_white, 0.2f);
        foreach (var outline in sign)
            body.Card(outline);
    }

    static Vector2[] Bar(float left, float low, float right, float high) => [new(left, low), new(right, low), new(right, high), new(left, high)];
}
