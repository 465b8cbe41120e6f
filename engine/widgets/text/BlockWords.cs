using SkiaSharp;

namespace Engine;

/// <summary>Words in the heavy capitals of the display letters, for signs that are drawn and not set.</summary>
public static class BlockWords
{
    /// <summary>The outline from the origin to the right. A capital stands on the line and is one high; y runs down.</summary>
    public static SKPath Outline(string text)
    {
        var glyphs = new List<ShapedGlyph>();
        BlockLetters.face.Shape(text, 0, text.Length, false, glyphs);
        using var word = new SKPathBuilder();
        var x = 0f;
        foreach (var glyph in glyphs)
        {
            if (BlockLetters.face.Outline(glyph.id) is { } letter)
                word.AddPath(letter, x + glyph.right, 0);
            x += glyph.advance;
        }
        return word.Detach();
    }
}
