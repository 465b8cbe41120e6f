using System.Text.RegularExpressions;

namespace Game.Core;

/// <summary>Colours that tables and records hold as text.</summary>
public static partial class ColorExtensions
{
    /// <summary>Reads "255,128,0": red, green, blue and perhaps alpha. A part that is missing or no number is 1.</summary>
    public static Color ParseFromIntValues(string value)
    {
        var parts = value.Split(',');
        return new(Part(0), Part(1), Part(2), Part(3));

        float Part(int i) => int.TryParse(parts.ElementAtOrDefault(i), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? Math.Clamp(number / 255f, 0, 1)
            : 1;
    }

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
