using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A glyph as it lies on a page: at its size in pixels, leaning or not, and moved by quarters of a pixel.</summary>
readonly record struct GlyphKey(GlyphFace face, ushort glyph, float pixels, bool leans, byte quarter);

/// <summary>Where a glyph lies on its page, and its edges in pixels from the pen, y up.</summary>
readonly record struct GlyphPicture(Vector2 bottomLeft, Vector2 topRight, Vector2 textureBottomLeft, Vector2 textureTopRight)
{
    public bool isEmpty => topRight == bottomLeft;
}

/// <summary>
/// Pictures of glyphs, drawn when a label first needs them. A label's glyphs all lie on one page, so that it is drawn in
/// one go. Only the newest pages take more; an older one lives as long as labels show it.
/// </summary>
sealed class GlyphPage
{
    const int Side = 1024, Pages = 4, Margin = 1;

    static readonly List<GlyphPage> pages = [];

    readonly Dictionary<GlyphKey, GlyphPicture> pictures = [];
    int shelfLeft = 4, shelfBottom, shelfHeight = 4;

    GlyphPage()
    {
        // A white corner for lines under and through a text.
        texture = new(Side, Side, null, "glyphs");
        texture.Update(0, 0, 4, 4, Enumerable.Repeat((byte)255, 64).ToArray());
    }

    public Texture texture { get; }

    /// <summary>A point of the page that is white.</summary>
    public static Vector2 white => new(2f / Side, 1 - 2f / Side);

    /// <summary>The page that has all these glyphs or has room for them.</summary>
    public static GlyphPage For(List<GlyphKey> glyphs, GlyphPage? present)
    {
        if (present?.Take(glyphs) == true)
            return present;
        foreach (var page in pages)
            if (page != present && page.Take(glyphs))
                return page;

        if (pages.Count == Pages)
            pages.RemoveAt(0);
        var fresh = new GlyphPage();
        pages.Add(fresh);
        fresh.Take(glyphs);
        return fresh;
    }

    /// <summary>Where a glyph lies; empty if it has no picture or even a fresh page lacked the room.</summary>
    public GlyphPicture this[GlyphKey key] => pictures.GetValueOrDefault(key);

    bool Take(List<GlyphKey> glyphs)
    {
        foreach (var key in glyphs)
            if (!pictures.ContainsKey(key) && !Draw(key))
                return false;
        return true;
    }

    bool Draw(GlyphKey key)
    {
        using var outline = key.face.Outline(key.glyph);
        if (outline == null)
        {
            pictures.Add(key, default);
            return true;
        }

        // Leaning letters turn about the middle of a capital, so they stay where upright ones stand.
        var lean = key.leans ? -GlyphLean.Share : 0;
        outline.Transform(new(key.pixels, lean * key.pixels, key.quarter / 4f + lean * key.face.capHeight / 2 * key.pixels, 0, key.pixels, 0, 0, 0, 1));
        var edges = SKRectI.Ceiling(outline.TightBounds, outwards: true);
        edges.Inflate(Margin, Margin);
        if (!Reserve(edges.Width, edges.Height, out var left, out var top))
            return false;

        if (Backend.graphics.isDrawing)
            texture.Update(left, top, edges.Width, edges.Height, Paint(outline, edges));
        pictures.Add(key, new(
            new(edges.Left, -edges.Bottom), new(edges.Right, -edges.Top),
            new((float)left / Side, 1 - (float)(top + edges.Height) / Side), new((float)(left + edges.Width) / Side, 1 - (float)top / Side)));
        return true;
    }

    static byte[] Paint(SKPath outline, SKRectI edges)
    {
        using var bitmap = new SKBitmap(new(edges.Width, edges.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(-edges.Left, -edges.Top);
        canvas.DrawPath(outline, paint);
        canvas.Flush();
        return bitmap.GetPixelSpan().ToArray();
    }

    /// <summary>Glyphs stand side by side on shelves; a full shelf is followed by the next.</summary>
    bool Reserve(int width, int height, out int left, out int top)
    {
        if (shelfLeft + width > Side)
            (shelfLeft, shelfBottom, shelfHeight) = (0, shelfBottom + shelfHeight, 0);
        (left, top) = (shelfLeft, shelfBottom);
        if (width > Side || shelfBottom + height > Side)
            return false;

        shelfLeft += width;
        shelfHeight = Math.Max(shelfHeight, height);
        return true;
    }
}

static class GlyphLean
{
    /// <summary>A leaning letter moves to the right by this share of its height.</summary>
    public const float Share = 0.2f;
}
