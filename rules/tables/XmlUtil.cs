namespace Rules.Tables;

/// <summary>
/// The table files as a whole: <c>XmlUtil.Reading.cs</c> reads them into containers, <c>XmlUtil.Building.cs</c> makes the tables
/// out of those, <c>XmlUtil.Writing.cs</c> packs files.
/// </summary>
/// <remarks>
/// A packed file is a length, then the document in gzip, both enciphered behind another length. The game's own tables lack the
/// cipher and its length; <see cref="ReadPlain"/> reads those.
/// </remarks>
public static partial class XmlUtil
{
    /// <summary>How a table says that a text field is empty.</summary>
    public const string InvalidString = "0";

    static readonly Dictionary<Type, object?> containerList = [];
    static readonly ConcurrentDictionary<Type, string> errorStringDict = [];
    static readonly List<string> _faults = [];
    static UsingFlags _deserializedFlag = UsingFlags.All;

    /// <summary>The culture of dates in table texts.</summary>
    public static IFormatProvider DateTimeFormatter { get; set; } = CultureInfo.InvariantCulture;

    /// <summary>
    /// What was wrong with the files of the last load, a sentence for each that names the file. A table that can't be used stays
    /// empty, so whoever starts the game looks here before a player meets the hole.
    /// </summary>
    public static IReadOnlyList<string> Faults
    {
        get
        {
            lock (_faults)
                return [.. _faults];
        }
    }

    /// <summary>The containers that are used somewhere in the given environments and have files, in their fixed order.</summary>
    public static List<Type> GetTableClasses(UsingFlags flag) =>
        [.. TableOrder.Containers.Where(type => GetAttribute<XmlOptionAttribute>(type) is { IgnoreSerialize: false } option && (option.UsingAttr & flag) != 0)];

    /// <summary>What the last load read for a type of container, if anything.</summary>
    public static object? GetContainer(Type type)
    {
        lock (containerList)
            return containerList.GetValueOrDefault(type);
    }

    /// <summary>The file of a container: CountryTable.ffs for <c>CountryContainer</c>.</summary>
    public static string FileNameOf(Type type, string extName) => type.Name.Replace("Container", $"Table.{extName}");

    public static T? GetAttribute<T>(Type type)
        where T : Attribute => type.GetCustomAttributes<T>(inherit: true).FirstOrDefault();

    public static bool IsValidString([NotNullWhen(true)] string? text) => !string.IsNullOrEmpty(text) && text != InvalidString;

    static void AddFault(string fileName, string reason)
    {
        lock (_faults)
            _faults.Add($"{fileName}: {reason}");
    }
}
