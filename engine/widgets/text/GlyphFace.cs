using SkiaSharp;

namespace Engine;

/// <summary>One set of glyphs: a font file, or the letters that are drawn by code. All its measures are shares of the font size.</summary>
abstract class GlyphFace
{
    /// <summary>From the baseline to the top of a capital.</summary>
    public abstract float capHeight { get; }

    public abstract bool Has(int character);

    /// <summary>Appends the glyphs of a part of a text, in the order in which they stand on the line.</summary>
    public abstract void Shape(string text, int start, int length, bool rightToLeft, List<ShapedGlyph> glyphs);

    /// <summary>The outline of a glyph, y down from the baseline; null where there is nothing to see.</summary>
    public abstract SKPath? Outline(ushort glyph);
}

/// <summary>A glyph with its way to the next one. Several characters can share a glyph: it names the first.</summary>
readonly record struct ShapedGlyph(ushort id, int character, float advance, float right, float up);
