using System.Globalization;

namespace Engine;

/// <summary>A colour: red, green, blue and alpha from 0 to 1. Alpha is not multiplied into the others.</summary>
public record struct Color(float r, float g, float b, float a = 1)
{
    public static Color white => new(1, 1, 1);
    public static Color black => new(0, 0, 0);
    public static Color clear => new(0, 0, 0, 0);

    public static Color operator *(Color x, Color y) => new(x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a);
    public static Color operator *(Color x, float k) => new(x.r * k, x.g * k, x.b * k, x.a * k);
    public static Color operator +(Color x, Color y) => new(x.r + y.r, x.g + y.g, x.b + y.b, x.a + y.a);

    /// <summary>The colour at share <paramref name="t"/> of the way, which stays between 0 and 1.</summary>
    public static Color Lerp(Color from, Color to, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return from * (1 - t) + to * t;
    }

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without a leading "#".</summary>
    public static bool TryParse(ReadOnlySpan<char> hex, out Color color)
    {
        color = white;
        hex = hex.TrimStart('#');
        if (hex.Length is not (6 or 8) || !uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;

        if (hex.Length == 6)
            bits = bits << 8 | 0xFF;
        color = new((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }

    /// <summary>A colour that stands in code, such as <c>Color.Hex("FFB921")</c>.</summary>
    public static Color Hex(string hex) => TryParse(hex, out var color) ? color : throw new FormatException($"'{hex}' is no colour");

    public override readonly string ToString()
    {
        static int Byte(float x) => (int)MathF.Round(Math.Clamp(x, 0, 1) * 255);
        var solid = $"{Byte(r):X2}{Byte(g):X2}{Byte(b):X2}";
        return a >= 1 ? solid : $"{solid}{Byte(a):X2}";
    }
}
