namespace Rules.Json;

/// <summary>
/// Turns records into JSON and back, the one way in which client and server talk. A record's members travel when they carry
/// a <see cref="JsonAttrib"/>; unknown keys are skipped, absent ones leave a member as its constructor made it.
/// </summary>
public static class JsonMapper
{
    /// <summary>Deeper text is nobody's record, and following it would exhaust the stack.</summary>
    const int MaxDepth = 100;

    /// <summary>The longest answers and records have a twentieth of it. A small packed one could hold as many as fill all memory.</summary>
    const int MostValues = 1_000_000;

    static readonly ConcurrentDictionary<Type, Action<object, JsonWriter>> _exporters = [];
    static readonly ConcurrentDictionary<(Type From, Type To), Func<object, object?>> _importers = [];

    /// <summary>How the type of a dictionary's key is told where the key is not a text.</summary>
    static readonly (Type Type, char Suffix)[] _keyMap =
    [
        (typeof(int), 'I'), (typeof(long), 'L'), (typeof(float), 'F'), (typeof(double), 'D'), (typeof(short), 'S'), (typeof(byte), 'B'),
    ];

    static JsonMapper() => JsonAttrib.Init();

    /// <summary>Says how values of exactly this type are written.</summary>
    public static void RegisterExporter<T>(Action<T, JsonWriter> exporter) =>
        _exporters[typeof(T)] = (value, writer) => exporter((T)value, writer);

    /// <summary>Says how a text, a long, a double or a boolean becomes a value of another type.</summary>
    public static void RegisterImporter<TJson, TValue>(Func<TJson, TValue> importer) =>
        _importers[(typeof(TJson), typeof(TValue))] = value => importer((TJson)value);

    public static string ToJson(object? value) => ToJson(value, null);

    /// <param name="nameOf">What somebody is called now, by his number and the name that a record has of him; see <see cref="JsonAttrib.NameOf"/>.</param>
    public static string ToJson(object? value, Func<long, string, string>? nameOf)
    {
        var writer = new JsonWriter { NameOf = nameOf };
        Write(value, writer, 0);
        return writer.ToString();
    }

    /// <summary>The tree of a text; none for the text null.</summary>
    public static JsonData? ToObject(string text) => ToObject<JsonData>(text);

    public static T? ToObject<T>(string text) => (T?)ToObject(text, typeof(T));

    public static object? ToObject(string text, Type type)
    {
        var reader = new JsonReader(text);
        var tree = ReadTree(ref reader, 0);
        reader.End();
        return Map(tree, type);
    }

    /// <summary>What a tree stands for.</summary>
    public static T? ToObject<T>(JsonData? tree) => (T?)ToObject(tree, typeof(T));

    public static object? ToObject(JsonData? tree, Type type) => Map(tree, type);

    /// <summary>The general conversion between numbers, texts and flags; none stays none for what can be none.</summary>
    internal static T? Change<T>(object? value) => (T?)Change(value, typeof(T));

    internal static object? Change(object? value, Type type)
    {
        var target = Nullable.GetUnderlyingType(type) ?? type;
        if (value is null && (!type.IsValueType || target != type) || type.IsInstanceOfType(value))
            return value;

        return value is not null && _importers.TryGetValue((value.GetType(), target), out var importer)
            ? importer(value)
            : Convert.ChangeType(value, target, CultureInfo.InvariantCulture);
    }

    static void Write(object? value, JsonWriter writer, int depth)
    {
        if (depth > MaxDepth)
            throw new JsonException($"Max allowed object depth reached while trying to export from type {value?.GetType()}");

        switch (value)
        {
            case null: writer.Raw("null"); break;
            case JsonData tree: WriteTree(tree, writer, depth); break;
            case string text: writer.Write(text); break;
            case double number: writer.Write(number); break;
            case int number: writer.Write(number); break;
            case bool flag: writer.Write(flag); break;
            case long number: writer.Write(number); break;
            case IList list: WriteList(list, writer, depth); break;
            case IDictionary dictionary: WriteDictionary(dictionary, writer, depth); break;
            case var _ when _exporters.TryGetValue(value.GetType(), out var exporter): exporter(value, writer); break;
            case Enum member: writer.Write(Convert.ToInt64(member, CultureInfo.InvariantCulture)); break;
            case sbyte or ushort or uint: writer.Write(Convert.ToInt64(value, CultureInfo.InvariantCulture)); break;
            case decimal number: writer.Write((double)number); break;
            case char letter: writer.Write(letter.ToString()); break;
            default: WriteRecord(value, writer, depth); break;
        }
    }

