namespace Velmora.UI;

/// <summary>What a banner says, and how urgent it is.</summary>
public sealed class NotificationData
{
    [Column("ID")] public string id = "";
    [Column("Icon")] public string iconName = "";
    [Column("Title")] public string titleId = "";

    /// <summary>For one event, and for several; the count fills the place in them.</summary>
    [Column("Singular")] public string textIdSingular = "";
    [Column("Plural")] public string textIdPlural = "";
    [Column("Audio")] public string audioName = "";

    /// <summary>The lowest shows first.</summary>
    [Column("Priority")] public int priority;
}

public sealed class NotificationContainer
{
    [Rows("Notifications")] public List<NotificationData> items = [];
}
