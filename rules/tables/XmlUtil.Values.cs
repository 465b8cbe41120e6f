namespace Rules.Tables;

public static partial class XmlUtil
{
    public static bool IsValidValue([NotNullWhen(true)] string? value) => IsValidString(value);
}
