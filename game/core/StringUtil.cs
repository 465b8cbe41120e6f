namespace Game.Core;

public static class StringUtil
{
    /// <summary>Reads "255,128,0,255": red, green, blue and alpha. A text with fewer numbers is white.</summary>
    public static Color ConvertToColor32(string color) =>
        color.Split(',') is [var r, var g, var b, var a, ..] ? new Color(Part(r), Part(g), Part(b), Part(a)) : Color.white;

    static float Part(string text) => byte.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture) / 255f;
}
