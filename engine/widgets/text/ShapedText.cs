using System.Text;

namespace Engine;

/// <summary>
/// A text as glyphs, before it is broken into lines. All measures are shares of the font size, so one shaping serves every
/// size that a label tries.
/// </summary>
sealed class ShapedText
{
    /// <summary>Letters above and below the line, against those on it.</summary>
    const float ScriptSize = 0.7f, Raised = 0.34f, Lowered = -0.14f;

    /// <summary>More than a label ever shows. A text from a server could be so long that shaping it takes minutes: the rest is left out.</summary>
    const int MostLetters = 50_000;

    readonly List<int> places = [];
    readonly List<Ink> inks = [];
    readonly float[] advances;
    readonly byte[] levels;
    readonly List<Glyph> glyphs = [];
    readonly int[] firstGlyph;

    public ShapedText(string text, FontAsset font, FontStyle style, bool markup)
    {
        plain = Read(text, markup);
        (font, style, var share) = font.For(plain, style);
        size = share;
        lineCentre = font.FaceFor('H', 500).capHeight / 2 * share;
        advances = new float[plain.Length];
        levels = TextDirection.Levels(plain, isOwn: markup);
        Shape(font, style);

        firstGlyph = new int[plain.Length + 1];
        for (int character = 0, glyph = 0; character <= plain.Length; character++)
        {
            while (glyph < glyphs.Count && glyphs[glyph].character < character)
                glyph++;
            firstGlyph[character] = glyph;
        }
    }

    /// <summary>The text without its tags.</summary>
    public string plain { get; }

    /// <summary>Share of the label's font size in which the text is set.</summary>
    public float size { get; }

    /// <summary>How far the baseline lies below the middle of a line, so that capitals stand in its middle.</summary>
    public float lineCentre { get; }

    /// <summary>Way from a character to the next; 0 for one that shares the glyph of the one before.</summary>
    public float Advance(int character) => advances[character];

    public Ink InkOf(int character) => inks[character];

    /// <summary>Even: read from left to right; odd: from right to left.</summary>
    public ReadOnlySpan<byte> directions => levels;

    /// <summary>Where a character stood in the text with its tags; for the end, where that text ends.</summary>
    public int PlaceInSource(int character) => places[character];

    /// <summary>The glyphs of a character, in the order of the line.</summary>
    public ReadOnlySpan<Glyph> GlyphsOf(int character) =>
        System.Runtime.InteropServices.CollectionsMarshal.AsSpan(glyphs)[firstGlyph[character]..firstGlyph[character + 1]];

    string Read(string text, bool markup)
    {
        var plain = new StringBuilder(text.Length);
        var reader = new Markup();
        var i = 0;
        for (; i < text.Length && plain.Length < MostLetters; i++)
        {
            if (markup && reader.Read(text, i) is > 0 and var length)
            {
                i += length - 1;
                continue;
            }
            if (text[i] == '\r')
                continue;
            plain.Append(text[i] == '\t' ? ' ' : text[i]);
            places.Add(i);
            inks.Add(reader.Ink);
        }
        places.Add(i);
        return plain.ToString();
    }

    void Shape(FontAsset font, FontStyle style)
    {
        var shaped = new List<ShapedGlyph>();
        for (var start = 0; start < plain.Length;)
        {
            if (plain[start] == '\n')
            {
                start++;
                continue;
            }

            var run = RunAt(start, font, style);
            var end = start + 1;
            while (end < plain.Length && plain[end] != '\n' && (IsPartOfOne(end) || RunAt(end, font, style) == run))
                end++;
            // A space or a comma goes with the letters before it, as long as their font has it.
            shaped.Clear();
            run.face.Shape(plain, start, end - start, run.level % 2 == 1, shaped);
            Take(shaped, run);
            start = end;
        }
    }

    void Take(List<ShapedGlyph> shaped, Run run)
    {
        var scale = size * (run.script == 0 ? 1 : ScriptSize);
        var lift = run.script switch { > 0 => Raised, < 0 => Lowered, _ => 0 } * size;

        // Kept in the order of the characters, whichever way they run; a character's own glyphs stay in the line's order.
        if (run.level % 2 == 1)
            shaped = [.. shaped.GroupBy(g => g.character).OrderBy(g => g.Key).SelectMany(g => g)];
        foreach (var glyph in shaped)
        {
            glyphs.Add(new(run.face, glyph.id, glyph.character, glyph.advance * scale, glyph.right * scale, glyph.up * scale + lift, scale, run.italic));
            advances[glyph.character] += glyph.advance * scale;
        }
    }

    /// <summary>The second half of a character that takes two places, a mark on the letter before it, or a joiner.</summary>
    bool IsPartOfOne(int i) =>
        char.IsLowSurrogate(plain[i]) || plain[i] is '\u200D' or '\uFE0F'
        || char.GetUnicodeCategory(plain[i]) is System.Globalization.UnicodeCategory.NonSpacingMark or System.Globalization.UnicodeCategory.EnclosingMark;

    Run RunAt(int i, FontAsset font, FontStyle style)
    {
        var ink = inks[i];

        // What stands in for the display letters is as heavy as it can be.
        var weight = size < 1 ? 900 : ink.bold || style is FontStyle.Bold or FontStyle.BoldAndItalic ? 700 : style == FontStyle.SemiBold ? 600 : 500;
        var character = char.IsHighSurrogate(plain[i]) && i + 1 < plain.Length && char.IsLowSurrogate(plain[i + 1])
            ? char.ConvertToUtf32(plain[i], plain[i + 1]) : plain[i];
        return new(font.FaceFor(character, weight), levels[i], ink.script, ink.italic || style is FontStyle.Italic or FontStyle.BoldAndItalic);
    }

    /// <summary>What neighbours must share to be shaped together.</summary>
    readonly record struct Run(GlyphFace face, byte level, int script, bool italic);

    public readonly record struct Glyph(GlyphFace face, ushort id, int character, float advance, float right, float up, float scale, bool italic);
}
