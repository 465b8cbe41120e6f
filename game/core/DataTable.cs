using System.Xml;
using System.Xml.Serialization;

namespace Game.Core;

/// <summary>Marks the list in which a <see cref="DataTable{T, U, V}"/> holds its rows.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class XmlListAttribute : Attribute;

/// <summary>Marks what a row is found by.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class XmlKeyAttribute : Attribute;

/// <summary>A small table that the game writes itself, as one document. What designers write lies in <c>content/tables</c>.</summary>
public abstract class DataTable<T, U, V>
    where T : DataTable<T, U, V>, new()
    where U : notnull
{
    /// <summary>Takes longer to make than a frame has.</summary>
    static readonly Task<XmlSerializer> _making = Task.Run(static () => new XmlSerializer(typeof(T)));

    static readonly MemberInfo _key = typeof(V).GetMembers().First(member => member.IsDefined(typeof(XmlKeyAttribute)));

    static XmlSerializer Serializer => _making.GetAwaiter().GetResult();

    [XmlIgnore] public Dictionary<U, V> Table { get; private set; } = [];

    [XmlIgnore] public List<V> List { get; private set; } = [];

    /// <summary>For whoever sees that a table will soon be asked for.</summary>
    public static Task Prepare() => _making;

    /// <summary>Two rows of one key are an error, like any other damage.</summary>
    public static T LoadFromText(string text)
    {
        using var reader = XmlReader.Create(new StringReader(text));
        var table = (T)Serializer.Deserialize(reader)!;
        table.FindArrayList();
        table.ConvertToTable();
        return table;
    }

    public string ToText()
    {
        using var writer = new StringWriter(CultureInfo.InvariantCulture);
        Serializer.Serialize(writer, this);
        return $"{writer}";
    }

    public void FindArrayList() => List = (List<V>)typeof(T).GetFields().First(field => field.IsDefined(typeof(XmlListAttribute))).GetValue(this)!;

    public void ConvertToTable() => Table = List.ToDictionary(static row => (U)(_key is FieldInfo field ? field.GetValue(row) : ((PropertyInfo)_key).GetValue(row))!);
}
