using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>Measures and breaks texts as a label would set them, without touching the label.</summary>
public sealed class TextLayout
{
    readonly TextWidget settings;

    /// <summary>Takes the letters, size and spacing of a label, and its size as the room for the text.</summary>
    public TextLayout(TextWidget settings) => (this.settings, width, height) = (settings, settings.width, settings.height);

    /// <summary>The room for the text, in units.</summary>
    public float width, height;

    /// <summary>The size of the printed text.</summary>
    public Vector2 Measure(string text) => Place(text, out _).size;

    /// <summary>All that is printed, from the top left of the text, y down.</summary>
    public List<GlyphBox> Boxes(string text)
    {
        var placement = Place(text, out var shaped);
        return [.. placement.characters.Select(c => new GlyphBox(shaped.PlaceInSource(c.character),
            new(c.left + c.shift, c.line * Frame.lineHeight), new(c.right + c.shift, (c.line + 1) * Frame.lineHeight)))];
    }

    /// <summary>The text without its tags.</summary>
    public static string Strip(string text)
    {
        var plain = new StringBuilder(text.Length);
        var reader = new Markup();
        for (var i = 0; i < text.Length; i++)
            if (reader.Read(text, i) is > 0 and var length)
                i += length - 1;
            else
                plain.Append(text[i]);
        return plain.ToString();
    }

    /// <summary>Puts line breaks into a text, in place of the spaces at which its lines end. Tags stay.</summary>
    internal static string Join(string text, ShapedText shaped, List<TextLine> lines)
    {
        if (lines.Count == 0)
            return "";

        var joined = new StringBuilder(text.Length + lines.Count);
        joined.Append(text, 0, shaped.PlaceInSource(lines[0].start));
        for (var i = 0; i < lines.Count; i++)
        {
            var from = shaped.PlaceInSource(lines[i].start);
            joined.Append(text, from, shaped.PlaceInSource(lines[i].end) - from);
            if (i == lines.Count - 1)
                break;

            joined.Append('\n');
            for (var character = lines[i].end; character < lines[i + 1].start; character++)
            {
                var after = shaped.PlaceInSource(character) + 1;
                joined.Append(text, after, shaped.PlaceInSource(character + 1) - after);
            }
        }
        return joined.ToString();
    }

    TextFrame Frame => settings.FrameFor(width, height, settings.fontSize);

    ShapedText Shape(string text) => new(text, settings.font ?? FontAsset.standard, settings.fontStyle, settings.supportEncoding);

    TextPlacement Place(string text, out ShapedText shaped)
    {
        var lines = new List<TextLine>();
        shaped = Shape(text);
        TextFlow.Break(shaped, Frame, lines);
        var placement = new TextPlacement();
        placement.Set(shaped, Frame, settings.FinalAlignment, lines);
        return placement;
    }
}
