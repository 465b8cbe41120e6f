namespace Rules.Tables;

public static partial class XmlUtil
{
    public static bool IsValidValue([NotNullWhen(true)] string? value) => IsValidString(value);

    /// <summary>The parts of a list with commas, without any blanks; none for "0" and for an empty text.</summary>
    public static string[]? Split(string? value) => IsValidValue(value) ? value.Replace(" ", "", StringComparison.Ordinal).Split(',') : null;

    /// <summary>The same for whole numbers.</summary>
    public static List<int> Numbers(string? value) => [.. (Split(value) ?? []).Where(part => part.Length > 0).Select(part => int.Parse(part, CultureInfo.InvariantCulture))];
}
