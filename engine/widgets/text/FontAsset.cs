namespace Engine;

/// <summary>
/// The letters of a label: a list of font files, of which each character takes the first that has it. Without files it
/// has the engine's own letters; characters that those lack come from the system's fonts, first from <see cref="families"/>: Chinese
/// and Japanese write the same characters in different forms.
/// </summary>
public sealed class FontAsset(string name, params string[] files) : IAsset<FontAsset>
{
    /// <summary>In a bold text that the display letters can't write, the usual ones take this share of the size.</summary>
    const float StandInSize = 0.9f;

    readonly Lazy<FontFile[]> opened = new(() => [.. files.Select(f => FontFile.Open(f)).OfType<FontFile>()]);

    public string name { get; } = name;
    public IReadOnlyList<string> files { get; } = files;

    /// <summary>Families of the system by the letters of their file names; "notosanscjk#2" is the third font of a file that holds several.</summary>
    public IReadOnlyList<string> families { get; private init; } = [];

    /// <summary>Another font that is used in place of this one, wherever this one is named: a game switches its language so.</summary>
    public FontAsset? replacement { get; set; }

    /// <summary>Letters for all that is read.</summary>
    public static FontAsset standard { get; } = new("Inter");

    /// <summary>Heavy capitals for titles, scores and calls. A text with a character that they lack is set in bold letters.</summary>
    public static FontAsset block { get; } = new("Block") { isDisplay = true };

    bool isDisplay { get; init; }

    public static FontAsset Read(AssetFile file)
    {
        using var reader = file.Open();
        var isDisplay = reader.ReadBoolean();
        return new(file.name, ReadNames(reader)) { isDisplay = isDisplay, families = ReadNames(reader) };
    }

    /// <summary>Writes what <see cref="Read"/> reads.</summary>
    /// <param name="isDisplay">The heavy capitals, which need no files.</param>
    public static void Write(BinaryWriter writer, bool isDisplay, IReadOnlyCollection<string> files, IReadOnlyCollection<string> families)
    {
        writer.Write(isDisplay);
        foreach (var names in new[] { files, families })
        {
            writer.Write(names.Count);
            foreach (var name in names)
                writer.Write(name);
        }
    }

    static string[] ReadNames(BinaryReader reader)
    {
        var names = new string[reader.ReadInt32()];
        for (var i = 0; i < names.Length; i++)
            names[i] = reader.ReadString();
        return names;
    }

    /// <summary>Loads what the first text would wait for. Nobody else may use fonts meanwhile.</summary>
    internal static void WarmUp()
    {
        foreach (var style in (ReadOnlySpan<FontStyle>)[FontStyle.Normal, FontStyle.SemiBold, FontStyle.Bold])
            new ShapedText("A", standard, style, markup: true).GlyphsOf(0)[0].face.Outline(1)?.Dispose();
        new ShapedText("A", block, FontStyle.Normal, markup: true).GlyphsOf(0)[0].face.Outline('A')?.Dispose();
        SystemFonts.Prepare();
    }

    /// <summary>The font that is really used for a text, with the style and the share of the size in which it is set.</summary>
    internal (FontAsset font, FontStyle style, float size) For(string text, FontStyle style)
    {
        if (replacement != null)
            return replacement.For(text, style);
        if (!isDisplay || text.All(c => BlockLetters.face.Has(c)))
            return (this, style, 1);
        return (standard.replacement ?? standard, style is FontStyle.Italic or FontStyle.BoldAndItalic ? FontStyle.BoldAndItalic : FontStyle.Bold, StandInSize);
    }

    /// <summary>The glyphs for a character. Where nobody has it, the standard letters show their empty box.</summary>
    internal GlyphFace FaceFor(int character, int weight)
    {
        if (isDisplay)
            return BlockLetters.face;
        foreach (var file in opened.Value)
            if (file.Has(character))
                return file;

        var inter = InterFiles.Weight(Math.Min(weight, 700));
        return inter.Has(character) ? inter : SystemFonts.Find(character, weight, families) ?? inter;
    }
}
