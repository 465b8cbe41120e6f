namespace Rules.Texts;

/// <summary>Lets a text say one thing otherwise than many: <c>"Fight {0:once|# times}"</c>. The number stands in place of the #.</summary>
sealed class CountFormat : IFormatProvider, ICustomFormatter
{
    public static readonly CountFormat Instance = new();

    public object? GetFormat(Type? formatType) => formatType == typeof(ICustomFormatter) ? this : CultureInfo.CurrentCulture.GetFormat(formatType!);

    public string Format(string? format, object? arg, IFormatProvider? formatProvider)
    {
        if (format?.Split('|') is [var one, var many])
        {
            // Some callers have written the number already.
            var number = arg is string written ? written : Convert.ToDecimal(arg, CultureInfo.InvariantCulture).ToString("#,0.##", CultureInfo.CurrentCulture);
            return number == "1" ? one : many.Replace("#", number, StringComparison.Ordinal);
        }
        return arg is IFormattable value ? value.ToString(format, CultureInfo.CurrentCulture) : $"{arg}";
    }
}
