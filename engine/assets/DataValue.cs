using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>
/// A value from a content file, without a type of its own: a text, a list or a map. It knows the line on which it stands,
/// so that every fault can be named.
/// </summary>
public sealed class DataValue : IAsset<DataValue>
{
    public static readonly DataValue empty = new("", "", 0);

    readonly KeyValuePair<string, DataValue>[] _entries = [];

    public DataValue(string text, string file, int line) => (this.text, this.file, this.line) = (text, file, line);

    public DataValue(IEnumerable<DataValue> list, string file, int line) =>
        (this.list, this.file, this.line, isList) = ([.. list], file, line, true);

    /// <summary>A map keeps the order of the file.</summary>
    public DataValue(IEnumerable<KeyValuePair<string, DataValue>> map, string file, int line) =>
        (_entries, this.file, this.line, isMap) = ([.. map], file, line, true);

    /// <summary>Empty for lists and maps.</summary>
    public string text { get; } = "";
    public IReadOnlyList<DataValue> list { get; } = [];
    public IReadOnlyList<KeyValuePair<string, DataValue>> map => _entries;
    public bool isList { get; }
    public bool isMap { get; }
    public bool isText => !isList && !isMap;
    public bool isEmpty => isText && text.Length == 0;

    /// <summary>The source file as faults name it.</summary>
    public string file { get; }
    public int line { get; }

    /// <summary>The value behind a key of a map; letter case counts. Null if there is none.</summary>
    public DataValue? this[string key]
    {
        get
        {
            foreach (var entry in _entries)
                if (entry.Key == key)
                    return entry.Value;
            return null;
        }
    }

    /// <summary>The value as a type of C#: numbers, enumerations, vectors, colours, assets by path, records, lists of these.</summary>
    public T To<T>() => (T)new ValueReader().Read(typeof(T), this)!;

    /// <summary>An error that names this place: "popups.yaml:15 message".</summary>
    public ContentException Fault(string message) => new(place, message);

    /// <summary>"popups.yaml:15"</summary>
    public string place => string.Create(CultureInfo.InvariantCulture, $"{file}:{line}");

    public override string ToString() =>
        isMap ? $"{{{string.Join(", ", _entries.Select(e => $"{e.Key}: {e.Value}"))}}}"
        : isList ? $"[{string.Join(", ", list)}]"
        : text;

    // A built value: file name, texts (each once), then the tree. Lines are stored as steps from the line before.

    enum Kind : byte { Text, List, Map }

    public static DataValue Read(AssetFile file)
    {
        var reader = new DataReader(file.bytes.Span);
        var source = reader.Text();
        var texts = new string[reader.Number()];
        for (var i = 0; i < texts.Length; i++)
            texts[i] = reader.Text();
        var line = 0;
        return Read(ref reader, texts, source, ref line);
    }

    static DataValue Read(ref DataReader reader, string[] texts, string file, ref int line)
    {
        var head = reader.Number();
        var kind = (Kind)(head & 3);
        var count = head >> 2;
        var step = reader.Number();
        line += (step & 1) == 0 ? step >> 1 : -(step >> 1);
        var own = line;

        if (kind == Kind.Text)
            return new(texts[count], file, own);

        if (kind == Kind.List)
        {
            var list = new DataValue[count];
            for (var i = 0; i < count; i++)
                list[i] = Read(ref reader, texts, file, ref line);
            return new(list, file, own);
        }

        var map = new KeyValuePair<string, DataValue>[count];
        for (var i = 0; i < count; i++)
            map[i] = new(texts[reader.Number()], Read(ref reader, texts, file, ref line));
        return new(map, file, own);
    }

    public void Write(BinaryWriter writer)
    {
        var texts = new Dictionary<string, int>();
        Collect(texts);
        writer.Write(file);
        writer.Write7BitEncodedInt(texts.Count);
        foreach (var one in texts.Keys)
            writer.Write(one);
        var line = 0;
        Write(writer, texts, ref line);
    }

    void Collect(Dictionary<string, int> texts)
    {
        if (isText)
            texts.TryAdd(text, texts.Count);
        foreach (var item in list)
            item.Collect(texts);
        foreach (var (key, value) in _entries)
        {
            texts.TryAdd(key, texts.Count);
            value.Collect(texts);
        }
    }

    void Write(BinaryWriter writer, Dictionary<string, int> texts, ref int last)
    {
        var (kind, count) = isMap ? (Kind.Map, _entries.Length) : isList ? (Kind.List, list.Count) : (Kind.Text, texts[text]);
        writer.Write7BitEncodedInt(count << 2 | (int)kind);
        writer.Write7BitEncodedInt(line >= last ? (line - last) << 1 : (last - line) << 1 | 1);
        last = line;

        foreach (var item in list)
            item.Write(writer, texts, ref last);
        foreach (var (key, value) in _entries)
        {
            writer.Write7BitEncodedInt(texts[key]);
            value.Write(writer, texts, ref last);
        }
    }
}

/// <summary>Reads what a <see cref="BinaryWriter"/> wrote, without a stream between.</summary>
ref struct DataReader(ReadOnlySpan<byte> bytes)
{
    ReadOnlySpan<byte> _rest = bytes;

    public int Number()
    {
        var result = 0;
        for (var shift = 0; ; shift += 7)
        {
            var one = _rest[0];
            _rest = _rest[1..];
            result |= (one & 0x7F) << shift;
            if (one < 0x80)
                return result;
        }
    }

    public string Text()
    {
        var length = Number();
        var text = Encoding.UTF8.GetString(_rest[..length]);
        _rest = _rest[length..];
        return text;
    }
}
