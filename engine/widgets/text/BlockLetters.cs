/*
 * Turns a table of pen strokes into the glyphs of a display face. The table is parsed once into
 * widths and centre lines, which Shape and Outline share and leave unchanged. Shape measures a
 * text and names each glyph by its upper-case character; Outline takes that id back and thickens
 * the lines into a filled shape. Both divide by Height, so results are shares of the font size.
 */
using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The heavy capitals of titles, scores and calls, drawn by code. The font size is the height of a capital. Each glyph is a
/// width and centre lines on a grid of four columns and eight rows, drawn with one thick pen.
/// </summary>
sealed class BlockLetters : GlyphFace
{
    /// <summary>
    /// Height adds one Pen to the eight rows because square caps reach half a pen past both ends:
    /// (8 + 2.2) * 0.975 = 9.945.
    /// </summary>
    const float Column = 1.12f, Row = 0.975f, Pen = 2.2f, Gap = 1.1f, Blank = 2.7f, Height = (8 + Pen) * Row, DigitWidth = 4;

    /// <summary>
    /// One glyph per line: character, width, path. A blank line or a repeated character would make
    /// the parsing throw. Dots are strokes of 0.01, which the square caps widen into blocks.
    /// </summary>
    const string Glyphs = """
        A 4 M0 8V1L1 0H3L4 1V8M0 5H4
        B 4 M0 0H3L4 1V3L3 4H0M3 4L4 5V7L3 8H0V0
        C 4 M4 2V1L3 0H1L0 1V7L1 8H3L4 7V6
        D 4 M0 0H3L4 1V7L3 8H0Z
        E 3.6 M3.6 0H0V8H3.6M0 4H3
        F 3.6 M3.6 0H0V8M0 4H3
        G 4 M4 1.5V1L3 0H1L0 1V7L1 8H3L4 7V4.9H3
        H 4 M0 0V8M4 0V8M0 4H4
        I 0 M0 0V8
        J 3.6 M3.6 0V7L2.6 8H1L0 7V6
        K 4 M0 0V8M4 0V1.4L1.4 4L4 6.6V8M0 4H1.4
        L 3.4 M0 0V8H3.4
        M 5.6 M0 8V0H.5L2.8 3.6L5.1 0H5.6V8
        N 4.2 M0 8V0H.4L3.8 8H4.2V0
        O 4 M1 0H3L4 1V7L3 8H1L0 7V1Z
        P 4 M0 8V0H3L4 1V3.7L3 4.7H0
        Q 4 M1 0H3L4 1V7L3 8H1L0 7V1ZM2.8 6.2L4.2 8
        R 4 M0 8V0H3L4 1V3.5L3 4.5H0M1.6 4.5H2.6L4 6.2V8
        S 4 M4 1.5V1L3 0H1L0 1V3L1 4H3L4 5V7L3 8H1L0 7V6.5
        T 4 M0 0H4M2 0V8
        U 4 M0 0V7L1 8H3L4 7V0
        V 4 M0 0V1L1.75 8H2.25L4 1V0
        W 5.6 M0 0V8H.5L2.8 4.2L5.1 8H5.6V0
        X 4 M0 0V1.6L4 6.4V8M4 0V1.6L0 6.4V8
        Y 4 M0 0V2.4L2 4.7L4 2.4V0M2 4.7V8
        Z 4 M0 0H4V1.4L0 6.6V8H4
        0 4 M1 0H3L4 1V7L3 8H1L0 7V1Z
        1 1.5 M0 0H1.5V8
        2 4 M0 1.5V1L1 0H3L4 1V2.9L0 6.8V8H4
        3 4 M0 1.5V1L1 0H3L4 1V3L3 4H1.8M3 4L4 5V7L3 8H1L0 7V6.5
        4 4 M0 0V5H4M4 0V8
        5 4 M4 0H0V3.7H3L4 4.7V7L3 8H1L0 7V6.5
        6 4 M4 1.5V1L3 0H1L0 1V7L1 8H3L4 7V4.7L3 3.7H0
        7 4 M0 0H4V1.4L1.8 5.4V8
        8 4 M1 0H3L4 1V3L3 4H1L0 3V1ZM1 4L0 5V7L1 8H3L4 7V5L3 4
        9 4 M0 6.5V7L1 8H3L4 7V1L3 0H1L0 1V3.3L1 4.3H4
        . 0 M0 8V8.01
        , 0 M.1 8L-.55 9.7
        : 0 M0 2V2.01M0 6V6.01
        - 1.8 M0 4H1.8
        + 3 M0 4H3M1.5 2.5V5.5
        / 3 M0 8L3 0
        % 5.4 M.2 .4V1.6M5.2 6.4V7.6M.6 8L4.8 0
        ! 0 M0 0V4.6M0 8V8.01
        ? 4 M0 2V1L1 0H3L4 1V3L2 4.6V5M2 8V8.01
        ' 0 M0 0V1.2
        × 3.2 M0 2.4L3.2 5.6M3.2 2.4L0 5.6
        & 4.4 M4.4 8L.8 2.4V1L1.8 0H2.4L3.4 1V2.2L0 5V7L1 8H2.6L4.4 5.6
        # 4 M1 0V8M3 0V8M0 2.7H4M0 5.3H4
        """;

