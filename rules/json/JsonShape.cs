namespace Rules.Json;

/// <summary>What JSON needs to know of a type. Found out once, then kept.</summary>
sealed class JsonShape
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, JsonShape> _shapes = [];

    readonly Type _type;

    JsonShape(Type type)
    {
        _type = type;
        if (type.IsArray)
            ElementType = type.GetElementType();
        else if (typeof(IList).IsAssignableFrom(type))
            ElementType = Arguments(type, typeof(IList<>))?[0];
        else if (typeof(IDictionary).IsAssignableFrom(type) && Arguments(type, typeof(IDictionary<,>)) is [var key, var value])
            (KeyType, ValueType) = (key, value);

        // A record's own members come before those that it inherits, properties before fields.
        var parents = new List<Type>();
        for (var t = type; t is not null && t != typeof(object); t = t.BaseType)
            parents.Add(t);
        var members = parents.SelectMany(t => t.GetProperties(Own)).Where(p => p.GetIndexParameters().Length == 0).Select(JsonMember.Of)
            .Concat(parents.SelectMany(t => t.GetFields(Own)).Select(JsonMember.Of))
            .OfType<JsonMember>().DistinctBy(member => member.Name).ToArray();

        Written = [.. members.Where(member => member.Get is not null)];

        // All keys first: the name of one member may be the key of another.
        foreach (var member in members)
            Read.TryAdd(member.Key, member);
        foreach (var member in members)
            Read.TryAdd(member.Name, member);
    }

    public JsonMember[] Written { get; }

    /// <summary>A member answers to its key and to its own name.</summary>
    public Dictionary<string, JsonMember> Read { get; } = [];

    /// <summary>What the elements of an array or a list are.</summary>
    public Type? ElementType { get; }

    public Type? KeyType { get; }

    /// <summary>What a dictionary holds.</summary>
    public Type? ValueType { get; }

    public static JsonShape Of(Type type) => _shapes.GetOrAdd(type, t => new JsonShape(t));

    public object Create() => Activator.CreateInstance(_type) ?? throw new JsonException($"A {_type} can't be made");

    static Type[]? Arguments(Type type, Type definition) =>
        type.GetInterfaces().FirstOrDefault(i => i.IsGenericType && i.GetGenericTypeDefinition() == definition)?.GetGenericArguments();
}

/// <summary>One member that travels.</summary>
/// <param name="Who">Of a name: reads the number of whoever has it.</param>
sealed record JsonMember(string Name, string Key, Type Type, Func<object, object?>? Get, Action<object, object?>? Set, bool NullValueIgnore, Func<object, object?>? Who)
{
    public static JsonMember? Of(PropertyInfo property) => Of(
        property,
        property.PropertyType,
        property.CanRead ? property.GetValue : null,
        property.CanWrite ? property.SetValue : null);

    public static JsonMember? Of(FieldInfo field) => Of(field, field.FieldType, field.GetValue, field.SetValue);

    static JsonMember? Of(MemberInfo member, Type type, Func<object, object?>? get, Action<object, object?>? set) =>
        member.GetCustomAttribute<JsonAttrib>() is { } attrib
            ? new JsonMember(member.Name, attrib.Name is { Length: > 0 } key ? key : member.Name, type, get, set, attrib.NullValueIgnore,
                attrib.NameOf is { } who ? member.DeclaringType!.GetProperty(who)!.GetValue : null)
            : null;
}
