namespace Velmora.UI;

/// <summary>Something that happened, told by a banner.</summary>
public sealed class Notification
{
    /// <summary>Seconds that a banner stays.</summary>
    public const float DefaultDuration = 1;

    public string id { get; private init; } = "";

    /// <summary>A name, or a path.</summary>
    public string icon { get; private set; } = "";
    public string title { get; private set; } = "";
    public string text { get; private set; } = "";
    public string audioName { get; private set; } = "";
    public int priority { get; private set; }

    /// <summary>How many events it stands for.</summary>
    public int count { get; private init; }

    /// <param name="isCount">The row's text tells the count. Otherwise the text is up to the action.</param>
    /// <param name="resetAction">Has the last word. The row is missing when the table lacks the id.</param>
    public static Notification Create(string id, int count, bool isCount, Action<Notification, NotificationData?>? resetAction)
    {
        var row = NotificationTable.Get(id);
        var banner = new Notification { id = id, count = count };
        if (row != null)
        {
            if (StringTable.Instance.IsExist(row.titleId))
                banner.SetTitle(StringTable.Instance.GetItem(row.titleId));
            var textId = count > 1 && StringTable.Instance.IsExist(row.textIdPlural) ? row.textIdPlural : row.textIdSingular;
            if (isCount && StringTable.Instance.IsExist(textId))
                banner.SetText(StringTable.Instance.Format(textId, count) ?? "");
            banner.SetIcon(row.iconName);
            banner.SetAudioName(row.audioName);
            banner.SetPriority(row.priority);
        }
        resetAction?.Invoke(banner, row);
        return banner;
    }

    public void SetTitle(string title) => this.title = title;

    public void SetText(string text) => this.text = text;

    public void SetIcon(string name) => icon = name;

    public void SetAudioName(string name) => audioName = name;

    public void SetPriority(int priority) => this.priority = priority;
}
