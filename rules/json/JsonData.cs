namespace Rules.Json;

/// <summary>
/// A tree of JSON values: what a request is put together in, and what an answer is before records are made of it.
/// A fresh one becomes an object or an array by being used as one. A JSON null is no node at all.
/// </summary>
public sealed class JsonData : IEnumerable<JsonData?>
{
    /// <summary>Its members, elements or text.</summary>
    object? _content;

    /// <summary>A whole number, a flag, or the bits of a fraction. Answers hold thousands of nodes, so each is small.</summary>
    long _number;

    public JsonData()
    {
    }

    public JsonData(int value) => (Type, _number) = (JsonType.Int, value);

    public JsonData(long value) => (Type, _number) = (JsonType.Long, value);

    public JsonData(double value) => (Type, _number) = (JsonType.Double, BitConverter.DoubleToInt64Bits(value));

    public JsonData(bool value) => (Type, _number) = (JsonType.Boolean, value ? 1 : 0);

    public JsonData(string value) => (Type, _content) = (JsonType.String, value);

    public JsonType Type { get; private set; }

    public bool IsArray => Type == JsonType.Array;
    public bool IsObject => Type == JsonType.Object;

    /// <summary>How many members or elements there are; 0 for a scalar.</summary>
    public int Count => IsObject ? Members.Count : IsArray ? Items.Count : 0;

    /// <summary>The keys in the order in which they were set.</summary>
    public IReadOnlyCollection<string> Keys => Members.Keys;

    internal OrderedDictionary<string, JsonData?> Members
    {
        get
        {
            DeclareDictionary();
            return (OrderedDictionary<string, JsonData?>)_content!;
        }
    }

    internal List<JsonData?> Items
    {
        get
        {
            DeclareArray();
            return (List<JsonData?>)_content!;
        }
    }

    string? Text => _content as string;

    double Double => Type == JsonType.Double ? BitConverter.Int64BitsToDouble(_number) : 0;

    long Integer => Type == JsonType.Double ? 0 : _number;

    /// <summary>The value of a key; none when the object lacks it. Setting a key that exists keeps its place.</summary>
    public JsonData? this[string key]
    {
        get => Members.GetValueOrDefault(key);
        set => Members[key] = value;
    }

    public JsonData? this[int index]
    {
        get => Items[index];
        set => Items[index] = value;
    }

    public static JsonData? Parse(string text) => JsonMapper.ToObject(text);

    public void Add(JsonData? item) => Items.Add(item);

    /// <summary>Removes all members or elements; a scalar becomes a fresh node.</summary>
    public void Clear()
    {
        if (IsObject)
            Members.Clear();
        else if (IsArray)
            Items.Clear();
        else
            (Type, _content) = (JsonType.None, null);
    }

    public void DeclareArray()
    {
        if (Type == JsonType.None)
            (Type, _content) = (JsonType.Array, new List<JsonData?>());
        else if (Type != JsonType.Array)
            throw new InvalidOperationException("Instance of JsonData is not a list");
    }

    public void DeclareDictionary()
    {
        if (Type == JsonType.None)
            (Type, _content) = (JsonType.Object, new OrderedDictionary<string, JsonData?>());
        else if (Type != JsonType.Object)
            throw new InvalidOperationException("Instance of JsonData is not a dictionary");
    }

    public string ToJson() => JsonMapper.ToJson(this);

    /// <summary>The text of a scalar as it is, of anything else its JSON.</summary>
    public override string ToString() => Text ?? ToJson();

    public IEnumerator<JsonData?> GetEnumerator() => Items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>The scalar that this node holds.</summary>
    internal object? Scalar => Type switch
    {
        JsonType.String => Text,
        JsonType.Int => (int)_number,
        JsonType.Long => _number,
        JsonType.Double => Double,
        JsonType.Boolean => _number != 0,
        _ => null,
    };

    public static implicit operator JsonData(int value) => new(value);
    public static implicit operator JsonData(long value) => new(value);
    public static implicit operator JsonData(double value) => new(value);
    public static implicit operator JsonData(bool value) => new(value);
    public static implicit operator JsonData?(string? value) => value is null ? null : new(value);

