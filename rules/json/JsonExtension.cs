namespace Rules.Json;

/// <summary>Reads typed values out of answers, of which any part may be missing.</summary>
public static class JsonExtension
{
    /// <summary>True when an object holds something other than null under the key.</summary>
    public static bool ContainsKey([NotNullWhen(true)] this JsonData? node, string key) => node is { IsObject: true } && node[key] is not null;

    /// <summary>A plain value; the default value without the key.</summary>
    public static T? GetValue<T>(this JsonData? node, string key) => node.ContainsKey(key) ? node.GetObject<T>(key) : default;

    /// <summary>A record, a list of records or a plain value; the default value without the key.</summary>
    public static T? ToObject<T>(this JsonData? node, string key) => !node.ContainsKey(key)
        ? default
        : node[key] is { Type: > JsonType.Array } scalar
            ? JsonMapper.Change<T>(scalar.Scalar)
            : JsonMapper.ToObject<T>(node[key]);

    /// <summary>The records of an array. A single record counts as a list of one.</summary>
    public static List<T?>? ParseArray<T>(this JsonData? node)
    {
        if (node is null)
            return null;

        if (node.Type == JsonType.None)
            node.DeclareArray();
        if (node.IsArray)
            return [.. node.Select(item => item is null ? default : JsonMapper.ToObject<T>(item))];
        return JsonMapper.ToObject<T>(node) is { } only ? [only] : null;
    }

    public static List<T?>? ParseArray<T>(this JsonData? node, string key) => node.ContainsKey(key) ? node[key].ParseArray<T>() : null;

    /// <summary>Lets an enumeration arrive by the names of its members. An unknown name gives the value 0.</summary>
    public static void RegisterEnumValueMapper<T>()
        where T : struct, Enum =>
        JsonMapper.RegisterImporter<string, T>(name => Enum.GetNames<T>().Contains(name) ? Enum.Parse<T>(name) : default);
}
