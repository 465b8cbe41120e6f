namespace Velmora.UI;

/// <summary>Collects what has happened and shows one banner after the other, the most urgent first.</summary>
public sealed class UINotificationManager
{
    const string bannerTemplatePath = "prefabs/ui/common/notification";

    /// <summary>What waits, by id: several events of a kind share one banner.</summary>
    readonly OrderedDictionary<string, List<Notification>> items = [];
    readonly UINotification? current;

    /// <summary>The last banner was cut off and shows again.</summary>
    bool rewind;

    public UINotificationManager(Transform parent)
    {
        current = parent.AttatchObject<UINotification>(bannerTemplatePath);
        current?.sceneObject.active = false;
        NotificationTable.Load();
    }

    public bool isPlaying => current is { isGone: false, isPlaying: true };

    public bool isEmpty => items.Count == 0;

    public void Add(Notification? newItem)
    {
        if (newItem == null)
            return;
        var waiting = items.GetOrAdd(newItem.id);
        if (!waiting.Contains(newItem))
            waiting.Add(newItem);
    }

    public void UpdateNotification()
    {
        // Whoever speaks is heard out.
        if (isEmpty && !rewind || isPlaying || UIStorytelling.isPlaying || CutSceneManager.available && CutSceneManager.instance.isPlaying)
            return;

        if (!rewind && Take() is { } next)
            current?.Set(next);
        rewind = false;
        current?.Play();
    }

    /// <summary>One banner for several of a kind, if there are words for several.</summary>
    public static Notification? Merge(IReadOnlyList<Notification>? merges)
    {
        if (merges is not { Count: > 1 } || !CanMerge(merges[0].id))
            return merges?.FirstOrDefault();

        var merged = Notification.Create(merges[0].id, merges.Sum(banner => banner.count), isCount: true, null);
        merged.SetIcon(merges[0].icon);
        return merged;
    }

    static bool CanMerge(string id) => NotificationTable.Get(id) is { } row && StringTable.Instance.IsExist(row.textIdPlural);

    /// <summary>The screen goes dark: what nobody could read shows again afterwards.</summary>
    public void Rewind()
    {
        if (!isPlaying)
            return;
        rewind = !current!.wasRead;
        current.Stop();
    }

    /// <summary>Those that the table knows go first.</summary>
    Notification? Take()
    {
        if (isEmpty)
            return null;

        var known = items.Where(entry => NotificationTable.Get(entry.Key) != null).ToArray();
        var (id, waiting) = known.Length > 0 ? known.MinBy(entry => NotificationTable.Get(entry.Key)!.priority) : items.First();
        if (waiting.Count > 1 && !CanMerge(id))
        {
            // Each has a text of its own.
            var next = waiting[0];
            waiting.RemoveAt(0);
            return next;
        }
        items.Remove(id);
        return known.Length > 0 ? Merge(waiting) : waiting[0];
    }
}
