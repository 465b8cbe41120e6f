namespace Game.Core;

/// <summary>Collects coloured text for a debug view.</summary>
public static class DebugExtensions
{
    static readonly StringBuilder _logStringBuilder = new();

    /// <summary>"#8000FFFF" for red, green, blue and alpha.</summary>
    public static string HexString(this Color color, bool includeAlpha = true)
    {
        var text = $"#{Channel(color.r)}{Channel(color.g)}{Channel(color.b)}";
        return includeAlpha ? text + Channel(color.a) : text;

        static string Channel(float value) => $"{(int)MathF.Round(Math.Clamp(value, 0, 1) * 255):X2}";
    }

    public static void ClearLog() => _logStringBuilder.Clear();

    public static void AppendLog(string logMessage) => _logStringBuilder.Append(logMessage);

    public static void AppendLog(string logMessage, Color color) => AppendLog($"<color={color.HexString()}>{logMessage}</color>");

    public static void AppendLineLog() => _logStringBuilder.Append('\n');

    public static void AppendLineLog(string logMessage, Color color)
    {
        AppendLog(logMessage, color);
        AppendLineLog();
    }

    public static string GetAppendedString() => _logStringBuilder.ToString();
}