    static void WriteTree(JsonData tree, JsonWriter writer, int depth)
    {
        switch (tree.Type)
        {
            case JsonType.Object: WriteMembers(tree, writer, depth); break;
            case JsonType.Array: WriteList(tree.Items, writer, depth); break;
            default: Write(tree.Scalar, writer, depth); break;
        }
    }

    static void WriteList(IList list, JsonWriter writer, int depth)
    {
        writer.Raw('[');
        for (var i = 0; i < list.Count; i++)
        {
            if (i > 0)
                writer.Raw(',');
            Write(list[i], writer, depth + 1);
        }

        writer.Raw(']');
    }

    static void WriteDictionary(IDictionary dictionary, JsonWriter writer, int depth)
    {
        var separator = '{';
        foreach (DictionaryEntry entry in dictionary)
            WritePair(MakeJsonKey(entry.Key), entry.Value, writer, depth, ref separator);
        writer.Raw(separator == '{' ? "{}" : "}");
    }

    static void WriteRecord(object record, JsonWriter writer, int depth)
    {
        var separator = '{';
        foreach (var member in JsonShape.Of(record.GetType()).Written)
        {
            var value = member.Get!(record);
            if (member.Who != null && writer.NameOf != null)
                value = writer.NameOf((long)member.Who(record)!, (string)value!);
            if (value is not null || !member.NullValueIgnore)
                WritePair(member.Key, value, writer, depth, ref separator);
        }

        writer.Raw(separator == '{' ? "{}" : "}");
    }

    static void WriteMembers(JsonData tree, JsonWriter writer, int depth)
    {
        var separator = '{';
        foreach (var (key, value) in tree.Members)
            WritePair(key, value, writer, depth, ref separator);
        writer.Raw(separator == '{' ? "{}" : "}");
    }

    static void WritePair(string key, object? value, JsonWriter writer, int depth, ref char separator)
    {
        writer.Raw(separator);
        writer.Write(key);
        writer.Raw(':');
        Write(value, writer, depth + 1);
        separator = ',';
    }

    static string MakeJsonKey(object key)
    {
        if (key is string text)
            return text;

        key = key is Enum ? Convert.ToInt32(key, CultureInfo.InvariantCulture) : key;
        foreach (var (type, suffix) in _keyMap)
        {
            if (key.GetType() == type)
                return string.Create(CultureInfo.InvariantCulture, $"{key}{suffix}");
        }

        throw new JsonException($"A {key.GetType()} can't be a key");
    }

    /// <summary>The suffix decides on the type, so a dictionary refuses a key that was written for another one.</summary>
    static object ParseJsonKey(string text, Type keyType)
    {
        if (keyType == typeof(string) || text.Length == 0)
            return text;

        if (keyType.IsEnum)
            return Enum.ToObject(keyType, int.Parse(text[..^1], CultureInfo.InvariantCulture));

        foreach (var (type, suffix) in _keyMap)
        {
            if (text[^1] == suffix)
                return Convert.ChangeType(text[..^1], type, CultureInfo.InvariantCulture);
        }

        return text;
    }

    static JsonData? ReadTree(ref JsonReader reader, int depth)
    {
        if (depth > MaxDepth)
            throw new JsonException("The text is nested too deeply");
        if (++reader.Values > MostValues)
            throw new JsonException("The text holds too many values");

        switch (reader.Peek())
        {
            case '{':
                var tree = new JsonData();
                tree.DeclareDictionary();
                reader.Take('{');
                while (NextKey(ref reader, tree.Count == 0, out var key))
                    tree[key] = ReadTree(ref reader, depth + 1);
                return tree;

            case '[':
                var list = new JsonData();
                list.DeclareArray();
                reader.Take('[');
                while (NextItem(ref reader, list.Count == 0))
                    list.Add(ReadTree(ref reader, depth + 1));
                return list;

            default:
                return reader.Scalar();
        }
    }

