namespace Engine;

/// <summary>
/// The letters of a label: a list of font files, of which each character takes the first that has it. Without files it
/// has the engine's own letters; characters that those lack come from the system's fonts.
/// </summary>
public sealed partial class FontAsset
{
    public FontAsset(string name, params string[] files) => (this.name, this.files) = (name, files);

    public string name { get; }
    public IReadOnlyList<string> files { get; }

    /// <summary>Another font that is used in place of this one, wherever this one is named: a game switches its language so.</summary>
    public FontAsset? replacement { get; set; }

    /// <summary>Letters for all that is read.</summary>
    public static FontAsset standard { get; } = new("Inter");

    /// <summary>Heavy capitals for titles, scores and calls. A text with a character that they lack is set in bold letters.</summary>
    public static FontAsset block { get; } = new("Block");
}
