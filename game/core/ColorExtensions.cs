using System.Text.RegularExpressions;

namespace Game.Core;

/// <summary>Colours that tables and records hold as text.</summary>
public static partial class ColorExtensions
{
    /// <summary>Reads "RGBA(0.1, 0.2, 0.3, 1.0)". Any other text changes nothing.</summary>
    public static void Parse(ref this Color color, string value)
    {
        if (Rgba().IsMatch(value) && value[5..^1].Split(',') is [var r, var g, var b, var a])
            color = new(Number(r), Number(g), Number(b), Number(a));

        static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }

    [GeneratedRegex("^RGBA.*.$")]
    private static partial Regex Rgba();
}
