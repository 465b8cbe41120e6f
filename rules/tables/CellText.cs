namespace Rules.Tables;

/// <summary>
/// The values of a table as text: numbers with a point, true and false, members of enumerations by name (flags by several names
/// with a space between), dates as 2030-01-31T18:00:00, lists with commas.
/// </summary>
public static class CellText
{
    static readonly ConcurrentDictionary<Type, Func<string, object>> _readers = new()
    {
        [typeof(string)] = text => text,
        [typeof(int)] = text => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture),
        [typeof(long)] = text => long.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture),
        [typeof(short)] = text => short.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture),
        [typeof(byte)] = text => byte.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture),
        [typeof(float)] = text => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture),
        [typeof(double)] = text => double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture),
        [typeof(decimal)] = text => decimal.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture),
        [typeof(DateTime)] = text => DateTime.Parse(text, CultureInfo.InvariantCulture),
        [typeof(TimeSpan)] = text => TimeSpan.Parse(text, CultureInfo.InvariantCulture),
        [typeof(bool)] = text => text.Trim() switch
        {
            "true" or "1" => true,
            "false" or "0" => false,
            _ => throw new FormatException(),
        },
    };

    /// <summary>Whether a value of this type fits into one cell.</summary>
    public static bool CanRead(Type type) => type.IsEnum || _readers.ContainsKey(type);

    /// <summary>Whether the cells hold members of an enumeration.</summary>
    public static bool HoldsNames(Type type) => type.IsEnum || type.GetElementType() is { IsEnum: true } || type.GetGenericArguments() is [{ IsEnum: true }];

    /// <summary>A list of names without those that nobody knows; any other text as it is.</summary>
    internal static string KeepKnown(string text, Type type) => type.IsEnum || !HoldsNames(type)
        ? text
        : string.Join(',', text.Split(',').Where(name => Enum.TryParse(type.GetElementType() ?? type.GetGenericArguments()[0], name.Trim(), out _)));

    /// <summary>A list of numbers without the pieces that are none: one odd piece costs itself, not the whole table. None for anything else.</summary>
    internal static string? KeepNumbers(string text, Type type) =>
        typeof(IList).IsAssignableFrom(type) && (type.GetElementType() ?? type.GetGenericArguments()[0]) is { IsPrimitive: true } item
            ? string.Join(',', text.Split(',').Where(piece => IsReadable(piece.Trim(), item))) : null;

    static bool IsReadable(string text, Type type)
    {
        try
        {
            _ = Read(text, type);
            return true;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return false;
        }
    }

    public static object Read(string text, Type type) => ReaderOf(type)(text);

    /// <summary>The text of a value; none for a value that a file leaves out.</summary>
    public static string? Write(object? value) => value switch
    {
        null => null,
        string text => text,
        bool flag => flag ? "true" : "false",
        DateTime date => date.ToString("s", CultureInfo.InvariantCulture),
        Enum member => member.ToString().Replace(",", "", StringComparison.Ordinal),
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        IEnumerable list => string.Join(',', list.Cast<object?>().Select(Write)),
        _ => throw new ArgumentException($"A {value.GetType()} does not fit into a cell"),
    };

    internal static Func<string, object> ReaderOf(Type type) => _readers.GetOrAdd(type, static t => t.IsEnum ? EnumReader(t) : ListReader(t));

    static Func<string, object> EnumReader(Type type)
    {
        var members = Enum.GetNames(type).ToDictionary(name => name, name => Enum.Parse(type, name));
        return text =>
        {
            if (members.TryGetValue(text, out var member))
                return member;

            var names = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
            var known = type.IsDefined(typeof(FlagsAttribute)) ? names.All(members.ContainsKey) : names is [var only] && members.ContainsKey(only);
            return known ? Enum.Parse(type, names.Length == 0 ? "0" : string.Join(',', names)) : throw new FormatException();
        };
    }

    static Func<string, object> ListReader(Type type)
    {
        var item = type.GetElementType() ?? type.GetGenericArguments()[0];
        var read = ReaderOf(item);
        return text =>
        {
            var values = text.Length == 0 ? [] : text.Split(',').Select(piece => read(piece.Trim())).ToArray();
            var list = type.IsArray ? Array.CreateInstance(item, values.Length) : (IList)Activator.CreateInstance(type)!;
            for (var i = 0; i < values.Length; i++)
            {
                if (type.IsArray)
                    list[i] = values[i];
                else
                    list.Add(values[i]);
            }

            return list;
        };
    }
}
