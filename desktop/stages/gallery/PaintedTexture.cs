using Engine;

namespace Desktop;

/// <summary>Paints a test card for the texture beside it: rings of colour, and a round mask.</summary>
public sealed class PaintedTexture : SceneComponent
{
    const int Width = 96, Height = 64;

    static readonly Texture card = Paint((x, y) => ((int)(Math.Sqrt((x - 48) * (x - 48) + (y - 32) * (y - 32)) / 8) % 3) switch
    {
        0 => Color.Hex("2A6FDB"),
        1 => Color.Hex("E7ECE4"),
        _ => Color.Hex("D93A2B"),
    });

    static readonly Texture disc = Paint((x, y) => Math.Pow((x - 48) / 48.0, 2) + Math.Pow((y - 32) / 32.0, 2) < 1 ? Color.white : Color.clear);

    protected override void Created()
    {
        var picture = sceneObject.Get<UITexture>()!;
        picture.mainTexture = card;
        if (picture is MaskedTexture masked)
            masked.mask = disc;
    }

    static Texture Paint(Func<int, int, Color> colorAt)
    {
        var pixels = new byte[Width * Height * 4];
        for (var i = 0; i < Width * Height; i++)
            BitConverter.TryWriteBytes(pixels.AsSpan(i * 4), Geometry.Pack(colorAt(i % Width, i / Width)));
        return new(Width, Height, pixels, "test card");
    }
}
