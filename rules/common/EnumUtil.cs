namespace Rules.Common;

/// <summary>The values and names of an enumeration, found out once.</summary>
public sealed class EnumUtil<TEnum>
    where TEnum : struct, Enum
{
    readonly Dictionary<string, TEnum> _stringEnumMap = [];

    EnumUtil()
    {
        EnumValues = Enum.GetValues<TEnum>();
        EnumStringValues = [.. EnumValues.Select(value => value.ToString())];
        for (var i = 0; i < EnumValues.Length; i++)
            _stringEnumMap.TryAdd(EnumStringValues[i], EnumValues[i]);
    }

    public static EnumUtil<TEnum> Instance { get; } = new();

    public int EnumCount => EnumValues.Length;

    public TEnum[] EnumValues { get; }
    public string[] EnumStringValues { get; }

    /// <summary>The value of a name, letter by letter. An unknown one is an error.</summary>
    public TEnum Parse(string stringValue) => _stringEnumMap[stringValue];

    /// <summary>False, and the value 0, for an unknown name.</summary>
    public bool TryParse(string? stringValue, out TEnum enumValue) => _stringEnumMap.TryGetValue(stringValue ?? "", out enumValue);
}
