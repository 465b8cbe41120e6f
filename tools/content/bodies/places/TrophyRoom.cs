using System.Numerics;

namespace ContentBuilder.Bodies.Places;

/// <summary>A dark wall with a lit niche for each trophy, and pillars before them.</summary>
sealed class TrophyRoom : Place
{
    /// <summary>Where the pillars stand: this far apart, and this far from the wall.</summary>
    const float Apart = 8, FromWall = 12;

    /// <summary>Of the pillars. The trophies of the scene stand so high.</summary>
    const float Pillar = 7;

    static IEnumerable<float> Places => Enumerable.Range(0, 6).Select(place => (place - 2.5f) * Apart);

    protected override Color Air => Color.Hex("7A837D");
    protected override IReadOnlyList<PaintedLamp> Lamps => [.. Places.Select(x => Lamp(x, 17, 8, "FFE3AE", 1.6f, 20)), .. Places.Select(x => Lamp(x, 15, 24, "FFF0D8", 1.5f, 26))];

    protected override void Furnish()
    {
        Floor("1C2B26", 0.7f, 3);
        WallStripe(0, Height, "2F463D", 0.2f, 0);
        foreach (var x in Places)
        {
            Stand(things, x, FromWall).Paint(Color.Hex("8FA79B"), 0.5f).Box(new(0, Pillar / 2, 0), new(5.4f, Pillar, 4.6f))
                .Paint(Props.Brass, 0.8f).Box(new(0, Pillar - 0.2f, 0), new(5.8f, 0.4f, 5)).Box(new(0, 0.3f, 0), new(6, 0.6f, 5.2f));
            Stand(room, x, 0.4f).Paint(Color.Hex("4E7363"), 0.2f, 4).Sheet(new(-3.7f, 6, 0), new(7.4f, 0, 0), new(0, 10.6f, 0), 6, 10);
            Stand(things, x, 0.5f).Paint(Props.Brass, 0.7f).Box(new(-3.8f, 11.3f, 0.2f), new(0.3f, 11, 0.5f))
                .Box(new(3.8f, 11.3f, 0.2f), new(0.3f, 11, 0.5f)).Box(new(0, 16.8f, 0.2f), new(7.9f, 0.3f, 0.5f));
            Stand(glow, x, 1.2f).Paint(Color.Hex("FFE3AE"), 1, 0, 0.95f).Box(new(0, 16.4f, 0.2f), new(5, 0.3f, 0.4f));
        }
    }
}