    static object? Map(JsonData? tree, Type type) => tree switch
    {
        _ when type == typeof(JsonData) => tree,
        { IsObject: true } => MapObject(tree, type),
        { IsArray: true } => MapArray(tree, type),
        { Type: JsonType.Int } => Import((long)tree, type),
        _ => Import(tree?.Scalar, type),
    };

    static object MapObject(JsonData tree, Type type)
    {
        var shape = JsonShape.Of(type);
        var record = shape.Create();
        foreach (var (key, value) in tree.Members)
        {
            if (shape.Read.TryGetValue(key, out var member))
                member.Set?.Invoke(record, MapMember(value, member.Type, key));
            else if (shape.ValueType is { } valueType)
                AddPair((IDictionary)record, shape.KeyType!, key, MapMember(value, valueType, key));
        }

        return record;
    }

    /// <summary>A value that does not fit says where it stood.</summary>
    static object? MapMember(JsonData? value, Type type, string key)
    {
        try
        {
            return Map(value, type);
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException or ArgumentException)
        {
            throw new JsonException($"\"{key}\": {e.Message}", e);
        }
    }

    static void AddPair(IDictionary dictionary, Type keyType, string key, object? value)
    {
        try
        {
            dictionary.Add(ParseJsonKey(key, keyType), value);
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
        {
            throw new JsonException($"The key \"{key}\" does not fit or stands there twice", e);
        }
    }

    static object MapArray(JsonData tree, Type type)
    {
        var shape = JsonShape.Of(type);
        if (shape.ElementType is not { } elementType)
            throw new JsonException($"Type {type} can't act as an array");

        var list = type.IsArray ? new ArrayList() : (IList)shape.Create();
        foreach (var item in tree.Items)
            list.Add(Map(item, elementType));
        return list is ArrayList items ? items.ToArray(elementType) : list;
    }

    static bool NextKey(ref JsonReader reader, bool first, out string key)
    {
        key = "";
        if (reader.TryTake('}'))
            return false;

        if (!first)
            reader.Take(',');
        key = reader.String();
        reader.Take(':');
        return true;
    }

    static bool NextItem(ref JsonReader reader, bool first)
    {
        if (reader.TryTake(']'))
            return false;

        if (!first)
            reader.Take(',');
        return true;
    }

    /// <summary>
    /// A scalar of the text as a member's value. Whole-number members take whatever can be one; a member of type double takes
    /// only numbers that are written as fractions, which tells client and server at once when they disagree about a type.
    /// </summary>
    static object? Import(object? scalar, Type type)
    {
        var target = Nullable.GetUnderlyingType(type) ?? type;
        if (scalar is null)
            return target == type && type.IsValueType ? throw new JsonException($"Can't assign null to an instance of type {type}") : null;

        if (target.IsInstanceOfType(scalar))
            return scalar;

        if (target == typeof(int) || target == typeof(long) || target == typeof(short) || target == typeof(byte))
            return Convert.ChangeType(scalar, target, CultureInfo.InvariantCulture);

        if (_importers.TryGetValue((scalar.GetType(), target), out var importer))
            return importer(scalar);

        return scalar switch
        {
            long number when target.IsEnum => Enum.ToObject(target, number),
            string text when target.IsEnum => throw new JsonException($"Nobody says how the text '{text}' becomes a {target}"),
            long number when target == typeof(uint) => checked((uint)number),
            double number when target == typeof(decimal) => (decimal)number,
            string { Length: 1 } text when target == typeof(char) => text[0],
            _ => target.GetMethod("op_Implicit", [scalar.GetType()])?.Invoke(null, [scalar])
                 ?? throw new JsonException($"Can't assign value '{scalar}' (type {scalar.GetType()}) to type {type}"),
        };
    }
}
