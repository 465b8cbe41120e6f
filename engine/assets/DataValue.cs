using System.Globalization;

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

    /// <summary>A map keeps the order of the file. A key may stand twice: the template reader names that fault.</summary>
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
    public T To<T>() => throw new NotImplementedException();

    /// <summary>An error that names this place: "popups.yaml:15 message".</summary>
    public ContentException Fault(string message) => new($"{file}:{line.ToString(CultureInfo.InvariantCulture)} {message}");

    public static DataValue Read(AssetFile file) => throw new NotImplementedException();

    public void Write(BinaryWriter writer) => throw new NotImplementedException();
}

/// <summary>A fault in a content file, with its place.</summary>
public sealed class ContentException(string message) : Exception(message);
