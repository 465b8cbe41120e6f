using System.Globalization;

namespace Desktop;

/// <summary>Spans of time as developers type them: 7d, 12h, 30m, 5s.</summary>
static class TimeText
{
    public static TimeSpan? Read(string text) =>
        text.Length < 2 || !double.TryParse(text[..^1], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var number) || number > 1_000_000 ? null : text[^1] switch
        {
            'd' => TimeSpan.FromDays(number),
            'h' => TimeSpan.FromHours(number),
            'm' => TimeSpan.FromMinutes(number),
            's' => TimeSpan.FromSeconds(number),
            _ => null,
        };
}
