namespace Rules.Json;

/// <summary>Marks a public field or property that travels. Members without it are invisible to JSON.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class JsonAttrib : Attribute
{
    /// <summary>The key; the member's own name when none is given.</summary>
    public string? Name { get; set; }

    /// <summary>Leaves the member out while it is null.</summary>
    public bool NullValueIgnore { get; set; }

    /// <summary>Of somebody's name: the member that holds his number. Whoever writes the record may know that he is called otherwise by now.</summary>
    public string? NameOf { get; set; }

    /// <summary>Sets the converters that the records need. <see cref="JsonMapper"/> starts with them; calling this again restores them.</summary>
    public static void Init()
    {
        JsonMapper.RegisterExporter<byte>((value, writer) => writer.Write(value));
        JsonMapper.RegisterExporter<short>((value, writer) => writer.Write(value));
        JsonMapper.RegisterExporter<float>((value, writer) => writer.Write(Shortest(value)));
        JsonMapper.RegisterExporter<DateTime>((value, writer) => writer.Write(value.Ticks));
        JsonMapper.RegisterExporter<TimeSpan>((value, writer) => writer.Write(value.Ticks));

        JsonMapper.RegisterImporter<double, float>(number => (float)number);
        JsonMapper.RegisterImporter<long, float>(number => number);
        JsonMapper.RegisterImporter<long, DateTime>(ticks => new DateTime(ticks));
        JsonMapper.RegisterImporter<long, TimeSpan>(ticks => new TimeSpan(ticks));
        JsonMapper.RegisterImporter<string, DateTime>(text => DateTime.Parse(text, CultureInfo.InvariantCulture));
        JsonMapper.RegisterImporter<string, TimeSpan>(text => TimeSpan.Parse(text, CultureInfo.InvariantCulture));
    }

    /// <summary>Without the digits that a double only adds.</summary>
    static double Shortest(float value) => float.IsFinite(value) ? double.Parse(value.ToString(CultureInfo.InvariantCulture), CultureInfo.InvariantCulture) : value;
}
