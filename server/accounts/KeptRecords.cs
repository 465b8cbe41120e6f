using System.Reflection;

namespace Server;

/// <summary>Reads the records that accounts keep, each under the name of its class. What an editor or another version left in them must lock nobody out.</summary>
static class KeptRecords
{
    static readonly Lazy<ILookup<string, Type>> _types = new(() => new[] { typeof(KeptRecords), typeof(ProfileData) }
        .SelectMany(one => one.Assembly.GetTypes()).Where(type => type is { IsClass: true, IsAbstract: false }).ToLookup(type => type.Name));

    /// <summary>A null counts as absent, so that a member stays as its constructor made it: many are lists that everybody relies on.</summary>
    public static T Read<T>(string text) where T : class, new() =>
        (text.Contains("null", StringComparison.Ordinal) ? JsonMapper.ToObject<T>(WithoutNulls(JsonMapper.ToObject(text))) : JsonMapper.ToObject<T>(text)) ?? new T();

    /// <summary>False when somebody would fail on it. Records that nobody asks for any more harm nobody.</summary>
    public static bool IsReadable(string name, string text)
    {
        var types = _types.Value[name];
        if (!types.Any())
            return true;

        var tree = WithoutNulls(JsonMapper.ToObject(text));
        return types.Any(type => Fits(tree, type));
    }

    static bool Fits(JsonData? tree, Type type)
    {
        try
        {
            JsonMapper.ToObject(tree, type);
            return true;
        }
        catch (Exception fault) when (fault is JsonException or FormatException or OverflowException or InvalidCastException or ArgumentException or TargetInvocationException)
        {
            return false;
        }
    }

    static JsonData? WithoutNulls(JsonData? tree)
    {
        if (tree is not { IsObject: true } and not { IsArray: true })
            return tree;

        var kept = new JsonData();
        if (tree.IsArray)
        {
            kept.DeclareArray();
            foreach (var item in tree)
                kept.Add(WithoutNulls(item));
            return kept;
        }

        kept.DeclareDictionary();
        foreach (var key in tree.Keys)
            if (WithoutNulls(tree[key]) is { } value)
                kept[key] = value;
        return kept;
    }
}
