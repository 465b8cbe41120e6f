using SkiaSharp;

namespace Engine;

public enum TextureWrap { Clamp, Repeat }

/// <summary>How a texture is read between its pixels. Smooth also keeps smaller copies of it, for pictures that are drawn small.</summary>
public enum TextureFilter { Point, Bilinear, Smooth }

/// <summary>
/// A picture that can be drawn. Its colours are multiplied by their alpha, so that edges stay clean when it is scaled;
/// (0, 0) is its lower left corner.
/// </summary>
public class Texture : IAsset<Texture>
{
    static ReadOnlySpan<byte> plainMark => "RGBA"u8;

    byte[]? file;
    byte[]? pixels;

    /// <summary>Takes four bytes for each pixel (red, green, blue, alpha; colours multiplied by alpha), rows from the top.</summary>
    public Texture(int width, int height, byte[]? pixels = null, string name = "")
    {
        if (width < 1 || height < 1 || pixels != null && pixels.Length != width * height * 4)
            throw new ArgumentException($"A texture of {width} × {height} pixels can't be made of {pixels?.Length ?? 0} bytes");

        this.width = width;
        this.height = height;
        this.pixels = pixels;
        this.name = name;
    }

    public string name { get; set; }
    public int width { get; protected set; }
    public int height { get; protected set; }
    public TextureWrap wrap { get; set; }
    public TextureFilter filter { get; set; } = TextureFilter.Bilinear;

    /// <summary>One white pixel.</summary>
    public static Texture white { get; } = new(1, 1, [255, 255, 255, 255], "white");

    internal GraphicsMemory? memory { get; set; }

    /// <summary>Parts that changed since the texture went to the graphics memory.</summary>
    internal List<Patch> patches { get; } = [];

    /// <summary>Reads a PNG or JPEG file or what <see cref="Pack"/> made; null if it is none. A file is unpacked when it is first drawn.</summary>
    public static Texture? Decode(byte[] file, string name = "")
    {
        if (file.Length > 14 && file.AsSpan().StartsWith(plainMark))
            return Unpack(file, name);

        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        return codec == null ? null : new(codec.Info.Width, codec.Info.Height, null, name) { file = file };
    }

    /// <summary>A built picture. A broken one is named in the log and shows nothing.</summary>
    public static Texture Read(AssetFile file)
    {
        if (Decode(file.bytes.ToArray(), file.name) is { } texture)
            return texture;
        Log.Warning($"The picture '{file.path}' is broken");
        return new(1, 1, null, file.name);
    }

    /// <summary>The bytes of a built picture: its pixels as they are, so that loading it costs no time.</summary>
    public byte[] Pack()
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(plainMark);
        writer.Write(width);
        writer.Write(height);
        writer.Write((byte)wrap);
        writer.Write((byte)filter);
        writer.Write(TakePixels());
        return bytes.ToArray();
    }

    static Texture? Unpack(byte[] packed, string name)
    {
        using var reader = new BinaryReader(new MemoryStream(packed));
        reader.ReadInt32();
        var (width, height) = (reader.ReadInt32(), reader.ReadInt32());
        var (wrap, filter) = ((TextureWrap)reader.ReadByte(), (TextureFilter)reader.ReadByte());
        var pixels = reader.ReadBytes(width * height * 4);
        return pixels.Length == width * height * 4 ? new(width, height, pixels, name) { wrap = wrap, filter = filter } : null;
    }

    /// <summary>Takes a picture of what a target shows now. Waits for the graphics processor: call it at the frame's end.</summary>
    public static Texture Read(RenderTarget target) =>
        new(target.width, target.height, Backend.graphics.ReadPixels(target), target.name);

    public byte[] EncodePng()
    {
        var rows = memory == null ? TakePixels() : Backend.graphics.ReadPixels(this);
        return EncodePng(width, height, rows);
    }

    /// <summary>Makes a PNG file of pixels as <see cref="IGraphics.ReadPixels"/> answers them.</summary>
    public static unsafe byte[] EncodePng(int width, int height, byte[] pixels)
    {
        fixed (byte* first = pixels)
        {
            using var map = new SKPixmap(new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)first);
            using var png = map.Encode(SKEncodedImageFormat.Png, 100) ?? throw new InvalidOperationException($"A picture of {width} × {height} pixels can't be written");
            return png.ToArray();
        }
    }

    /// <summary>Replaces a part, given in pixels from the top left.</summary>
    public void Update(int left, int top, int width, int height, ReadOnlySpan<byte> pixels)
    {
        if (left < 0 || top < 0 || left + width > this.width || top + height > this.height || pixels.Length != width * height * 4)
            throw new ArgumentException($"{width} × {height} pixels at {left}, {top} are no part of a texture of {this.width} × {this.height}");

        if (memory != null)
        {
            patches.Add(new(left, top, width, height, pixels.ToArray()));
            return;
        }

        this.pixels ??= TakePixels();
        for (var row = 0; row < height; row++)
            pixels.Slice(row * width * 4, width * 4).CopyTo(this.pixels.AsSpan(((top + row) * this.width + left) * 4));
    }

    /// <summary>The pixels on their way to the graphics memory. The texture keeps them only while they are not there.</summary>
    internal byte[] TakePixels(bool forget = false)
    {
        var rows = pixels ?? Unpack() ?? new byte[width * height * 4];
        if (forget)
            pixels = null;
        return rows;
    }

    unsafe byte[]? Unpack()
    {
        if (file == null)
            return null;

        var rows = new byte[width * height * 4];
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        fixed (byte* first = rows)
        {
            var answer = codec.GetPixels(new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)first);
            if (answer is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
                Log.Warning($"The picture '{name}' is damaged: {answer}");
        }
        return rows;
    }

    internal readonly record struct Patch(int left, int top, int width, int height, byte[] pixels);
}