    /// <summary>
    /// The search for the second space starts at 2, behind the one that follows the character; the
    /// path itself contains spaces.
    /// </summary>
    static readonly Dictionary<char, (float width, SKPath lines)> glyphs = Glyphs.Split('\n').ToDictionary(
        line => line[0],
        line => (float.Parse(line.Split(' ')[1], CultureInfo.InvariantCulture), SKPath.ParseSvgPathData(line[(line.IndexOf(' ', 2) + 1)..])));

    public static BlockLetters face { get; } = new();

    public override float capHeight => 1;

    /// <summary>
    /// Small letters count as present because Shape raises them too.
    /// </summary>
    public override bool Has(int character) =>
        char.IsWhiteSpace((char)character) || character < char.MaxValue && glyphs.ContainsKey(char.ToUpperInvariant((char)character));

    public override void Shape(string text, int start, int length, bool rightToLeft, List<ShapedGlyph> shaped)
    {
        // Numbers that change must not change their width; in words a narrow 1 looks better.
        var isCounter = !text.Any(char.IsLetter);
        for (var i = start; i < start + length; i++)
        {
            var letter = char.ToUpperInvariant(text[i]);
            if (!glyphs.TryGetValue(letter, out var glyph))
            {
                // Id 0 has no entry in the table, so Outline answers null and only the advance
                // remains.
                shaped.Add(new(0, i, Blank / Height, 0, 0));
                continue;
            }
            // A 1 in a counter gets (4 - 1.5) * 1.12 = 2.8 extra, half of it on the left, and so
            // advances as far as a 0.
            var spare = isCounter && char.IsAsciiDigit(letter) ? (DigitWidth - glyph.width) * Column : 0;
            // The last character of the whole text, not of this part, goes without the gap.
            var gap = i == text.Length - 1 ? 0 : Gap;
            shaped.Add(new(letter, i, (glyph.width * Column + spare + Pen + gap) / Height, spare / 2 / Height, 0));
        }
    }

    public override SKPath? Outline(ushort glyph)
    {
        if (!glyphs.TryGetValue((char)glyph, out var found))
            return null;

        using var pen = new SKPaint
        {
            Style = SKPaintStyle.Stroke, StrokeWidth = Pen, StrokeCap = SKStrokeCap.Square, StrokeJoin = SKStrokeJoin.Miter, StrokeMiter = 6,
        };
        // This makes a new path, so the caller may transform and dispose it without harming the
        // table.
        var outline = pen.GetFillPath(found.lines);

        // The pen is stretched with the grid, so upright strokes are a little heavier than level ones.
        outline.Transform(new(Column / Height, 0, Pen / 2 / Height, 0, Row / Height, Pen / 2 * Row / Height - 1, 0, 0, 1));
        return outline;
    }
}
