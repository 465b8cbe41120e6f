namespace Engine;

public enum TextureWrap { Clamp, Repeat }
public enum TextureFilter { Point, Bilinear }

/// <summary>
/// A picture that can be drawn. Its colours are multiplied by their alpha, so that edges stay clean when it is scaled;
/// (0, 0) is its lower left corner.
/// </summary>
public partial class Texture
{
    /// <summary>Takes four bytes for each pixel (red, green, blue, alpha; colours multiplied by alpha), rows from the top.</summary>
    public Texture(int width, int height, byte[]? pixels = null, string name = "")
    {
        this.width = width;
        this.height = height;
        this.name = name;
    }

    public string name { get; set; }
    public int width { get; protected set; }
    public int height { get; protected set; }
    public TextureWrap wrap { get; set; }
    public TextureFilter filter { get; set; } = TextureFilter.Bilinear;

    /// <summary>One white pixel.</summary>
    public static Texture white { get; } = new(1, 1, [255, 255, 255, 255], "white");

    /// <summary>Reads a PNG or JPEG file; null if it is neither.</summary>
    public static Texture? Decode(byte[] file, string name = "") => throw new NotImplementedException();

    /// <summary>Takes a picture of what a target shows now. Waits for the graphics processor: call it at the frame's end.</summary>
    public static Texture Read(RenderTarget target) => throw new NotImplementedException();

    public byte[] EncodePng() => throw new NotImplementedException();

    /// <summary>Replaces a part, given in pixels from the top left.</summary>
    public void Update(int left, int top, int width, int height, ReadOnlySpan<byte> pixels) => throw new NotImplementedException();
}
