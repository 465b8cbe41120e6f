using System.Numerics;

namespace Engine;

/// <summary>A shaped text on its lines: where each glyph and each character stands, from the top left of the text, y down.</summary>
sealed class TextPlacement
{
    readonly List<Place> places = [];
    readonly List<PlacedGlyph> glyphs = [];

    /// <summary>A character on its line.</summary>
    /// <param name="left">Before alignment, which the colours of a gradient follow; <paramref name="shift"/> is the way from there.</param>
    public readonly record struct Place(int character, float left, float right, float shift, int line);

    /// <param name="pen">On the baseline.</param>
    /// <param name="place">Number of the character among <see cref="characters"/>.</param>
    public readonly record struct PlacedGlyph(ShapedText.Glyph glyph, Vector2 pen, int place);

    public IReadOnlyList<Place> characters => places;
    public IReadOnlyList<PlacedGlyph> placedGlyphs => glyphs;

    /// <summary>Width of the widest line in whole units, and height of all lines.</summary>
    public Vector2 size { get; private set; }

    public void Set(ShapedText text, in TextFrame frame, Alignment alignment, List<TextLine> lines)
    {
        places.Clear();
        glyphs.Clear();
        var widest = 0f;
        foreach (var line in lines)
            widest = Math.Max(widest, line.width);
        size = new(MathF.Ceiling(widest - 0.001f), lines.Count * frame.lineHeight);

        var room = frame.width < TextFrame.Endless ? frame.width : size.X;
        for (var i = 0; i < lines.Count; i++)
            SetLine(text, frame, lines[i], i, alignment, room);
    }

    void SetLine(ShapedText text, in TextFrame frame, TextLine line, int number, Alignment alignment, float room)
    {
        var order = line.end - line.start <= 256 ? stackalloc int[line.end - line.start] : new int[line.end - line.start];
        TextDirection.Order(text.directions[line.start..line.end], order);

        var spare = Math.Max(0, room - line.width);
        var shift = alignment switch { Alignment.Right => spare, Alignment.Center => spare / 2, _ => 0 };
        var wider = alignment == Alignment.Justified && !line.endsParagraph ? spare / Math.Max(1, Spaces(text, line)) : 0;
        var baseline = (number + 0.5f) * frame.lineHeight + text.lineCentre * frame.fontSize;

        var pen = 0f;
        foreach (var offset in order)
        {
            var character = line.start + offset;
            var advance = TextFlow.Advance(text, frame, character);
            var left = pen;
            foreach (var glyph in text.GlyphsOf(character))
            {
                glyphs.Add(new(glyph, new(pen + shift + glyph.right * frame.fontSize, baseline - glyph.up * frame.fontSize), places.Count));
                pen += glyph.advance * frame.fontSize;
            }
            pen = left + advance + (TextFlow.IsSpace(text.plain[character]) ? wider : 0);
            places.Add(new(character, left, pen, shift, number));
        }
    }

    static int Spaces(ShapedText text, TextLine line)
    {
        var count = 0;
        for (var i = line.start; i < line.end; i++)
            if (TextFlow.IsSpace(text.plain[i]))
                count++;
        return count;
    }
}
