namespace Rules.Texts;

/// <summary>Lets a text say one thing otherwise than two, and two otherwise than many: <c>"Fight {0:once|twice|# times}"</c>. The number stands in place of the #.</summary>
sealed class CountFormat : IFormatProvider, ICustomFormatter
{
    public static readonly CountFormat Instance = new();

    public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : StringTable.Culture.GetFormat(formatType!);

    public string Format(string? format, object? arg, IFormatProvider? formatProvider)
    {
        if (format?.Split('|') is [_, _, ..] ways)
        {
            // Some callers have written the number already.
            var number = arg is string written ? written : Convert.ToDecimal(arg, CultureInfo.InvariantCulture).ToString("#,0.##", StringTable.Culture);
            var way = int.TryParse(number, out var count) && count > 0 && count < ways.Length ? count - 1 : ways.Length - 1;
            return ways[way].Replace("#", number, StringComparison.Ordinal);
        }

        // Every other number on the screen has its thousands apart.
        if (string.IsNullOrEmpty(format) && arg is int or long)
            format = "#,0";
        return arg is IFormattable value ? value.ToString(format, StringTable.Culture) : $"{arg}";
    }
}
