namespace Rules.Json;

/// <summary>
/// A tree of JSON values: what a request is put together in, and what an answer is before records are made of it.
/// A fresh one becomes an object or an array by being used as one. A JSON null is no node at all.
/// </summary>
public sealed class JsonData : IEnumerable<JsonData?>
{
    OrderedDictionary<string, JsonData?>? _members;
    List<JsonData?>? _items;
    string? _text;
    double _double;
    long _integer;

    public JsonData()
    {
    }

    public JsonData(int value) => (Type, _integer) = (JsonType.Int, value);

    public JsonData(long value) => (Type, _integer) = (JsonType.Long, value);

    public JsonData(double value) => (Type, _double) = (JsonType.Double, value);

    public JsonData(bool value) => (Type, _integer) = (JsonType.Boolean, value ? 1 : 0);

    public JsonData(string value) => (Type, _text) = (JsonType.String, value);

    public JsonType Type { get; private set; }

    public bool IsArray => Type == JsonType.Array;
    public bool IsObject => Type == JsonType.Object;

    /// <summary>How many members or elements there are; 0 for a scalar.</summary>
    public int Count => _members?.Count ?? _items?.Count ?? 0;

    /// <summary>The keys in the order in which they were set.</summary>
    public IReadOnlyCollection<string> Keys => Members.Keys;

    OrderedDictionary<string, JsonData?> Members
    {
        get
        {
            DeclareDictionary();
            return _members!;
        }
    }

    List<JsonData?> Items
    {
        get
        {
            DeclareArray();
            return _items!;
        }
    }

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
        _members?.Clear();
        _items?.Clear();
        if (Type > JsonType.Array)
            (Type, _text) = (JsonType.None, null);
    }

    public void DeclareArray()
    {
        if (Type == JsonType.None)
            (Type, _items) = (JsonType.Array, []);
        else if (Type != JsonType.Array)
            throw new InvalidOperationException("Instance of JsonData is not a list");
    }

    public void DeclareDictionary()
    {
        if (Type == JsonType.None)
            (Type, _members) = (JsonType.Object, []);
        else if (Type != JsonType.Object)
            throw new InvalidOperationException("Instance of JsonData is not a dictionary");
    }

    public string ToJson() => JsonMapper.ToJson(this);

    /// <summary>The text of a scalar as it is, of anything else its JSON.</summary>
    public override string ToString() => _text ?? ToJson();

    public IEnumerator<JsonData?> GetEnumerator() => Items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal IEnumerable<KeyValuePair<string, JsonData?>> Pairs => Members;

    /// <summary>The scalar that this node holds.</summary>
    internal object? Scalar => Type switch
    {
        JsonType.String => _text,
        JsonType.Int => (int)_integer,
        JsonType.Long => _integer,
        JsonType.Double => _double,
        JsonType.Boolean => _integer != 0,
        _ => null,
    };

    public static implicit operator JsonData(int value) => new(value);
    public static implicit operator JsonData(long value) => new(value);
    public static implicit operator JsonData(double value) => new(value);
    public static implicit operator JsonData(bool value) => new(value);
    public static implicit operator JsonData?(string? value) => value is null ? null : new(value);

    /// <summary>A longer number loses its upper half.</summary>
    public static explicit operator int(JsonData? data) =>
        data is { Type: JsonType.Int or JsonType.Long } ? unchecked((int)data._integer) : throw Not("an int");

    public static explicit operator long(JsonData? data) =>
        data is { Type: JsonType.Int or JsonType.Long } ? data._integer : throw Not("an long");

    public static explicit operator double(JsonData? data) => data is { Type: JsonType.Double } ? data._double : throw Not("a double");

    public static explicit operator bool(JsonData? data) =>
        data is { Type: JsonType.Boolean } ? data._integer != 0 : throw Not("a boolean");

    public static explicit operator string(JsonData? data) =>
        data is { Type: JsonType.String } ? data._text! : throw Not("a string");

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
            _ when type == typeof(TimeSpan) => new TimeSpan(node?._integer ?? 0),
            _ when type.IsEnum => Mapped(type, node),
            TypeCode.Boolean => node is { Type: JsonType.Boolean, _integer: not 0 },
            TypeCode.Double => node?._double ?? 0,
            TypeCode.String => node?._text,
            TypeCode.Int32 or TypeCode.Int64 => node?._integer ?? 0,
            TypeCode.DateTime => new DateTime(node?._integer ?? 0),
            _ => Mapped(type, node),
        };
    }

    /// <summary>Values without a kind of their own lie in the tree as text, and numbers that a server sent as numbers.</summary>
    static object? Mapped(Type type, JsonData? node) => node switch
    {
        { Type: JsonType.String, _text.Length: > 0 } => JsonMapper.ToObject(node._text, type),
        { Type: JsonType.Int or JsonType.Long or JsonType.Double } => JsonMapper.ToObject(node.ToJson(), type),
        _ => null,
    };
}
