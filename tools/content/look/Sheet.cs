using System.Numerics;
using SkiaSharp;

namespace ContentBuilder.Look;

/// <summary>One small picture on its way into an atlas, and how it is painted there.</summary>
/// <param name="Size">In units.</param>
/// <param name="Border">Left, bottom, right and top edge that keeps its size; zero for a picture that stretches as a whole.</param>
/// <param name="Paint">Draws on a canvas whose units are those of the picture, from its top left, y down.</param>
sealed record Picture(string Name, SKSizeI Size, Vector4 Border, Action<SKCanvas> Paint);

/// <summary>Packs small pictures into one texture. They are drawn finer than the screen needs, so that they stay sharp.</summary>
static class Sheet
{
    /// <summary>Free pixels round a picture, so that its neighbours never shine in when it is drawn small.</summary>
    const int Gap = 8;
    const int Width = 2048;

    /// <param name="density">Pixels of the texture for each unit.</param>
    public static (Texture texture, List<AtlasEntry> entries) Pack(IEnumerable<Picture> pictures, int density)
    {
        // Highest first: rows waste the least room so.
        var placed = new List<(Picture picture, int left, int top)>();
        int left = Gap, top = Gap, row = 0;
        foreach (var picture in pictures.OrderByDescending(p => p.Size.Height).ThenBy(p => p.Name, StringComparer.Ordinal))
        {
            var (width, height) = (picture.Size.Width * density, picture.Size.Height * density);
            if (left + width + Gap > Width)
                (left, top, row) = (Gap, top + row + Gap, 0);
            placed.Add((picture, left, top));
            left += width + Gap;
            row = Math.Max(row, height);
        }

        var sheetHeight = (top + row + Gap + 63) / 64 * 64;
        using var bitmap = new SKBitmap(new(Width, sheetHeight, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        foreach (var (picture, x, y) in placed)
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.Scale(density);
            canvas.ClipRect(new(0, 0, picture.Size.Width, picture.Size.Height));
            picture.Paint(canvas);
            canvas.Restore();
        }
        canvas.Flush();

        var pixels = bitmap.GetPixelSpan().ToArray();
        foreach (var (picture, x, y) in placed)
            SpreadEdges(pixels, x, y, picture.Size.Width * density, picture.Size.Height * density);
        var texture = new Texture(Width, sheetHeight, pixels) { filter = TextureFilter.Smooth };
        return (texture, [.. placed.Select(p => new AtlasEntry(p.picture.Name, p.picture.Size.Width, p.picture.Size.Height, p.picture.Border, new(
            (float)p.left / Width, 1 - (float)(p.top + p.picture.Size.Height * density) / sheetHeight,
            (float)(p.left + p.picture.Size.Width * density) / Width, 1 - (float)p.top / sheetHeight)))]);
    }

    /// <summary>Repeats the outermost pixels in the gap, or straight edges would fade where they are stretched.</summary>
    static void SpreadEdges(byte[] pixels, int left, int top, int width, int height)
    {
        static int At(int x, int y) => (y * Width + x) * 4;

        for (var step = 1; step <= Gap / 2; step++)
        {
            for (var y = top; y < top + height; y++)
            {
                pixels.AsSpan(At(left, y), 4).CopyTo(pixels.AsSpan(At(left - step, y)));
                pixels.AsSpan(At(left + width - 1, y), 4).CopyTo(pixels.AsSpan(At(left + width - 1 + step, y)));
            }
        }
        for (var step = 1; step <= Gap / 2; step++)
        {
            var whole = (width + Gap) * 4;
            pixels.AsSpan(At(left - Gap / 2, top), whole).CopyTo(pixels.AsSpan(At(left - Gap / 2, top - step)));
            pixels.AsSpan(At(left - Gap / 2, top + height - 1), whole).CopyTo(pixels.AsSpan(At(left - Gap / 2, top + height - 1 + step)));
        }
    }
}
