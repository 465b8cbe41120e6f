namespace Velmora.UI;

/// <summary>The banners by their ids.</summary>
public sealed class NotificationTable
{
    public const string XmlFileName = "NotificationTable";

    static NotificationTable? instance;

    readonly Dictionary<string, NotificationData> table;

    NotificationTable(NotificationContainer container)
    {
        try
        {
            table = container.items.ToDictionary(row => row.id);
        }
        catch (ArgumentException e)
        {
            throw new InvalidDataException($"{XmlFileName}: two banners have one id.\n{e.Message}", e);
        }
    }

    public static void Load() => instance = new(XmlContainer<NotificationContainer>.Load(XmlFileName));

    /// <summary>None before the table was loaded.</summary>
    public static NotificationData? Get(string id) => instance?.table.GetValueOrDefault(id);
}
