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
    /// <summary>No picture that a screen shows is larger, and one from outside could ask for all memory.</summary>
    public const int MostPixels = 4096 * 4096;

    const int HeadOfPacked = 15;
    static ReadOnlySpan<byte> plainMark => "RGBA"u8;

    byte[]? file;
    byte[]? pixels;

    // As the graphics memory wants it: rows from below, smaller copies behind them.
    ReadOnlyMemory<byte> ready;
    int readyCopies;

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

    /// <summary>Reads a PNG or JPEG file; null if it is none, or too large. A file is unpacked when it is first drawn.</summary>
    public static Texture? Decode(byte[] file, string name = "")
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        return codec == null || (long)codec.Info.Width * codec.Info.Height > MostPixels ? null : new(codec.Info.Width, codec.Info.Height, null, name) { file = file };
    }

    /// <summary>A built picture. A broken one is named in the log and shows nothing.</summary>
    public static Texture Read(AssetFile file)
    {
        if ((file.bytes.Span.StartsWith(plainMark) ? Unpack(file.bytes, file.name) : Decode(file.bytes.ToArray(), file.name)) is { } texture)
            return texture;
        Log.Warning($"The picture '{file.path}' is broken");
        return new(1, 1, null, file.name);
    }

    /// <summary>The bytes of a built picture: what the graphics memory takes as it stands, so that loading it costs no time.</summary>
    public byte[] Pack()
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(plainMark);
        writer.Write(width);
        writer.Write(height);
        writer.Write((byte)wrap);
        writer.Write((byte)filter);
        var (rows, copies) = TakeRows();
        writer.Write((byte)copies);
        writer.Write(rows.Span);
        return bytes.ToArray();
    }

    static Texture? Unpack(ReadOnlyMemory<byte> packed, string name)
    {
        if (packed.Length < HeadOfPacked)
            return null;
        var head = packed.Span;
        var (width, height, copies) = (BitConverter.ToInt32(head[4..]), BitConverter.ToInt32(head[8..]), (int)head[14]);
        return width > 0 && height > 0 && packed.Length == HeadOfPacked + SmallerCopies.BytesOf(width, height, copies)
            ? new(width, height, null, name)
            {
                wrap = (TextureWrap)head[12],
                filter = (TextureFilter)head[13],
                ready = packed[HeadOfPacked..],
                readyCopies = copies,
            }
            : null;
    }

    /// <summary>Takes a picture of what a target shows now. Waits for the graphics processor: call it at the frame's end.</summary>
    public static Texture Read(RenderTarget target) =>
        new(target.width, target.height, Backend.graphics.ReadPixels(target), target.name);

    public byte[] EncodePng()
    {
        var rows = memory == null ? TakePixels() : Backend.graphics.ReadPixels(this);
        return Encode(width, height, rows);
    }

    /// <summary>Makes a file of pixels as <see cref="IGraphics.ReadPixels"/> answers them: a PNG, or a much smaller JPEG that loses the finest lines.</summary>
    public static unsafe byte[] Encode(int width, int height, byte[] pixels, bool isSmall = false)
    {
        fixed (byte* first = pixels)
        {
            using var map = new SKPixmap(new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)first);
            using var file = (isSmall ? map.Encode(SKEncodedImageFormat.Jpeg, 85) : map.Encode(SKEncodedImageFormat.Png, 100))
                ?? throw new InvalidOperationException($"A picture of {width} × {height} pixels can't be written");
            return file.ToArray();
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

    /// <summary>
    /// The pixels on their way to the graphics memory: rows from below, then the same at smaller sizes. The texture keeps them only
    /// while they are not there.
    /// </summary>
    internal (ReadOnlyMemory<byte> rows, int copies) TakeRows(bool forget = false)
    {
        var (rows, copies) = (ready, readyCopies);
        if (pixels != null || ready.IsEmpty)
        {
            var turned = pixels == null && file == null ? new byte[width * height * 4] : UpsideDown(TakePixels(), width, height);
            copies = 1;
            rows = filter == TextureFilter.Smooth ? SmallerCopies.Append(turned, width, height, out copies) : turned;
        }
        if (forget)
            (pixels, ready) = (null, default);
        return (rows, copies);
    }

    byte[] TakePixels() =>
        pixels ?? (ready.IsEmpty ? Unpack() : UpsideDown(ready.Span[..(width * height * 4)], width, height)) ?? new byte[width * height * 4];

    internal static byte[] UpsideDown(ReadOnlySpan<byte> pixels, int width, int height)
    {
        var turned = GC.AllocateUninitializedArray<byte>(pixels.Length);
        for (var row = 0; row < height; row++)
            pixels.Slice(row * width * 4, width * 4).CopyTo(turned.AsSpan((height - 1 - row) * width * 4));
        return turned;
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