    /// <summary>A longer number loses its upper half.</summary>
    public static explicit operator int(JsonData? data) =>
        data is { Type: JsonType.Int or JsonType.Long } ? unchecked((int)data._number) : throw Not("an int");

    public static explicit operator long(JsonData? data) =>
        data is { Type: JsonType.Int or JsonType.Long } ? data._number : throw Not("an long");

    public static explicit operator double(JsonData? data) => data is { Type: JsonType.Double } ? data.Double : throw Not("a double");

    public static explicit operator bool(JsonData? data) =>
        data is { Type: JsonType.Boolean } ? data._number != 0 : throw Not("a boolean");

    public static explicit operator string(JsonData? data) =>
        data is { Type: JsonType.String } ? data.Text! : throw Not("a string");

    static InvalidCastException Not(string kind) => new($"Instance of JsonData doesn't hold {kind}");

    public void AddObject<T>(string key, T value) => this[key] = ToJsonData(typeof(T), value);

    public T? GetObject<T>(string key) => JsonMapper.Change<T>(GetObject(typeof(T), this[key]));

    /// <summary>
    /// Puts a typed value into a tree. Lists become arrays, dictionaries arrays of pairs "K" and "V", dates and spans ticks;
    /// records and whatever else has no kind of its own become their JSON text.
    /// </summary>
    public static JsonData ToJsonData(Type type, object? value)
    {
        switch (value)
        {
            case IList list:
                var array = new JsonData();
                array.DeclareArray();
                foreach (var item in list)
                    array.Add(ToJsonData(type.GetGenericArguments()[0], item));
                return array;

            case IDictionary dictionary:
                var pairs = new JsonData();
                pairs.DeclareArray();
                foreach (DictionaryEntry entry in dictionary)
                {
                    var kinds = type.GetGenericArguments();
                    pairs.Add(new JsonData { ["K"] = ToJsonData(kinds[0], entry.Key), ["V"] = ToJsonData(kinds[1], entry.Value) });
                }

                return pairs;

            case bool flag: return flag;
            case int number: return number;
            case long number: return number;
            case double number: return number;
            case string text: return new JsonData(text);
            case DateTime date: return date.Ticks;
            case TimeSpan span: return span.Ticks;
            default: return new JsonData(JsonMapper.ToJson(value));
        }
    }

    /// <summary>Takes a typed value out of a tree again; none where the node holds another kind.</summary>
    public static object? GetObject(Type type, JsonData? node)
    {
        if (typeof(IList).IsAssignableFrom(type))
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var item in node ?? [])
                list.Add(JsonMapper.Change(GetObject(type.GetGenericArguments()[0], item), type.GetGenericArguments()[0]));
            return list;
        }

        if (typeof(IDictionary).IsAssignableFrom(type))
        {
            var dictionary = (IDictionary)Activator.CreateInstance(type)!;
            var kinds = type.GetGenericArguments();
            foreach (var pair in node ?? [])
            {
                dictionary.Add(
                    JsonMapper.Change(GetObject(kinds[0], pair?["K"]), kinds[0])!,
                    JsonMapper.Change(GetObject(kinds[1], pair?["V"]), kinds[1]));
            }

            return dictionary;
        }

        return System.Type.GetTypeCode(type) switch
        {
            _ when type == typeof(TimeSpan) => new TimeSpan(node?.Integer ?? 0),
            _ when type.IsEnum => Mapped(type, node),
            TypeCode.Boolean => node is { Type: JsonType.Boolean, _number: not 0 },
            TypeCode.Double => node?.Double ?? 0,
            TypeCode.String => node?.Text,
            TypeCode.Int32 or TypeCode.Int64 => node?.Integer ?? 0,
            TypeCode.DateTime => new DateTime(node?.Integer ?? 0),
            _ => Mapped(type, node),
        };
    }

    /// <summary>Values without a kind of their own lie in the tree as text, and numbers that a server sent as numbers.</summary>
    static object? Mapped(Type type, JsonData? node) => node switch
    {
        { Type: JsonType.String, Text.Length: > 0 } => JsonMapper.ToObject(node.Text, type),
        { Type: JsonType.Int or JsonType.Long or JsonType.Double } => JsonMapper.ToObject(node.ToJson(), type),
        _ => null,
    };
}
