using System.Globalization;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine;

/// <summary>The glyphs of a font file. HarfBuzz puts characters into glyphs, Skia knows their outlines.</summary>
sealed class FontFile : GlyphFace
{
    const float OutlineSize = 1024;

    /// <summary>What lines gain in width where a family has nothing heavy, as a share of the font size.</summary>
    const float Heavier = 0.045f;

    static readonly SKPaint pen = new() { Style = SKPaintStyle.StrokeAndFill, StrokeWidth = Heavier * OutlineSize, StrokeJoin = SKStrokeJoin.Miter };

    readonly Font shaper;
    readonly SKFont outlines;
    readonly Feature[] features;
    readonly int unitsPerSize;
    readonly Buffer buffer = new();
    readonly Dictionary<ushort, bool> outlined = [];

    FontFile(Blob blob, SKTypeface typeface, Feature[] features, int place = 0)
    {
        var face = new Face(blob, place);
        unitsPerSize = face.UnitsPerEm;
        shaper = new(face);
        shaper.SetScale(unitsPerSize, unitsPerSize);
        outlines = new(typeface, OutlineSize) { Hinting = SKFontHinting.None };
        this.features = features;

        var metrics = outlines.Metrics;
        capHeight = (metrics.CapHeight > 0 ? metrics.CapHeight : -metrics.Ascent * 0.75f) / OutlineSize;
    }

    public override float capHeight { get; }

    /// <summary>All lines are drawn wider than the file has them.</summary>
    public bool isHeavier { get; init; }

    /// <summary>Opens a file; null if it is no font.</summary>
    /// <param name="place">Of the font within a file that holds several.</param>
    /// <param name="isHeavier">See <see cref="isHeavier"/>.</param>
    public static FontFile? Open(string path, int place = 0, bool isHeavier = false)
    {
        // Big fonts stay on the disk; only what is looked at comes into memory.
        var typeface = SKTypeface.FromFile(path, place);
        return typeface == null ? null : new(Blob.FromFile(path), typeface, [], place) { isHeavier = isHeavier };
    }

    /// <summary>Takes a font that lies in memory for good.</summary>
    public static FontFile Read(nint start, int size, params string[] features) =>
        new(new(start, size, MemoryMode.ReadOnly), SKTypeface.FromData(SKData.Create(start, size)), [.. features.Select(f => new Feature(Tag.Parse(f), 1))]);

    /// <summary>Fonts of emoji hold pictures in place of outlines. One that can't be drawn here counts as missing, so that a box shows where it stood.</summary>
    public override bool Has(int character) => shaper.TryGetNominalGlyph(character, out var glyph) && (!IsPicture(character) || HasOutline((ushort)glyph));

    internal static bool IsPicture(int character) => Rune.IsValid(character) && Rune.GetUnicodeCategory(new(character)) == UnicodeCategory.OtherSymbol;

    bool HasOutline(ushort glyph)
    {
        if (!outlined.TryGetValue(glyph, out var has))
            outlined.Add(glyph, has = outlines.GetGlyphPath(glyph) is { IsEmpty: false });
        return has;
    }

    public override void Shape(string text, int start, int length, bool rightToLeft, List<ShapedGlyph> glyphs)
    {
        buffer.ClearContents();
        buffer.AddUtf16(text, start, length);       // the rest of the text decides how the ends join
        buffer.GuessSegmentProperties();
        buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        shaper.Shape(buffer, features);

        var places = buffer.GetGlyphPositionSpan();
        var infos = buffer.GetGlyphInfoSpan();
        for (var i = 0; i < infos.Length; i++)
            glyphs.Add(new((ushort)infos[i].Codepoint, (int)infos[i].Cluster, (float)places[i].XAdvance / unitsPerSize,
                (float)places[i].XOffset / unitsPerSize, (float)places[i].YOffset / unitsPerSize));
    }

    public override SKPath? Outline(ushort glyph)
    {
        var path = outlines.GetGlyphPath(glyph);
        if (path == null || path.IsEmpty)
            return null;
        if (isHeavier)
        {
            using var thin = path;
            path = pen.GetFillPath(thin);
        }
        path.Transform(SKMatrix.CreateScale(1 / OutlineSize, 1 / OutlineSize));
        return path;
    }
}
